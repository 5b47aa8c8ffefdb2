/*
 * Tests the chain of missions: how play feeds the current one, where its button leads, how a claim
 * is paid and what happens to a bad table. UseTable puts short chains in place, whose rows begin
 * with the mission's number, counted from 0. Chain holds the current mission and its progress, and
 * a claim or StartNewMission moves it to the next row. The last two tests damage the built-in
 * table instead, once for the running game and once for the check made by the build.
 */
using Game.App;
using Game.Board;
using Game.Config;
using Game.Events;
using Game.Shop;

namespace Game.Tests.Missions;

public sealed class MissionTests : MissionGame
{
    private const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;

    private static int Hammers => Owned(Hammer);

    [Fact]
    public void TheBoardFeedsTheBestTryOfItsOwnStageOnly()
    {
        StartInStage("Level6", number: 6);
        // The first mission counts red pieces in stage 6, the second in any stage and the third in
        // stage 7. The same play in stage 6 must feed the first two and leave the third at 0.
        UseTable("Mission", "0 0 500,6,5 // red hearts", "1 1 500|5", "2 0 500,7,5");
        int red = EatRed();
        Assert.Equal(red, Chain.GetCurMissionProgress());

        // Begins a new try with a single red piece, which is less than the best try and so changes
        // nothing. The 100 pieces eaten in festival mode don't count either.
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

        // Plays until at least three more red pieces are gone and returns the exact number, since
        // one move can clear several. It reads the statistics, so the missions are compared with
        // an independent count.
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

    [Theory]
    [InlineData("8 2,9", "UIUserInfo")]
    [InlineData("11 1", "UIAddFriend")]
    [InlineData("2 3,2", "UIStageInfo")]
    public void TheMainButtonLeadsToWhereItIsDone(string row, string window)
    {
        StartOnMap(finished: 12);
        // The row gets the number 0 in front and a reward behind: "2 3,2" becomes "0 2 3,2
        // gold:1".
        UseTable("Mission", $"0 {row} gold:1");
        Press("MissionBtn");
        Click(nameof(UIMission), "OKBtn");
        PlayUntil(window);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1.5)]
    public void AClaimIsPaidOnceWhateverFollows(double secondsUntilKill)
    {
        StartOnMap(finished: 5);
        UseTable("Mission", "0 3 4 gold:100,item:5-2", "1 3 5 gold:7", "2 3 90");
        int coins = User.Coins;
        int hammers = Hammers;
        Press("MissionBtn");
        Click(nameof(UIMission), "OKBtn");
        // Calls the handler directly, so that the second press arrives even if the button no
        // longer takes a finger. It must not pay again or skip mission 1.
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
        // Coins go from 100 to 200 and the item's count from 2 to 4, while its last number, 24, is
        // a time and stays.
        Assert.Equal("gold:200,item:5-4-24", Chain.GetMissionRewards(isDouble: true)!.ToString());

        Press("MissionBtn");
        // Five finished stages complete both missions, so after the claim the window stays open
        // and shows the second as finished, though it has no reward.
        Click(nameof(UIMission), "OKBtn");
        Assert.Equal((nameof(UIMission), true), (PopUp, Windows.Get<UIMission>().GetChild("MissionFinishPic").Active));
        Assert.Null(Chain.GetMissionRewards(isDouble: false));
    }

    /// <summary>
    /// The last table has two rows with the number 0, which is refused like a row that can't be
    /// read.
    /// </summary>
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
        Play(0.2);
        Assert.Equal((null, false, true), (MissionManager.Instance, Sees("MissionBtn"), ArchivementManager.Instance is not null));
    }

    /// <summary>
    /// These rows can be read but break a rule of the content, such as two tiers with one reward,
    /// or a chain that starts at 1.
    /// </summary>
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
