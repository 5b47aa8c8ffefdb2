/*
 * Tests achievements: which statistic each one measures, how its tiers are paid, how the window
 * shows a claim and what a damaged table leaves working. The tests write values into the player's
 * statistics and call RefreshArchivement, which compares them with the tiers before a reward can
 * be claimed. Tests of claims first put a small table of their own in place with UseTable, so that
 * targets and rewards are known.
 */
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Events;
using Game.Shop;
using static Game.Events.ArchivementIDEnum;

namespace Game.Tests.Missions;

public sealed class AchievementTests : MissionGame
{
    /// <summary>
    /// One achievement with id 22, OneStepEatIce, and three tiers: 50 pays 10 coins, 100 pays two
    /// hammers and 200 pays 30 coins.
    /// </summary>
    private const string Ladder = "Jelly 22 50,100,200 1 gold:10,item:5-2,gold:30 None 1 0 0";

    private static StatisticsData Statistics => User.GameStatistics!;

    [Fact]
    public void EachMeasuresItsOwnValue()
    {
        StartOnMap(finished: 5);
        // Nearly every value is 100 plus the place of its achievement in the list, so two that
        // were swapped would show.
        User.FinishedStageCount = 100;
        User.ContinuousLoginCount = 102;
        User.StageScores[2] = 119;
        User.StageStars.Set([101]);
        TBlockColor[] kinds = [TBlockColor.ColorBomb, TBlockColor.Bomb, TBlockColor.LineBomb, TBlockColor.XBomb, .. Enumerable.Range(1, 6).Select(color => (TBlockColor)color)];
        foreach ((int i, TBlockColor kind) in kinds.Index())
        {
            ArchivementManager.AddEatBlock(kind, 103 + i);
        }

        StatisticsData all = Statistics;
        // Feeds two achievements: the sum, 3 + 114 = 117, and the last entry alone, 114.
        all.ChallengeStageFinished = [3, 0, 0, 0, 0, 114];
        all.TotalSentiment = 115;
        all.PetTotalLevel = 116;
        all.HasPayment = true;
        all.MaxCombo = 120;
        all.TotalCostGold = 121;
        all.MaxOneStepEatIce = 122;
        all.MaxOneStepEatCream = 123;
        all.MaxOneStepEatColorBomb = 124;
        all.MaxOneStepEatCage = 125;
        all.MaxOneStepEatTimeBomb = 126;
        all.MaxOneStepEatBottle = 127;
        all.LeftZeroStepInGame = 128;
        all.MaxUseHammerInGame = 129;
        Feats.RefreshArchivement();

        Assert.Equal([.. Enumerable.Range(100, 13), 117, 114, 115, 116, 1, 1, .. Enumerable.Range(119, 11)], Feats.ArchivementList.Select(row => row.getNum));
    }

    [Fact]
    public void TiersArePaidOneByOneAndOnceThroughAKill()
    {
        StartOnMap(finished: 5);
        UseTable("Archivement", "Stars 1 900 1 gold:1 None 1 0 0", Ladder);
        // 120 reaches the tiers 50 and 100 but not 200, so two rewards wait at once.
        Statistics.MaxOneStepEatIce = 120;
        Feats.RefreshArchivement();
        int coins = User.Coins;
        int hammers = Hammers();
        Windows.Open<UIArchivement>();
        PlayUntil(nameof(UIArchivement));

        // Fast presses may claim the first tier only: 10 coins arrive and the hammers of the
        // second tier don't.
        PressFast(nameof(UIArchivement), "GetRewardBtn");
        Assert.Equal((coins + 10, hammers), (User.Coins, Hammers()));
        Click(nameof(UIArchivement), "GetRewardBtn");

        Kill();
        Restart();
        // Both reached tiers were paid before the kill, so nothing is left to claim until the
        // value reaches 200.
        Assert.False(Feats.GetArchivementReward(OneStepEatIce, out _));
        Assert.Equal((coins + 10, hammers + 2, 2), (User.Coins, Hammers(), Feats.GetArchivementById(OneStepEatIce).currentProgress));

        Statistics.MaxOneStepEatIce = 200;
        Feats.RefreshArchivement();
        // Claims twice in a row: the first call pays the last tier and the second finds nothing
        // more.
        Assert.Equal([true, false], ((int[])[1, 2]).Select(_ => Feats.GetArchivementReward(OneStepEatIce, out RewardValue? _)));
        Assert.EndsWith("22,2,200,2", DB.GetString("ArchivementData"));

        static int Hammers() => Owned(PurchasedItem.ItemInGame_Hammer);
    }

    [Fact]
    public void AClaimedGoalFadesFromTheNextOneAndTakesNoFinger()
    {
        StartOnMap(finished: 5);
        UseTable("Archivement", Ladder);
        Statistics.MaxOneStepEatIce = 120;
        Feats.RefreshArchivement();
        Windows.Open<UIArchivement>();
        PlayUntil(nameof(UIArchivement));
        string claimed = Assert.Single(Goals());

        Click(nameof(UIArchivement), "GetRewardBtn");
        // The claimed goal is still fading out beside the next one, so both texts are there, but
        // only one reward button may take a finger. Half a second later the old goal is gone.
        Assert.Equal((2, true), (Goals().Count, Goals().Contains(claimed)));
        Assert.Single(List().AllBelow<BoxCollider>(), static area => area is { Node.Name: "GetRewardBtn", Running: true });

        Play(0.5);
        Assert.NotEqual(claimed, Assert.Single(Goals()));

        static Node List() => Windows.Get<UIArchivement>().GetChild("DragView");

        static List<string> Goals() => [.. List().AllBelow<Label>().Where(static label => label is { Node.Name: "CollectInfo", Running: true }).Select(static label => label.Text)];
    }

    /// <summary>
    /// A missing file, an empty one, a row that breaks off and a target that is no number.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("A 0 5 1 gold:1")]
    [InlineData("A 0 five 1 gold:1 None 1 0 0")]
    public void ADamagedTableLeavesTheSaveAndTheMissionsAlone(string? table)
    {
        StartOnMap(finished: 5);
        string saved = DB.GetString("ArchivementData");
        Damage("Archivement", table);
        BaseManager.ReloadAll();
        // Achievements and missions are fed by the same call, so the three green pieces must still
        // reach the mission when the achievements can't be read.
        Chain.ChangeMission(4);
        ArchivementManager.AddEatBlock(TBlockColor.Green, 3);
        Press("MainBtn");
        Assert.Equal((false, saved, 3), (Sees("ArchivementBtn"), DB.GetString("ArchivementData"), Chain.GetCurMissionProgress()));
    }
}
