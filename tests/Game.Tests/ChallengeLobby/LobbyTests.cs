using System.Text.RegularExpressions;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;
using Game.Shop;

namespace Game.Tests.ChallengeLobby;

public sealed class LobbyTests : LobbyGame
{
    [Theory]
    [InlineData(CloudAnswer.Fail)]
    [InlineData(CloudAnswer.Silent)]
    public void EachRequestOfTheEntryCanFailAndTheNextTryWorks(CloudAnswer trouble)
    {
        Arrive();

        // The rooms, the change into one, and its list.
        foreach (int answered in (int[])[0, 1, 2])
        {
            Spoil(answered, trouble);
            LoginState.Instance.PopChallengeListUI();
            DismissMessage();
            Assert.Equal((null, TAppFlow.Map), (PopUp, GlobalVars.CurAppFlow));
        }

        Enter();
        Assert.True(Ranks.IsCachedDataAvailable());
        PlayUntilAnswered();
        Spoil(0, trouble);
        Click(Lobby, "WeekRankBtn");
        DismissMessage();
        Assert.Null(PopUp);
        Play(60);
        Assert.False(Ranks.IsCachedDataAvailable());
    }

    [Fact]
    public void AResultThatFailedCanBeSentAgainOnTheWayIn()
    {
        Arrive();
        Assert.True(Succeeds(Store.AutoJoinRoom));
        Spoil(0, CloudAnswer.Fail);
        Store.UploadChallengeData(500, 2);
        Enter(nameof(UIMessageBox));
        Click(nameof(UIMessageBox), "RightBtn");
        PlayUntil(Lobby);
        Assert.True(Ranks.MyRank > 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AResultThatIsSentAgainAfterMidnightDoesNotCountForTheNewDay(bool hasEarlierResult)
    {
        Arrive();
        Assert.True(Succeeds(Store.AutoJoinRoom));
        Store.UploadChallengeData(hasEarlierResult ? 500 : 0, 1);
        PlayUntilAnswered();
        (string, int) before = (Me.ChallengeDay, Me.ChallengeLevel);
        Spoil(0, CloudAnswer.Fail);
        Store.UploadChallengeData(500, 2);
        PlayUntil(nameof(UIMessageBox));

        GameClock.Current.MoveCalendar(ChallengeManager.TimeLeftToday + TimeSpan.FromMinutes(1));
        Click(nameof(UIMessageBox), "RightBtn");
        PlayUntilAnswered();
        Assert.Equal(before, (Me.ChallengeDay, Me.ChallengeLevel));
        Enter(hasEarlierResult ? Reward : Lobby);
    }

    [Fact]
    public void ARunUnderAnEarlierClockLeavesAWaitingResultAlone()
    {
        Arrive();
        WinTheDay();
        string day = Me.ChallengeDay;
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(-1));
        WinTheDay();
        Assert.Equal(day, Me.ChallengeDay);
    }

    [Theory]
    [InlineData(CloudAnswer.Fail)]
    [InlineData(CloudAnswer.Silent)]
    public void AChangeOfRoomThatFailsLeavesThePlayerInTheOldOne(CloudAnswer trouble)
    {
        Arrive();
        Enter();
        CloudOrders.Order(trouble, "change_challengeRoom");
        Windows.Open<UIChallengeRoomList>().ChangeRoom(2);
        DismissMessage();
        PlayUntil(nameof(UIChallengeRoomList));
        Assert.Equal(1, Me.ChallengeRoomId);
    }

    [Fact]
    public void AClosedRoomIsLeftForAnOpenOne()
    {
        Arrive();
        Me.ChallengeRoomId = 777;
        Enter();
        Assert.Equal(1, Me.ChallengeRoomId);
    }

    [Fact]
    public void NothingLeavesTheLobbyWhileTheTicketFliesAndMidnightGivesItBack()
    {
        Arrive();
        WinTheDay();
        Enter();
        int tickets = ChallengeManager.Tickets;
        Click(Lobby, "ChallengeBtn");
        Click(Lobby, "ChallengeBtn");
        PressEscape();
        Assert.Equal((tickets - 1, false), (ChallengeManager.Tickets, GlobalVars.IsLoading));

        GameClock.Current.MoveCalendar(TimeSpan.FromHours(20));
        PlayUntil(Reward);
        Assert.Equal((tickets, TAppFlow.Map), (ChallengeManager.Tickets, GlobalVars.CurAppFlow));
    }

    [Fact]
    public void TicketsAreSetAtTheFirstLoginOfADayAndAnEarlierClockGivesNothing()
    {
        Arrive();
        Ledger.Grant(RewardValue.Item(PurchasedItem.Item_Challenge, 5), "Test");
        Assert.Equal(new StageGold(CapsConfig.ChallengeFirstReward[2], true), ChallengeManager.BookStageWin(2));
        Assert.Equal(new StageGold(0, false), ChallengeManager.BookStageWin(2));

        SkipDays(1);
        LogIn("Ann");
        Assert.Equal(2, ChallengeManager.Tickets);
        Assert.Equal(new StageGold(CapsConfig.ChallengeReward[2], false), ChallengeManager.BookStageWin(2));
        Assert.True(Ledger.Spend(RewardValue.Item(PurchasedItem.Item_Challenge, 2), "Test"));
        WinTheDay();

        SkipDays(-1);
        LogIn("Ann");
        Assert.Equal((0, 0, false), (ChallengeManager.Tickets, ChallengeManager.BookStageWin(2).Gold, ChallengeManager.CanGetChallengeReward));
    }

    [Fact]
    public void APlayerChangesRoomAndIsPraisedOnTheWeeksBoard()
    {
        Arrive();
        WinTheDay();
        Enter();
        Windows.Open<UIChallengeRoomList>();
        Play(0.5);
        Windows.Front!.GetChild("RoomItem1").Find<Button>("JoinBtn")!.OnClick!();
        PlayUntil(nameof(UIMessageBox));
        Click(nameof(UIMessageBox), "RightBtn");
        PlayUntil(() => Me.ChallengeRoomId != 1 && !GlobalVars.IsLoading);
        Assert.Equal((null, 1), (PopUp, Ranks.MyRank));
        (Me.PeriodRankScore, Me["PeriodRankWeek"]) = (5000, 202600 + GlobalVars.ServerTime.WeekOfYear());
        Assert.True(Succeeds(Store.UploadMonthChallengeData));

        Arrive("Bob");
        Enter();
        int likes = LocalUser.Current.SentimentChance;
        Click(Lobby, "WeekRankBtn");
        PlayUntilAnswered();
        Button praise = Windows.Front!.GetChild("RankItem").Find<Button>("GoodJobBtn")!;
        Assert.True(praise.Enabled);
        foreach (CloudAnswer trouble in (CloudAnswer[])[CloudAnswer.Fail, CloudAnswer.Silent])
        {
            Spoil(0, trouble);
            praise.OnClick!();
            PlayUntilAnswered();
            Assert.Equal((likes, true), (LocalUser.Current.SentimentChance, praise.Enabled));
        }

        praise.OnClick!();
        praise.OnClick();
        PlayUntilAnswered();
        Assert.Equal((likes - 1, false), (LocalUser.Current.SentimentChance, praise.Enabled));
    }

    [Theory]
    [InlineData("ChallengeProgress3", "")]
    [InlineData("ChallengeProgress1", "10")]
    [InlineData("ChallengeRewardPoints", "100,80")]
    public void ADamagedLineSwitchesOnlyTheChallengeOff(string key, string value)
    {
        Arrive();
        string config = Regex.Replace(ConfigFiles.FindBuiltIn("GameConfig")!, $@"(?m)^{key}\t.*$", $"{key}\t{value},");
        CloudConfig.Save(new Dictionary<string, string> { ["GameConfig"] = config }, version: 3);
        CloudConfig.Restore();
        CapsConfig.Reload();
        Assert.Contains("GameConfig", Assert.ThrowsAny<Exception>(new Feature<RankManager>().Create).GetBaseException().Message);

        LoginState.Instance.PopChallengeListUI();
        Play(1);
        Assert.Equal((false, TAppFlow.Map), (ChallengeManager.IsOn, GlobalVars.CurAppFlow));
    }

    [Fact]
    public void TheOfflineRankingPlacesTodaysResultAmongItsTable()
    {
        Arrive();
        Ranks.InitChallengeLocalData(null);
        Assert.Equal((0, 50, 20), (Ranks.MyRank, Ranks.CurrChallengeUserCount, Ranks.GetRankList().Count));
        CloudChallenge third = Ranks.GetRankList()[2];
        Assert.Equal(3, RankWith(third.ChallengeLevel, third.ChallengeScore % CloudStore.ChallengeLevelScore));
        Assert.Equal((41, "Ann", 20), (RankWith(1, 1), Ranks.GetRankList()[15].ChallengeName, Ranks.GetRankList().Count));
        Assert.Equal((51, 16), (RankWith(0, 1), Ranks.GetRankList().Count));

        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        Ranks.InitChallengeLocalData(null);
        Assert.Equal(0, Ranks.MyRank);

        static int RankWith(int level, int score)
        {
            (ChallengeManager.CurrChallengeProgress, ChallengeManager.CurrChallengeScore) = (level, score);
            Ranks.QuitLocalChallenge();
            Ranks.InitChallengeLocalData(null);
            return Ranks.MyRank;
        }
    }
}
