/*
 * Checks how achievement progress is read, merged with that of the account, shown and saved. Most
 * of it runs through Feats, the shared manager: a test prepares the save before the manager loads
 * it, then compares the saved string or the rows in Shown.
 */
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Shop;
using static Game.Events.ArchivementIDEnum;

namespace Player.Tests.Missions;

public sealed class AchievementTests : MissionsTest
{
    /// <summary>
    /// Row 22 has three steps with the targets 50, 100 and 200, so its step index runs from 0 to 2.
    /// </summary>
    private const string Ladder = "Jelly 22 50,100,200 1 gold:10,item:5-2,gold:30 None 1 0 0";

    private static StatisticsData Statistics => User.GameStatistics!;

    /// <summary>
    /// An entry reads id, step, count, state. Step 5 or 7 lies past the ladder and becomes step 2
    /// with state 2; malformed and unknown entries are dropped. In a merge the further step wins
    /// and brings its state, and the higher count is kept: 40 at step 1 and 0 at step 2 give
    /// "22,2,40,0". An account at an earlier step changes nothing, even with a count of 90.
    /// </summary>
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
        StartAfter(finished: 1);
        CloudLoginManager.Instance!.ChangeLoginState(KiiLoginState.LoginFailed);
        DB.SetString("ArchivementData", saved);
        UseTable("Archivement", Ladder);
        Feats.LoadServerData(account);
        Assert.Equal(merged, Feats.GetArchivementStr());
    }

    [Fact]
    public void WithoutACloudThoseOfOtherPlayersAreHiddenButKept()
    {
        DB.SetString("ArchivementData", "15,1,20,1");
        StartAfter(finished: 5);
        Assert.Equal([StartChallengeCount, PassChallengeCount, SentimentCount], Feats.ArchivementList.Except(Feats.Shown).Select(row => row.id));
        Assert.Equal(1, Feats.CanGetRewardAchivementCount);
        GlobalVars.CurAppFlow = TAppFlow.Map;
        // A tick on the map writes the save, which must still hold entry 15 unchanged.
        Play(ticks: 1);
        Assert.StartsWith("0,0,5,1/", DB.GetString("ArchivementData"));
        Assert.Contains("/15,1,20,1/", DB.GetString("ArchivementData"));
    }

    [Fact]
    public void WhereNothingIsSoldNoneAsksForAPurchase()
    {
        StartAfter(finished: 5);
        // Copied before the catalogue is emptied, since Shown is asked again afterwards.
        ArchivementData[] before = [.. Feats.Shown];
        PaymentManager.GetInstance().Catalogue.RefreshAvailableProducts(new Dictionary<string, int>());
        Assert.Equal([GiveMoneyToDevelopor, FirstPayment], before.Except(Feats.Shown).Select(row => row.id));
    }
}
