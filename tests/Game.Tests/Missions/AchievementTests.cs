using Game.App;
using Game.Board;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Shop;
using static Game.Events.ArchivementIDEnum;

namespace Game.Tests.Missions;

public sealed class AchievementTests : MissionGame
{
    private const string Ladder = "Jelly 22 50,100,200 1 gold:10,item:5-2,gold:30 None 1 0 0";

    private static StatisticsData Statistics => User.GameStatistics!;

    [Fact]
    public void EachMeasuresItsOwnValue()
    {
        StartOnMap(finished: 5);
        (User.FinishedStageCount, User.TotalStar, User.ContinuousLoginCount, User.StageScores[2]) = (100, 101, 102, 119);
        TBlockColor[] kinds = [TBlockColor.ColorBomb, TBlockColor.Bomb, TBlockColor.LineBomb, TBlockColor.XBomb, .. Enumerable.Range(1, 6).Select(color => (TBlockColor)color)];
        foreach ((int i, TBlockColor kind) in kinds.Index())
        {
            ArchivementManager.AddEatBlock(kind, 103 + i);
        }

        StatisticsData all = Statistics;
        all.ChallengeStageFinished = [3, 0, 0, 0, 0, 114];
        (all.TotalSentiment, all.PetTotalLevel, all.HasPayment, all.MaxCombo, all.TotalCostGold) = (115, 116, true, 120, 121);
        (all.MaxOneStepEatIce, all.MaxOneStepEatCream, all.MaxOneStepEatColorBomb, all.MaxOneStepEatCage) = (122, 123, 124, 125);
        (all.MaxOneStepEatTimeBomb, all.MaxOneStepEatBottle, all.LeftZeroStepInGame, all.MaxUseHammerInGame) = (126, 127, 128, 129);
        Feats.RefreshArchivement();

        Assert.Equal([.. Enumerable.Range(100, 13), 117, 114, 115, 116, 1, 1, .. Enumerable.Range(119, 11)], Feats.ArchivementList.Select(row => row.getNum));
    }

    [Theory]
    [InlineData("22,5,900,0", "", "22,2,900,2")]
    [InlineData("22,1,50,2", "", "22,1,50,0")]
    [InlineData("x/22,-1,0,0/22,1,7/22,1,7,9/99,0,0,0", "", "22,0,0,0")]
    [InlineData("22,1,40,1", "22,1,60,1", "22,1,60,1")]
    [InlineData("22,1,40,1", "22,1,10,2", "22,1,40,2")]
    [InlineData("22,1,40,1", "22,2,0,0", "22,2,40,0")]
    [InlineData("22,1,40,0", "22,0,90,1/junk", "22,1,40,0")]
    [InlineData("22,1,40,0", "22,7,0,0", "22,2,40,2")]
    public void SaveAndAccountAreReadWithCare(string saved, string account, string merged)
    {
        StartAtTitle();
        PlayUntilLogin();
        Login.ChangeLoginState(KiiLoginState.LoginFailed);
        DB.SetString("ArchivementData", saved);
        UseTable("Archivement", Ladder);
        Feats.LoadServerData(account);
        Assert.Equal(merged, Feats.GetArchivementStr());
    }

    [Fact]
    public void TiersArePaidOneByOneAndOnceThroughAKill()
    {
        StartOnMap(finished: 5);
        UseTable("Archivement", "Stars 1 900 1 gold:1 None 1 0 0", Ladder);
        Statistics.MaxOneStepEatIce = 120;
        Feats.RefreshArchivement();
        (int coins, int hammers) = (User.Coins, Hammers());
        Windows.Open<UIArchivement>();
        PlayUntil(nameof(UIArchivement));

        PressFast(nameof(UIArchivement), "GetRewardBtn");
        Assert.Equal((coins + 10, hammers), (User.Coins, Hammers()));
        Click(nameof(UIArchivement), "GetRewardBtn");

        Kill();
        Restart();
        Assert.False(Feats.GetArchivementReward(OneStepEatIce, out _));
        Assert.Equal((coins + 10, hammers + 2, 2), (User.Coins, Hammers(), Feats.GetArchivementById(OneStepEatIce).currentProgress));

        Statistics.MaxOneStepEatIce = 200;
        Feats.RefreshArchivement();
        Assert.Equal([true, false], ((int[])[1, 2]).Select(_ => Feats.GetArchivementReward(OneStepEatIce, out RewardValue? _)));
        Assert.EndsWith("22,2,200,2", DB.GetString("ArchivementData"));

        static int Hammers() => Owned(PurchasedItem.ItemInGame_Hammer);
    }

    [Fact]
    public void WithoutACloudThoseOfOtherPlayersAreHiddenButKept()
    {
        CloudOptions = CloudOptions.None;
        DB.Open(Folder);
        DB.SetString("ArchivementData", "15,1,20,1");
        StartOnMap(finished: 5);
        Assert.Equal([StartChallengeCount, PassChallengeCount, SentimentCount], Feats.ArchivementList.Except(Feats.Shown).Select(row => row.id));
        Assert.Equal(1, Feats.CanGetRewardAchivementCount);
        Assert.StartsWith("0,0,5,1/", DB.GetString("ArchivementData"));
        Assert.Contains("/15,1,20,1/", DB.GetString("ArchivementData"));
    }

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
        Chain.ChangeMission(4);
        ArchivementManager.AddEatBlock(TBlockColor.Green, 3);
        Press("MainBtn");
        Assert.Equal((false, saved, 3), (Sees("ArchivementBtn"), DB.GetString("ArchivementData"), Chain.GetCurMissionProgress()));
    }
}
