using System.Reflection;
using Game.App;
using Game.Config;
using Game.Events;
using Game.Modes;
using Game.Rewards;
using Game.Shop;

namespace Player.Tests;

public sealed class RestartTests : PlayerTest
{
    /// <summary>What each start begins anew or counts up.</summary>
    private static readonly string[] OfTheRun =
    [
        "LocalUser.LoginCountToday", "LocalUser.LoginToServerCountToday", "PiggyManager.IsPiggyOpen", "PiggyManager.IsCoinAdd",
        "LocalUser.CurStageNum", "HeartManager.GetHeartTime", "RiddleManager.CurSubLevel", "TimeStageManager.FirstActivite",
        "CollectionManager.lastCollectCount",
    ];

    private static int Newest => User.StageAvailableCount;

    private static RiddleManager Riddles => RiddleManager.Instance!;

    [Fact]
    public void AKillTakesNothingThatWasBookedBeforeIt()
    {
        DB.SetString("ServerExtend", "OpenPiggy,1|OpenChasing,1|OpenCollection,1");
        StartBefore(61);
        Give("gold:900,petpoint:2000");
        PetManager.UnlockPetPosition();
        GlobalVars.CurAppFlow = TAppFlow.Map;
        KillAfterEach(
            ("a heart", HeartManager.UseHeart),
            ("goods", () => Give("item:5-3,item:5-1-24,item:1-1-60,item:28-3")),
            ("a use", () => Ledger.Spend(RewardValue.Item(PurchasedItem.ItemInGame_Hammer), "Test")),
            ("a win", Win),
            ("room for hearts", () => HeartManager.SetMaxHeartCount(7)),
            ("free hearts", () => HeartManager.StartFreeHeart(60)),
            ("a pet that grows", () => PetManager.Instance!.LevelUp(PetEnum.Pet_Bear)),
            ("a pet taken along", () => PetManager.Instance!.UseInChallenge(PetEnum.Pet_Duck)),
            ("a pet left behind", () => PetManager.Instance!.DischargeInChallenge(PetEnum.Pet_Duck)),
            ("the piggy bank", () => PiggyManager.Instance!.OpenFreePiggy(PiggyManager.Instance.GetPiggyRewards())),
            ("a daily gift", () => SignIn.Instance!.Take()),
            ("a spin", () => Assert.NotNull((LuckyWheel.Buy(), LuckyWheel.Take()).Item2)),
            ("a spin for a video", () => Assert.NotNull((LuckyWheel.GrantForVideo(), LuckyWheel.Take()).Item2)),
            ("a mission", () => MissionManager.Instance!.GetMissionRewards(isDouble: false)),
            ("an achievement, up to its last tier", ClaimStages),
            ("a riddle", () => Array.ForEach([1, 2, 3], SolveRiddle)),
            ("its box", () => Riddles.OpenCurrentBox()),
            ("what lies in it", () => Assert.True(Riddles.ImmediateGetReward() && Riddles.GetReward())),
            ("a stage of the challenge", () => ChallengeManager.BookStageWin(0)),
            ("pieces of the week", () => Collect(80)),
            ("what they bring", () => CollectionManager.Instance!.ClaimStep()),
            ("a time stage", () => ReachTimeStage(hoursLater: 7)),
            ("its reward", () => TimeStageManager.Instance!.CollectRewards()));

        GoTo(TestWeek.Monday);
        Kill();
        KillAfterEach(("a chase", Win), ("its box", Win), ("its key", Win), ("its reward", () => ChasingManager.Instance!.SendRewards()), ("a purchase", () => Buy(pack: 1)));
    }

    private static string[] Changes(Dictionary<string, string> before, Dictionary<string, string> after) =>
        [.. before.Where(entry => after.GetValueOrDefault(entry.Key) != entry.Value).Select(entry => $"{entry.Key} {entry.Value} -> {after.GetValueOrDefault(entry.Key)}")];

    private static void ClaimStages()
    {
        while (ArchivementManager.Instance!.GetArchivementReward(ArchivementIDEnum.PassLevelNum, out RewardValue? _))
        {
        }
    }

    private static void SolveRiddle(int part)
    {
        Riddles.EnterSubLevel(part);
        Riddles.PassCurrentSubLevel(star: 3, score: 100);
    }

    private static void Collect(int pieces)
    {
        CollectionManager.Instance!.tempCount = pieces;
        Win();
    }

    private static void ReachTimeStage(double hoursLater)
    {
        MoveClock(hoursLater);
        TimeStageManager.Instance!.StartTimeStage();
        TimeStageManager.Instance.Finished(TimeStageManager.Instance.TargetStages[0].Stage);
    }

    private static void Win()
    {
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        Book(Newest);
        GlobalVars.CurAppFlow = TAppFlow.Map;
    }

    /// <summary>All that the player's side tells of itself, by name.</summary>
    private static Dictionary<string, string> Look()
    {
        var seen = new Dictionary<string, string>
        {
            ["last heart"] = HeartManager.IsFull ? "" : $"{HeartManager.GetHeartTime:s}",
            ["timed items"] = string.Join(' ', GameUserItemManager.Instance.GetItems(UserItemType.Time).Where(item => item.Count > 0).Select(item => $"{item.Item} {item.Count} {item.EndTime:s}")),
        };
        Note(typeof(LocalUser), User);
        foreach (Type type in typeof(LocalUser).Assembly.GetTypes().Where(type => type.Namespace is "Game.Shop" or "Game.Rewards" or "Game.Events" or "Game.Modes" && !type.ContainsGenericParameters))
        {
            Note(type, null);
            if (type.IsSubclassOf(typeof(BaseManager)))
            {
                Note(type, type.GetProperty("Instance", BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy)!.GetValue(null));
            }
        }

        return seen;

        void Note(Type type, object? owner)
        {
            foreach (PropertyInfo property in type.GetProperties(BindingFlags.Public | (owner is null ? BindingFlags.Static : BindingFlags.Instance)))
            {
                string name = $"{type.Name}.{property.Name}";
                if (!OfTheRun.Contains(name) && Describe(property, owner) is { } value)
                {
                    seen[name] = value;
                }
            }
        }
    }

    /// <summary>Null for what is no plain value, and for what can't be asked now.</summary>
    private static string? Describe(PropertyInfo property, object? owner)
    {
        Type type = property.PropertyType;
        if (!type.IsPrimitive && !type.IsEnum && type != typeof(string) && type != typeof(DateTime) && type != typeof(TimeSpan) && type != typeof(int[]) && type != typeof(SavedNumbers))
        {
            return null;
        }

        try
        {
            return property.GetValue(owner) switch
            {
                IEnumerable<int> list => string.Join(',', list),
                TimeSpan span => $"{Math.Ceiling(span.TotalMinutes)}",
                var value => $"{value}",
            };
        }
        catch (TargetInvocationException)
        {
            return null;
        }
    }

    /// <summary>Each deed must change something, or it would prove nothing. A tick later the save has all of it.</summary>
    private void KillAfterEach(params (string Name, Action Deed)[] deeds)
    {
        var faults = new List<string>();
        foreach ((string name, Action deed) in deeds)
        {
            Dictionary<string, string> before = Look();
            deed();
            Play(ticks: 1);
            Dictionary<string, string> done = Look();
            Kill();
            faults.AddRange(Changes(before, done) is [] ? [$"{name} changes nothing"] : Changes(done, Look()).Select(change => $"{name}: {change}"));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private void Buy(int pack)
    {
        PaymentManager.GetInstance().BuyCoins(pack);
        Play(ticks: 10);
        ArchivementManager.Instance!.RefreshArchivement();
    }
}
