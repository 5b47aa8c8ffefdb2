using Game.App;
using Game.Config;
using Game.Events;
using Game.Map;

namespace Game.Booking;

/// <summary>What a player keeps of a stage: how far they have come, its stars and its best score.</summary>
internal static class StageProgress
{
    /// <summary>Ticks of the win that last opened a stage.</summary>
    public static readonly Saved<long> LastOpening = new("PassStageTime", 0);

    private static LocalUser User => LocalUser.Current;

    public static void Advance(StageOutcome won)
    {
        if (won.IsFirstWin)
        {
            User.FinishedStageCount = won.Stage;
        }

        if (won is { IsFirstWin: true, IsLast: true })
        {
            Journey.Announce(MapNews.Summit);
        }

        if (won.OpensNext)
        {
            User.StageAvailableCount = won.Stage + 1;
            User.NeedMoveHeadToNextStage = 1;
            LastOpening.Value = SteadyClock.UtcNow.Ticks;
        }
        else if (won.Stage < CapsConfig.TotalStageCount)
        {
            User.NeedMoveHeadToGate = true;
        }
    }

    /// <summary>The stage that has just opened may begin an area, whose story is then due.</summary>
    public static void AnnounceArea(StageOutcome won)
    {
        if (GameEnviroment.Instance.BirdFlyAnimation && MapAreas.OpensWithStory(won.Stage + 1))
        {
            GlobalVars.NeedPlayArearTip = 1;
        }
    }

    public static void KeepStars(StageOutcome won)
    {
        User.StageStars[won.Stage - 1] = won.Stars;
    }

    public static void KeepScore(StageOutcome won)
    {
        User.StageScores[won.Stage - 1] = won.Score;
    }

    /// <summary>A lesson is given once, however its stage ends.</summary>
    public static void FinishLesson(StageOutcome outcome)
    {
        if (User.StageFTUEFinished < outcome.Stage)
        {
            User.StageFTUEFinished = outcome.Stage;
        }
    }

    public static void AdvanceFestival(StageOutcome won)
    {
        if (FestivalManager.Instance is not { CurrentActivity: { } activity } festival)
        {
            return;
        }

        if (activity.FinishedStageId < activity.currentStageId)
        {
            activity.FinishedStageId++;
            festival.isLevelUp = true;
        }

        int index = activity.currentStageId - 1;
        if (won.Stars > activity.GetStageStars(index))
        {
            activity.SetStageStars(index, won.Stars);
        }
    }
}
