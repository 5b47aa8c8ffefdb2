/*
 * Checks how a player's state is built from the save and how its rules change it. Many tests put
 * raw entries into DB, call GameStart.Run and then read LocalUser, GlobalVars or DB again. The
 * others call the scoring, reward, VIP and like rules on LocalUser directly. Dates depend on the
 * test clock, which stands at 2026-05-01 09:00 unless a test moves it.
 */
using Game.App;
using Game.Config;
using Tools.Soak;

namespace Game.Tests.Config;

public sealed class PlayerTests : TestGame
{
    private static LocalUser User => LocalUser.Current;

    [Fact]
    public void AFirstStartSetsUpASave()
    {
        GameStart.Run();

        Assert.Equal((1, 0, 1), (User.StageAvailableCount, User.FinishedStageCount, User.ContinuousLoginCount));
        Assert.Equal((true, true, 1, 3), (GlobalVars.UseMusic, GlobalVars.UseSFX, DB.GetInt("OpenGameCount"), User.SentimentChance));
        Assert.Equal(("User", 180), (User.DisplayName, User.StageStars.Length));
        Assert.Empty(Errors);
    }

    [Fact]
    public void AnOldSaveIsBroughtUpToDate()
    {
        // Three scores are above zero, but the stored total of 4 decides the finished stages. The
        // 999 available stages are cut to 180, the number of stages there are stars for.
        DB.SetIntArray("StageScores", [500, 700, 0, 900, 0]);
        DB.SetInt("StageAvailableCount", 999);
        DB.SetInt("LocalTotalStageCount", 4);
        DB.SetString("LocalHead", "9");
        DB.SetString("DownloadedConfigContent", "made for an older version");
        DB.SetInt("ClientVersion", 8);

        GameStart.Run();

        Assert.Equal((180, 4, 1), (User.StageAvailableCount, User.FinishedStageCount, GlobalVars.NeedSaveUserInfo));
        Assert.True(GlobalVars.VersionUp);
        Assert.Equal("6", User.LocalHead);
        Assert.Equal(8, GlobalVars.LastClientVersionNumber);
        Assert.False(DB.HasKey("DownloadedConfigContent"));
    }

    [Fact]
    public void ALostCountOfStagesIsTakenFromTheScores()
    {
        DB.SetIntArray("StageScores", [500, 700, 900, 0]);
        // The text cannot be read as a number, so the count is rebuilt: three scores above zero
        // make 3 finished stages and the fourth available.
        DB.SetString("StageAvailableCount", "four");

        GameStart.Run();

        Assert.Equal((4, 3), (User.StageAvailableCount, User.FinishedStageCount));
    }

    /// <summary>
    /// 365 days later has the same day of the year and 366 days later the next one, so a comparison
    /// that ignored the year would take them for today and tomorrow.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 1)]
    [InlineData(1, 4, 0)]
    [InlineData(2, 1, 0)]
    [InlineData(365, 1, 0)]
    [InlineData(366, 1, 0)]
    public void DaysInARowAreCountedOnThePlayersOwnCalendar(int daysLater, int inARow, int startsToday)
    {
        // Three starts on consecutive days end on the clock's original date. The loop then moves
        // one day further, which is why the last move is daysLater - 1.
        Clock.MoveCalendar(TimeSpan.FromDays(-2));
        for (int day = 0; day < 3; day++)
        {
            GameStart.Run();
            Clock.MoveCalendar(TimeSpan.FromDays(1));
        }

        Clock.MoveCalendar(TimeSpan.FromDays(daysLater - 1));
        GameStart.Run();

        Assert.Equal((inARow, startsToday), (User.ContinuousLoginCount, User.LoginCountToday));
        Assert.True(User.CheckEveryDayFlag("ItemCheckFlag1"));
        // Asking uses the flag up, so the second question on the same day gets false.
        Assert.False(User.CheckEveryDayFlag("ItemCheckFlag1"));
    }

    [Fact]
    public void AGameThatEndsWhileItLoadsWritesNothingOverTheSave()
    {
        DB.SetFloat("PlayTime", 500);
        DB.SetString("GameStatistics", """{"MaxCombo":9}""");

        // Before GameStart.Run the player's data is not loaded, and saving then would replace the
        // stored play time and statistics with empty ones.
        LocalData.SaveRunning(playTime: 0);
        Assert.Equal((500, """{"MaxCombo":9}"""), (DB.GetFloat("PlayTime"), DB.GetString("GameStatistics")));

        GameStart.Run();
        LocalData.SaveRunning(playTime: 510);
        Assert.Equal(510, DB.GetFloat("PlayTime"));
        Assert.StartsWith("""{"MaxCombo":9,""", DB.GetString("GameStatistics"));
    }

    /// <summary>
    /// An unreadable element becomes 0 and reading goes on behind it, so the first text still gives
    /// FinishedStage 3. The second breaks off inside that name, which leaves 0.
    /// </summary>
    [Theory]
    [InlineData("""{"MaxCombo":9,"PayGolds":[5,oops,7],"Stages":[{"WinCount":2,"PlayTime":"x"}],"FinishedStage":3}""", 3)]
    [InlineData("""{"MaxCombo":9,"PayGolds":[5,null,7],"Stages":[{"WinCount":2}],"Finish""", 0)]
    public void DamagedStatisticsAreReadAsFarAsTheyGo(string text, int finished)
    {
        DB.SetString("GameStatistics", text);

        GameStart.Run();

        StatisticsData statistics = User.GameStatistics!;
        Assert.Equal((9, 2, finished), (statistics.MaxCombo, statistics.Stages[0].WinCount, statistics.FinishedStage));
        Assert.Equal([5, 0, 7], statistics.PayGolds[..3]);
        Assert.Equal(text, DB.GetString("GameStatistics damaged 2026-05-01 09:00:00"));
        Assert.True(DB.TryTakeNotice(out _));
    }

