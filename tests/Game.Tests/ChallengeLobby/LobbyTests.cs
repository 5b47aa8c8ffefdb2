/*
 * Covers the challenge lobby from the map inwards: how long its list is kept, results sent late or
 * again, changing rooms, tickets, the countdown, and the ranking from the built-in table. The
 * tests arrive as Ann, bring about a state through the cloud's ordered answers, the calendar or
 * damaged files, and enter. A result of an earlier day leads to the reward window instead of the
 * lobby, which several tests use as their proof.
 */
using System.Text.RegularExpressions;
using Engine.Motion;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;
using Game.Shop;

namespace Game.Tests.ChallengeLobby;

public sealed class LobbyTests : LobbyGame
{
    [Fact]
    public void TheListIsKeptForAMinute()
    {
        Arrive();
        Enter();
        // 55 seconds are still within the minute, even with the time that Enter took; five more
        // complete it.
        Play(55);
        Assert.True(Ranks.IsCachedDataAvailable());
        Play(5);
        Assert.False(Ranks.IsCachedDataAvailable());
    }

    [Fact]
    public void ItDarkensAndClearsByAndBy()
    {
        Arrive();
        Enter();
        Sprite shade = UIChallengeList.Shown!.GetChildComponent<Sprite>("DarkPanel");
        Sprite title = UIChallengeList.Shown!.GetChildComponent<Sprite>("Banner");
        // First the button in the lobby opens the rules, which darkens it; then the rules are
        // closed and it clears.
        foreach ((string window, float dark) in ((string, float)[])[(Lobby, 1), (nameof(UIChallengeRuleAndReward), 0)])
        {
            Click(window, dark > 0 ? "RewardBtn" : "CancelBtn");
            for (int tick = 0; tick < 20; tick++)
            {
                (float shadeBefore, float titleBefore) = (shade.Alpha, title.Alpha);
                Play(Ticks.Seconds);
                // Adds up both changes of one tick, so neither may jump: going from 1 to 0 at once
                // would give 1 and fail.
                Assert.InRange(Math.Abs(shade.Alpha - shadeBefore) + Math.Abs(title.Alpha - titleBefore), 0, 0.3f);
            }

            Assert.Equal(0.62f * dark, shade.Alpha, 0.01f);
            Assert.Equal(1 - dark, title.Alpha);
        }
    }

