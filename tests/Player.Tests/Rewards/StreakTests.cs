using Game.App;
using Game.Board;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Play;
using Game.Rewards;

namespace Player.Tests.Rewards;

public sealed class StreakTests : PlayerTest
{
    private static WinningStreak Streak => WinningStreak.Instance!;

    /// <summary>For each day from Friday on: "-" without a streak, else the level that a win of the day before has left.</summary>
    [Theory]
    [InlineData("24 2,6 48 Bomb:1", "-01-01--0")]
    [InlineData("24 5,6 24 Bomb:1", "00-----00")]
    [InlineData("24 1 36 Bomb:1", "---01----")]
    [InlineData("33 2,6 48 Bomb:1", "---------")]
    public void RoundsCoverWholeDaysAndBeginAtZero(string table, string days)
    {
        StartBefore(32);
        DB.DeleteKey("Win_Key_Last_Active");
        ReloadWith(table);
        Assert.Equal(days, string.Concat(days.Select(_ =>
        {
            Streak.CheckActive();
            string day = Streak.IsActive ? $"{Streak.CurrentLevel}" : "-";
            Streak.RweardLevelUp();
            GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
            return day;
        })));
    }

    [Fact]
    public void WhoFliesBackOverTheBeginningOfARoundKeepsItsLevel()
    {
        StartAtLevel(0, newest: 32);
        GoTo(TestWeek.Monday.Date.AddDays(1));
        Streak.RweardLevelUp();
        Life.Zone = TimeSpan.FromHours(-5);
        Streak.CheckActive();
        Assert.Equal((DayOfWeek.Monday, true, 1), (GlobalVars.TimeNow.DayOfWeek, Streak.IsActive, Streak.CurrentLevel));
    }

    [Fact]
    public void ItWaitsAtAGateThroughAReplayAndARestart()
    {
        StartAtLevel(2, newest: 40);
        Assert.Equal(2, Try(40));
        Book(40);
        Assert.Equal(0, Try(7));
        Book(7, TGameFailReason.StepLimit);
        Kill();
        Assert.Equal(2, Streak.CurrentLevel);

        Streak.RweardLevelUp();
        Assert.Equal(3, Streak.CurrentLevel);
    }

    [Fact]
    public void AWinAfterTheRoundHasEndedRaisesNothingAndShowsNoDial()
    {
        StartAtLevel(1, newest: 32);
        List<StreakNews> told = Hear<StreakNews>();
        Try(32);
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(2));
        Book(32);
        Assert.Equal([StreakNews.RoundOver], told);
        Assert.Equal((false, 0), (Streak.IsActive, Streak.CurrentLevel));
    }

    [Theory]
    [InlineData("24 6 24 Bomb:1", 1)]
    [InlineData("24 6 36 Bomb:1", 2)]
    [InlineData("24 6 48 Bomb:1", 2)]
    public void ARoundRunsToItsLastMidnightAndThenNothingIsAtStake(string table, int days)
    {
        StartAtLevel(1, newest: 32);
        ReloadWith(table);
        Try(32);
        Assert.Equal(GlobalVars.TimeNow.Date.AddDays(days), GlobalVars.TimeNow + Streak.TimeLeft);
        GameClock.Current.MoveCalendar(Streak.TimeLeft - TimeSpan.FromSeconds(1));
        Assert.True(Streak.IsAtStake);
        GameClock.Current.MoveCalendar(TimeSpan.FromSeconds(1));
        Assert.Equal((TimeSpan.Zero, false), (Streak.TimeLeft, Streak.IsAtStake));
    }

    [Fact]
    public void OnlyTheNewestStageOfTheMapPutsItAtStake()
    {
        StartAtLevel(2, newest: 32);
        foreach (TAppFlow flow in new[] { TAppFlow.GameMode_Riddle, TAppFlow.GameMode_Challenge })
        {
            GlobalVars.CurAppFlow = flow;
            Assert.Equal((0, 2), (Try(100), Streak.CurrentLevel));
        }

        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        FestivalManager.Instance!.isFestivalMode = true;
        Assert.Equal((0, 2), (Try(100), Streak.CurrentLevel));
        FestivalManager.Instance.isFestivalMode = false;

        Assert.Equal(2, Try(32));
        Kill();
        Assert.Equal(0, Streak.CurrentLevel);
    }

    /// <summary>Stages 39 and 61 have a lesson, and behind 40 and 60 stands a gate.</summary>
    [Theory]
    [InlineData(32, false, 0, 0)]
    [InlineData(32, false, 2, 2)]
    [InlineData(39, false, 0, 1)]
    [InlineData(39, false, 1, 2)]
    [InlineData(39, false, 3, 3)]
    [InlineData(40, true, 1, 2)]
    [InlineData(60, true, 0, 2)]
    public void TheLevelAheadIsThatOfTheNextBoardWithSpecials(int newest, bool isWon, int level, int ahead)
    {
        StartAtLevel(level, newest);
        User.FinishedStageCount += isWon ? 1 : 0;
        Assert.Equal(ahead, Streak.LevelAhead);

        if (isWon)
        {
            Journey.PassGate();
        }

        if (StageLessons.IsAhead)
        {
            Try(Journey.Newest);
            Book(Journey.Newest);
        }

        Assert.Equal((false, ahead), (StageLessons.IsAhead, Try(Journey.Newest)));
    }

    [Fact]
    public void BehindALessonTheStreakAlwaysMeetsABoardWithout()
    {
        Start();
        int[] lessons = [.. Enumerable.Range(Streak.Data.openLevel, CapsConfig.TotalStageCount).Where(stage => ConfigFiles.FindBuiltIn($"FTUE{stage}") is not null)];
        Assert.All(lessons, stage => Assert.DoesNotContain(stage + 1, lessons));
        Assert.NotEmpty(lessons);
    }

    [Fact]
    public void ADamagedTableIsRefusedAndWithoutAnyThereIsNoStreak()
    {
        StartBefore(32);
        foreach (string table in new[] { "24 2,6", "24 Monday 48 Bomb:1", "24 2 48 Sweets:1", "24 2 48 Bomb" })
        {
            ReloadWith(table);
            Assert.Contains(TakeLog(), entry => entry.Event == "Configuration row");
            Assert.Equal(3, Streak.TopLevel);
        }

        string content = ConfigFiles.ContentFolder;
        ConfigFiles.ContentFolder = Folder;
        Assert.ThrowsAny<Exception>(() => ReloadWith(""));
        ConfigFiles.ContentFolder = content;
        Assert.Null(WinningStreak.Instance);
    }

    private static void ReloadWith(string table) => CloudConfig.With(new Dictionary<string, string> { [WinningStreakData.File] = table }, Streak.Reload);

    /// <returns>The number of specials that the board is given.</returns>
    private static int Try(int stage)
    {
        GlobalVars.CurStageNum = stage;
        int specials = Streak.Specials.Count;
        Streak.AddRewards();
        return specials;
    }

    private void StartAtLevel(int level, int newest)
    {
        StartBefore(newest);
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        Streak.CheckActive();
        while (Streak.CurrentLevel < level)
        {
            Assert.True(Streak.IsActive);
            Streak.RweardLevelUp();
        }
    }
}