    [Fact]
    public void ThePlayTimeOfAStageOnlyChangesWhenItEnds()
    {
        GameStart.Run();
        StageStatistics stage = User.GameStatistics!.GetStageStatistics();
        stage.StartPlay();
        Tick(seconds: 40);
        // The 40 seconds so far show up only after EndPlay, which then books all 42 at once.
        Assert.Equal(0, stage.PlayTime);
        Tick(seconds: 2);
        stage.EndPlay();

        Assert.Equal(42, stage.PlayTime);
        GlobalVars.CurStageNum = 0;
        Assert.DoesNotContain(User.GameStatistics.GetStageStatistics(), User.GameStatistics.Stages);
    }

    [Fact]
    public void TheScoresFollowHowThePlayerBehaves()
    {
        // With 13 stages available a wrong move is not counted at all.
        User.StageAvailableCount = 13;
        User.ChangeHardScore(HardScores.WrongMove);
        Assert.Equal((15, 0), (User.HardScore, User.HardScoresCountArray[(int)HardScores.WrongMove]));

        // The score stops at 100 and is written to DB at once. The level also depends on progress:
        // with 101 stages available the same 100 gives only Normal.
        User.HardScore = 98;
        User.ChangeHardScore(HardScores.Challenge100);
        Assert.Equal((100, 100, HardLevel.Master), (User.HardScore, DB.GetFloat("HardScore"), User.GetHardLevel()));
        User.StageAvailableCount = 101;
        Assert.Equal(HardLevel.Normal, User.GetHardLevel());

        User.ChangePayScore(PayScores.Buy, 0);
        Assert.Equal((55, PayLevel.PayTrender), (User.PayScore, User.GetPayLevel()));
        User.ChangePayScore(PayScores.Buy, 0);
        Assert.Equal((75, PayLevel.PayTrender), (User.PayScore, User.GetPayLevel()));
        // The second purchase added 20, from 55 to 75, and a loss larger than the score stops at
        // 0.
        User.ChangePayScore(PayScores.NoHeartQuit, -500);
        Assert.Equal((0, PayLevel.Miser), (User.PayScore, User.GetPayLevel()));
    }

    /// <summary>
    /// Days are written as yymmdd and today is 260501. A reward taken yesterday leads from 3 to 4,
    /// one taken the day before that leads to 7 like a first visit, and one taken today leaves
    /// nothing due.
    /// </summary>
    [Theory]
    [InlineData(3, 260430, true, 4)]
    [InlineData(3, 260429, true, 7)]
    [InlineData(3, 260501, false, 3)]
    [InlineData(0, 0, true, 7)]
    public void AMissedDayBeginsANewRoundOfRewards(int taken, int lastDay, bool due, int index)
    {
        User.DailyRewardedDay = taken;
        User.DailyGetRewardDay = lastDay;

        Assert.Equal(due, User.CanGetDailyReward(out int rewardIndex));
        Assert.Equal(index, rewardIndex);
    }

    [Fact]
    public void AMonthOfVipRunsFromItsLastAnniversary()
    {
        // Without a start day the answer is -1. April 1 is 30 days ago and still counts, March 31
        // is 31 days ago and gives -2 for expired.
        Assert.Equal(-1, User.GetVipDays());
        User.VipStartDay = 260401;
        Assert.Equal(30, User.GetVipDays());
        User.VipStartDay = 260331;
        Assert.Equal(-2, User.GetVipDays());

        User.VipStartDay = 260131;
        // The start moves on month by month: January 31 becomes February 28, and the 28th then
        // stays, up to April 28. Adding three months at once would give April 30.
        User.RestartVIP();
        Assert.Equal((260428, 3), (User.VipStartDay, User.GetVipDays()));
    }

    [Fact]
    public void ALikeIsSpentEvenOnSomebodyAlreadyLiked()
    {
        Assert.True(User.SaveSentimentRecord("a"));
        Assert.False(User.SaveSentimentRecord("a"));
        Assert.True(User.CanSentiment("b"));
        Assert.True(User.SaveSentimentRecord("b"));
        // Three chances are gone for two names, since the repeated "a" cost one too. The default
        // of -1 tells a stored 0 from a missing entry.
        Assert.Equal((0, "a,b"), (DB.GetInt("SentimentChance", -1), DB.GetString("HasSetSentiment")));
        Assert.False(User.CanSentiment("c"));
    }

    [Fact]
    public void APlayerWithoutANameGetsANumber()
    {
        // "User0" counts as having no name: the short id takes the place of the 0 for display, yet
        // the player is still asked to choose a name.
        User.DisplayName = "User0";
        DB.SetString("UserShortId", "77");
        Assert.Equal("User77", User.GetDisplayName());
        Assert.True(User.NeedChangeName());
    }

    /// <summary>
    /// Advances the clock tick by tick, as a running game does, instead of jumping over the whole
    /// time.
    /// </summary>
    private void Tick(int seconds)
    {
        for (int i = 0; i < seconds * Foundation.Ticks.PerSecond; i++)
        {
            Clock.Advance();
        }
    }
}