    [Fact]
    public void AResultThatFailedCanBeSentAgainOnTheWayIn()
    {
        Arrive();
        Assert.True(Succeeds(Store.AutoJoinRoom));
        Spoil(0, CloudAnswer.Fail);
        Store.UploadChallengeData(500, 2);
        Enter(nameof(UIMessageBox));
        // Sends the failed result again, and only then does the way lead on to the lobby. A rank
        // above 0 shows that the result arrived.
        Click(nameof(UIMessageBox), "RightBtn");
        PlayUntil(Lobby);
        Assert.True(Ranks.MyRank > 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AResultThatIsSentAgainAfterMidnightCountsForItsOwnDay(bool hasEarlierResult)
    {
        Arrive();
        Assert.True(Succeeds(Store.AutoJoinRoom));
        Store.UploadChallengeData(hasEarlierResult ? 500 : 0, 1);
        PlayUntilAnswered();
        // Noted before midnight, since the result must be booked under this day although it is
        // sent under the next.
        string day = GlobalVars.ServerTime.ToChallengeDay();
        Spoil(0, CloudAnswer.Fail);
        Store.UploadChallengeData(500, 2);
        PlayUntil(nameof(UIMessageBox));

        // Lands one minute past midnight, whatever the time is now.
        GameClock.Current.MoveCalendar(ChallengeManager.TimeLeftToday + TimeSpan.FromMinutes(1));
        Click(nameof(UIMessageBox), "RightBtn");
        PlayUntilAnswered();
        Assert.Equal((day, 2), (Me.ChallengeDay, Me.ChallengeLevel));
        // The result now belongs to yesterday, so it can be claimed.
        Enter(Reward);
    }

    [Fact]
    public void ARunUnderAnEarlierClockLeavesAWaitingResultAlone()
    {
        Arrive();
        WinTheDay();
        string day = Me.ChallengeDay;
        // The second win happens a day before the first. It must not overwrite the result that
        // waits under the later day.
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(-1));
        WinTheDay();
        Assert.Equal(day, Me.ChallengeDay);
    }

    [Fact]
    public void RoomsThatNeverOpenAreChangedThreeTimesAndNoMore()
    {
        // These can be joined, but not played in.
        Directory.CreateDirectory(CloudFolder);
        File.WriteAllText(Path.Combine(CloudFolder, "Rooms.json"), """[{"RoomId":1,"Places":500,"State":2}, {"RoomId":2,"Places":500,"State":2}]""");
        Arrive();
        Me.ChallengeRoomId = 1;
        for (int order = 0; order < 10; order++)
        {
            CloudOrders.Order(CloudAnswer.Ok, "change_challengeRoom");
        }

        LoginState.Instance.PopChallengeListUI();
        DismissMessage();
        // Ten answers were ordered and seven are left, so the room was changed three times before
        // the list gave up and the player stayed on the map.
        Assert.Equal((7, RankManager.LoadingState.Failed, TAppFlow.Map), (CloudOrders.Waiting, Ranks.CurLoadingState, GlobalVars.CurAppFlow));
    }

    [Fact]
    public void AClosedRoomIsLeftForAnOpenOne()
    {
        Arrive();
        // No room has this number, so entering must find another.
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
        // The second click and Escape come while the ticket is still flying; just one ticket may
        // be gone.
        Click(Lobby, "ChallengeBtn");
        PressEscape();
        Assert.Equal((tickets - 1, false), (ChallengeManager.Tickets, GlobalVars.IsLoading));

        // This passes midnight before the run has begun. The day's win turns into a claim, so the
        // reward window opens, and the ticket is returned.
        GameClock.Current.MoveCalendar(TimeSpan.FromHours(20));
        PlayUntil(Reward);
        Assert.Equal((tickets, TAppFlow.Map), (ChallengeManager.Tickets, GlobalVars.CurAppFlow));
    }

    [Fact]
    public void TicketsAreSetAtTheFirstLoginOfADayAndAnEarlierClockGivesNothing()
    {
        Arrive();
        Ledger.Grant(RewardValue.Item(PurchasedItem.Item_Challenge, 5), "Test");
        // The first win of a stage pays the first-time reward and a second on the same day
        // nothing. On the next day the ordinary reward is due, as the first-time one is given
        // once.
        Assert.Equal(new StageGold(CapsConfig.ChallengeFirstReward[2], true), ChallengeManager.BookStageWin(2));
        Assert.Equal(new StageGold(0, false), ChallengeManager.BookStageWin(2));

        SkipDays(1);
        LogIn("Ann");
        // Tickets are set and not added: the five granted yesterday don't carry over.
        Assert.Equal(1, ChallengeManager.Tickets);
        Assert.Equal(new StageGold(CapsConfig.ChallengeReward[2], false), ChallengeManager.BookStageWin(2));
        // Brings the tickets down to 0, so that a refill under the earlier clock would be seen.
        Assert.True(Ledger.Spend(RewardValue.Item(PurchasedItem.Item_Challenge, 1), "Test"));
        WinTheDay();

        SkipDays(-1);
        LogIn("Ann");
        // Under the earlier clock there are no new tickets, no gold for a stage and no claim,
        // although a result is waiting.
        Assert.Equal((0, 0, false), (ChallengeManager.Tickets, ChallengeManager.BookStageWin(2).Gold, ChallengeManager.CanGetChallengeReward));
    }

    [Fact]
    public void ThePlayersOwnResultKeepsTheAccountsPhoto()
    {
        const string Photo = "https://files.cloud.invalid/ann.png";
        Arrive();
        WinTheDay();
        Me.HeadUrl = Photo;
        Enter();
        Assert.Equal(Photo, Ranks.GetRankList()[0].HeadUrl);
    }

    [Fact]
    public void TheCountdownBeatsThroughTheDaysLastMinute()
    {
        Arrive();
        Enter();
        TweenScale beat = Windows.Get<UIChallengeList>().GetChildComponent<TweenScale>("TimeTxt");
        // Leaves 62.5 seconds of the day, so the beat must start by itself some 2.5 seconds later,
        // when the last minute begins.
        GameClock.Current.MoveCalendar(ChallengeManager.TimeLeftToday - TimeSpan.FromSeconds(62.5));
        PlayUntil(() => beat.Node.Scale.X > 1);
        Assert.InRange(ChallengeManager.TimeLeftToday.TotalSeconds, 59.9, 60);
    }

    /// <summary>
    /// The table is missing, empty, short of fields, or has a word where a number belongs.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("Ann 500")]
    [InlineData("Ann many 2 1")]
    public void ADamagedOfflineTableLeavesTheRoomsAlone(string? text)
    {
        Arrive();
        // Works on a copy, so that the real content stays whole for the other tests.
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        string path = Path.Combine(ConfigFiles.ContentFolder, "Config", "LocalChallengeUser.txt");
        File.Delete(path);
        if (text is not null)
        {
            File.WriteAllText(path, text);
        }

        Ranks.InitChallengeLocalData(() => Assert.Fail("There is no list."));
        Assert.Equal(RankManager.LoadingState.Failed, Ranks.CurLoadingState);
        Assert.Contains(Errors, error => error.Contains("LocalChallengeUser", StringComparison.Ordinal));
        TakeLog();

        // The rooms come from the cloud and don't need the table, so the lobby still opens with a
        // list.
        Enter();
        Assert.NotEmpty(Ranks.GetRankList());
    }

    [Theory]
    [InlineData("ChallengeProgress3", "")]
    [InlineData("ChallengeProgress1", "10")]
    [InlineData("ChallengeRewardPoints", "100,80")]
    public void ADamagedLineSwitchesOnlyTheChallengeOff(string key, string value)
    {
        Arrive();
        // Replaces the value of one line and adds a comma; (?m) lets ^ and $ match at each line.
        // With an empty value only the comma is left.
        string config = Regex.Replace(ConfigFiles.FindBuiltIn("GameConfig")!, $@"(?m)^{key}\t.*$", $"{key}\t{value},");
        // The damaged text takes the way of a config from the cloud: saved, restored, and then
        // read by Reload.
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
        // Without a result today the rank is 0. The table counts 50 players, but only 20 are
        // listed.
        Assert.Equal((0, 50, 20), (Ranks.MyRank, Ranks.CurrChallengeUserCount, Ranks.GetRankList().Count));
        CloudChallenge third = Ranks.GetRankList()[2];
        // ChallengeScore has the level worked into it, and the remainder gives back the bare
        // score. With an equal result the player is placed before the third and takes rank 3.
        Assert.Equal(3, RankWith(third.ChallengeLevel, third.ChallengeScore % CloudStore.ChallengeLevelScore));
        // A rank of 41 lies beyond the 20 rows, yet Ann has a row of her own, the sixteenth, and
        // the list keeps its length.
        Assert.Equal((41, "Ann", 20), (RankWith(1, 1), Ranks.GetRankList()[15].ChallengeName, Ranks.GetRankList().Count));
        // Level 0 comes behind all 50 of the table, which gives 51, and the list is shorter.
        Assert.Equal((51, 16), (RankWith(0, 1), Ranks.GetRankList().Count));

        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        Ranks.InitChallengeLocalData(null);
        Assert.Equal(0, Ranks.MyRank);

        // Sets a run's level and score, ends the local challenge so that they become today's
        // result, and only then builds the ranking again. Each call replaces the result before it,
        // even with a poorer one.
        static int RankWith(int level, int score)
        {
            ChallengeManager.CurrChallengeProgress = level;
            ChallengeManager.CurrChallengeScore = score;
            Ranks.QuitLocalChallenge();
            Ranks.InitChallengeLocalData(null);
            return Ranks.MyRank;
        }
    }
}
