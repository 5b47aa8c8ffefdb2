using Game.App;
using Game.Board;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Rewards;
using Game.Shop;
using static Game.Events.MissionManager;

namespace Game.Tests.Missions;

public sealed class MissionTests : MissionGame
{
    private const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;

    private static int Hammers => Owned(Hammer);

    [Fact]
    public void EachTypeMovesByItsHookOrMeasure()
    {
        StartOnMap(finished: 5);
        Ledger.Grant(CapsConfig.TranslateStrToRewards("item:4-9,item:5-9"), "Test");
        (string Row, Action Deed, int Progress, int Target)[] cases =
        [
            ("2 3,4", () => User.StageStars[3] = 2, 2, 3),
            ("3 9", () => User.FinishedStageCount = 7, 7, 9),
            ("4 5,5", UseHammerAndPinwheel, 1, 5),
            ("4 5", UseHammerAndPinwheel, 2, 5),
            ("5 3", () => Chain.InvokeMissionCumulative(MissionCase.Challenge, 1), 1, 3),
            ("6 4", () => Array.ForEach([1, 3, 2], won => Chain.InvokeMissionOnce(MissionCase.FinishChallengeStage, won)), 3, 4),
            ("7 30", () => User.TotalStar = 12, 12, 30),
            ("8 3,4", () => PetManager.Instance!.LoadServerPets("4,2,"), 2, 3),
            ("9 2", () => PetManager.Instance!.LoadServerPets("2,3,"), 1, 1),
            ("10 3,2", () => Array.ForEach([2, 7], pet => Chain.InvokeMissionCumulative(MissionCase.UsePetSkill, 1, pet)), 1, 3),
            ("11 2", () => Login.CurrentUser.Friends.Add(new()), 1, 2),
            ("12 2", () => User.RiddleProgress = [3, 2], 2, 3),
            ("13 4,2", () => User.RiddleRewardProgress = [3, 1, 2], 2, 4),
            ("14 9", () => User.RiddleProgress = [3, 3, 1], 7, 9),
        ];
        UseTable("Mission", [.. cases.Select((entry, id) => $"{id} {entry.Row}")]);
        foreach ((int id, (string row, Action deed, int progress, int target)) in cases.Index())
        {
            // Past the rule that skips what is closed.
            (User.CurMission, User.CurMissionProgress) = (id, 0);
            deed();
            Assert.Equal((row, progress, target), (row, Chain.GetCurMissionProgress(), Chain.GetCurMissionTargetProgress()));
        }

        static void UseHammerAndPinwheel() => Array.ForEach([Hammer, PurchasedItem.ItemInGame_Resort], item => Ledger.Spend(RewardValue.Item(item), "Test"));
    }

    [Fact]
    public void TheBoardFeedsTheBestTryOfItsOwnStageOnly()
    {
        StartInStage("Level6", number: 6);
        UseTable("Mission", "0 0 500,6,5 // red hearts", "1 1 500|5", "2 0 500,7,5");
        int red = EatRed();
        Assert.Equal(red, Chain.GetCurMissionProgress());

        Chain.ClearStageRecord();
        ArchivementManager.AddEatBlock(TBlockColor.Red, 1);
        FestivalManager.Instance!.isFestivalMode = true;
        ArchivementManager.AddEatBlock(TBlockColor.Red, 100);
        FestivalManager.Instance.isFestivalMode = false;
        Assert.Equal(red, Chain.GetCurMissionProgress());

        Chain.StartNewMission();
        Assert.Equal(EatRed(), DB.GetInt("CurMissionProgress"));
        Chain.StartNewMission();
        EatRed();
        Assert.Equal(0, Chain.GetCurMissionProgress());

        int EatRed()
        {
            int before = Eaten();
            while (Eaten() < before + 3)
            {
                PlayMove();
            }

            return Eaten() - before;
        }

        static int Eaten() => User.GameStatistics!.TotalEatSomeBlocks[(int)TBlockColor.Red - 1];
    }

    [Fact]
    public void APetsSkillIsAskedForOnlyOnceAPetCanBeTakenAlong()
    {
        List<MissionData> chain = MissionTable.Read();
        int first = chain.FindIndex(mission => mission.Type == MissionCase.UsePetSkill);
        StartOnMap(finished: chain.Take(first).Where(mission => mission.Type == MissionCase.FinishStage).Max(mission => mission.Target));
        Assert.Contains((PetEnum)chain[first].Pet!, PetManager.Instance!.PetsUsedInChallenge);
    }

    [Fact]
    public void WhoOwnsNothingIsGivenWhatTheNextMissionUsesUp()
    {
        StartOnMap(finished: 60);
        List<MissionData> chain = MissionTable.Read();
        foreach ((MissionData before, MissionData mission) in chain.Zip(chain.Skip(1)))
        {
            (int needed, Predicate<RewardValue> helps) = mission.Type switch
            {
                MissionCase.UseItem => (mission.Target, entry => entry.Type == GameRewardType.Item && (int)entry.ItemId == mission.Value1),
                MissionCase.UpgragePet => (PointsFor(mission), entry => entry.Type == GameRewardType.PetPoint),
                _ => (0, (Predicate<RewardValue>)(_ => false)),
            };
            Assert.True(before.Rewards.Items.FindAll(helps).Sum(entry => entry.Value) >= needed, $"Mission {mission.ID} needs {needed}.");
        }

        static int PointsFor(MissionData mission) => PetManager.Instance!.GetPetData((PetEnum)mission.Pet!)!.exps.Take(mission.Target - 1).Sum();
    }

