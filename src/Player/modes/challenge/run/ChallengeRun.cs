using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Rewards;
using static Game.Modes.ChallengeManager;

namespace Game.Modes;

/// <summary>What the stages of a challenge do to its run: they score, end, and lead to the next. The windows only show it.</summary>
public static class ChallengeRun
{
    public static bool IsPlayed => GlobalVars.CurAppFlow == TAppFlow.GameMode_Challenge;

    /// <summary>Of the stage that ended last; none before the first.</summary>
    public static RunResult? Result { get; private set; }

    /// <summary>The day's last second counts as its end.</summary>
    public static bool IsOutOfTime => IsRunDayOver || TimeLeftToday < TimeSpan.FromSeconds(1);

    /// <summary>A run wouldn't count: a later day's result waits, or today's has been claimed on a later one.</summary>
    public static bool IsClockSetBack => ResultDay > GlobalVars.ServerTime.Date && (HasResult || RankManager.Singleton!.MyRank > 0);

    /// <summary>Adds to the run's score, and lets the live rank follow.</summary>
    public static void Score(int points)
    {
        CurrChallengeScore += points;
        if (RankManager.Singleton is { CurrChallengeUserCount: > 0 } && CloudStore.Instance is { } cloud)
        {
            SavedCurrChallengeRank = LiveRank(CurrChallengeRank, cloud.CurrLevelChallengeRankList, CloudStore.RankingValue(CurrChallengeProgress + 1, CurrChallengeScore));
        }
    }

    /// <summary>The rank that a win would bring: each of the stage's rivals who is overtaken is a place.</summary>
    /// <param name="value">The run's <see cref="CloudStore.RankingValue"/> if it won now.</param>
    public static int LiveRank(int rankBefore, List<CloudChallenge> rivals, int value)
    {
        int passed = 0;
        foreach (CloudChallenge rival in rivals)
        {
            passed += rival.ChallengeScore <= value ? 1 : 0;
        }

        return Math.Max(1, rankBefore - passed);
    }

    /// <summary>The rivals of the stage that follows a won one are awaited.</summary>
    public static void AskForRivals()
    {
        // Those of the last stage are passed already, and must not count again meanwhile.
        CloudStore.Instance?.CurrLevelChallengeRankList.Clear();
        CloudStore.Instance?.GetChallengeLevelScoreRankList(CurrChallengeProgress + 1, CurrChallengeScore, clearlist: true);
        SavedCurrChallengeRank = CurrChallengeRank;
    }

    /// <summary>
    /// Asks for the rank that the last stage has left. A lost one ends the run, so that is the player's in the room: with all the
    /// run's points, or by a better run of the day. After a win the pirate's bonus isn't part of the question.
    /// </summary>
    public static void AskForRank(Action answered)
    {
        RunResult ended = Result!;
        (int stages, int score) = (ended.StagesWon, ended.Score);
        if (!ended.IsWon && !IsBestResult(stages, score))
        {
            (stages, score) = (CloudGameUser.Current.ChallengeLevel, CloudGameUser.Current.ChallengeScore);
        }

        CloudStore.Instance?.GetMyChallengeRankByScore(stages, score, () =>
        {
            if (ReferenceEquals(ended, Result))
            {
                SavedCurrChallengeRank = CurrChallengeRank;
                answered();
            }
        });
    }

    /// <summary>It begins in the room's last place.</summary>
    internal static void Begin()
    {
        EntryFee.Land();
        Count();
        RankManager ranks = RankManager.Singleton!;
        BeginRun(Math.Max(ranks.CurrChallengeUserCount + (ranks.MyRank < 1 ? 1 : 0), 1));
        ranks.CurLoadingState = RankManager.LoadingState.Idle;
        MissionManager.Instance?.InvokeMissionCumulative(MissionManager.MissionCase.Challenge, 1);
    }

    /// <summary>A stage has ended. Progress, coins and the pirate's bonus are booked in this one tick.</summary>
    internal static void Book(bool won)
    {
        if (!won)
        {
            // The places that a win would have brought.
            SavedCurrChallengeRank = CurrChallengeRank;
        }

        // The pirate's last bonus counts as scored in this stage.
        var result = new RunResult(CurrChallengeProgress + 1, won)
        {
            ScoreBefore = CurrChallengeProgress > 0 ? Result?.Score ?? 0 : 0,
            Score = CurrChallengeScore,
            LiveRank = SavedCurrChallengeRank,
            Prizes = StagePrize.AllOfToday(),
        };
        CurrChallengeRankChange = 0;
        Result = (won ? BookWin(result) : result) with { Coins = LocalUser.Current.Coins };
        if (!IsRunDayOver)
        {
            UnsentRun.Mine.Note(RunDay, CurrChallengeProgress, CurrChallengeScore);
        }
    }

    internal static void Forget() => Result = null;

    private static void Count()
    {
        GlobalVars.InvokeStarterStep(StarterStep.StartChallenge);
        Analytics.AttributionEvent(GameEnviroment.Instance.AttributionStartChallenge);
        if (!GameEnviroment.Instance.EnableDesignAnalytics)
        {
            return;
        }

        if (GlobalVars.JoinChallengeTimes == 0)
        {
            Analytics.DesignEvent("Challenge:TotalUser");
        }

        if (CloudGameUser.Current.ChallengeLevel == -1)
        {
            Analytics.DesignEvent("Challenge:TodayUser");
            GlobalVars.JoinChallengeDays++;
        }

        GlobalVars.JoinChallengeTimes++;
    }

    private static RunResult BookWin(RunResult won)
    {
        StageGold paid = BookStageWin(CurrChallengeProgress++);
        int bonus = PetManager.Instance?.GetPetExtraStageScore(won.Score - won.ScoreBefore) ?? 0;
        CurrChallengeScore += bonus;
        MissionManager.Instance?.InvokeMissionOnce(MissionManager.MissionCase.FinishChallengeStage, CurrChallengeProgress);
        if (paid.IsFirstPass)
        {
            CloudLoginManager.Instance?.UploadUserData(static () => News.Tell(SavingNews.Done), static () => News.Tell(SavingNews.Failed));
        }

        return won with { Gold = paid.Gold, Bonus = bonus, BonusPercent = PetManager.Instance?.GetPetExtraStageScore(100) ?? 0 };
    }
}
