namespace Game.Config;

/// <summary>Progress that wasn't played for: a reward code gives it, or a developer's tool.</summary>
public sealed partial class LocalUser
{
    private const int ScoreOfJumpedStage = 99999;

    /// <summary>So many stages are finished, at most all, and the next is open. Stars and scores stay.</summary>
    public void JumpBehind(int finished)
    {
        FinishedStageCount = Math.Min(finished, CapsConfig.TotalStageCount);
        StageAvailableCount = Math.Min(FinishedStageCount + 1, CapsConfig.TotalStageCount);
    }

    /// <summary>Each finished stage has so many stars and a high score; the others have no star.</summary>
    public void RateFinishedStages(int stars)
    {
        StageStars.Set([.. StageStars.Select((_, i) => i < FinishedStageCount ? stars : 0)]);
        StageScores.Set([.. StageScores.Select((score, i) => i < FinishedStageCount ? ScoreOfJumpedStage : score)]);
    }
}