    [Theory]
    [InlineData("8 2,9", "UIUserInfo")]
    [InlineData("11 1", "UIAddFriend")]
    [InlineData("2 3,2", "UIStageInfo")]
    public void TheMainButtonLeadsToWhereItIsDone(string row, string window)
    {
        StartOnMap(finished: 12);
        UseTable("Mission", $"0 {row} gold:1");
        Press("MissionBtn");
        Click(nameof(UIMission), "OKBtn");
        PlayUntil(window);
    }

    [Fact]
    public void AJumpTakesNeitherCountNorEndAlong()
    {
        StartOnMap(finished: 5);
        UseTable("Mission", "0 1 10,1", "1 1 5,2", "2 1 50,3");
        Assert.Equal([false, true, false], ((int[])[6, 6, 6]).Select(count => Chain.InvokeMissionCumulative(MissionCase.CollectColors, count, 1)));

        Chain.ChangeMission(1);
        Assert.Equal(0, Chain.GetCurMissionProgress());
        Assert.True(Chain.InvokeMissionCumulative(MissionCase.CollectColors, 5, 2));

        (User.CurMission, User.CurMissionProgress) = (2, 40);
        Chain.ChangeMission(User.CurMission);
        Assert.False(Chain.IsComplete);
        Assert.True(Chain.InvokeMissionCumulative(MissionCase.CollectColors, 10, 3));

        Chain.ChangeMission(3);
        Assert.False(Chain.MissionAvailable());
    }

    [Fact]
    public void WithoutACloudOnlyWhatNeedsOtherPlayersIsSkipped()
    {
        CloudOptions = CloudOptions.None;
        StartOnMap(finished: 5);
        UseTable("Mission", "0 5 1", "1 6 1", "2 10 1,2", "3 11 1", "4 9 4", "5 8 2,4", "6 11 1");
        Assert.Equal(4, Chain.GetCurMissionID());
        Chain.StartNewMission();
        Assert.Equal(5, Chain.GetCurMissionID());
        Assert.True(Chain.StartNewMission());
        Assert.False(Chain.MissionAvailable());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1.5)]
    public void AClaimIsPaidOnceWhateverFollows(double secondsUntilKill)
    {
        StartOnMap(finished: 5);
        UseTable("Mission", "0 3 4 gold:100,item:5-2", "1 3 5 gold:7", "2 3 90");
        (int coins, int hammers) = (User.Coins, Hammers);
        Press("MissionBtn");
        Click(nameof(UIMission), "OKBtn");
        Windows.Get<UIMission>().GetChildComponent<Engine.Ui.Button>("OKBtn").OnClick!();
        Play(secondsUntilKill);

        Kill();
        Restart();
        Assert.Equal((coins + 100, hammers + 2, 1), (User.Coins, Hammers, Chain.GetCurMissionID()));
    }

    [Fact]
    public void DoublingKeepsTheTimeAndAMissionWithoutRewardsJustMovesOn()
    {
        StartOnMap(finished: 5);
        UseTable("Mission", "0 3 4 gold:100,item:5-2-24", "1 3 5");
        Assert.Equal("gold:200,item:5-4-24", Chain.GetMissionRewards(isDouble: true)!.ToString());

        Press("MissionBtn");
        Click(nameof(UIMission), "OKBtn");
        Assert.Equal((nameof(UIMission), true), (PopUp, Windows.Get<UIMission>().GetChild("MissionFinishPic").Active));
        Assert.Null(Chain.GetMissionRewards(isDouble: false));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("0 3")]
    [InlineData("0 3 five gold:1")]
    [InlineData("0 3 5\n0 3 6")]
    public void ADamagedTableSwitchesOnlyTheMissionsOff(string? table)
    {
        StartOnMap(finished: 5);
        Damage("Mission", table);
        BaseManager.ReloadAll();
        Hud.RefreshLeftOrRightMenu();
        Assert.Equal((null, false, true), (MissionManager.Instance, Sees("MissionBtn"), ArchivementManager.Instance is not null));
    }

    [Theory]
    [InlineData("Mission", "0 0 30,6,6 gold:1", "pieces that stage 6 lacks")]
    [InlineData("Mission", "0 3 5 gold:1,gold:2,gold:3", "more rewards")]
    [InlineData("Mission", "1 3 5 gold:1", "where 0 should")]
    [InlineData("Archivement", "A 0 5,10 1 gold:1 None 1 0 0", "A tier has no reward")]
    [InlineData("Archivement", "A 7 5 1 gold:1 None 1 0 0", "needs a kind of piece")]
    public void TheBuildRefuses(string table, string row, string fault)
    {
        Damage(table, row);
        var services = BuiltContent.CreateServices(Clock);
        List<string> faults = new ConfigCheck(services.Texts, services.Pictures.Has).Run(ConfigFiles.ContentFolder, check =>
        {
            MissionTable.Check(check);
            ArchivementTable.Check(check);
        });
        Assert.Contains(faults, found => found.Contains(fault));
    }
}
