namespace Game.Config;

/// <summary>Progress that wasn't played for: a reward code gives it, or a developer's tool.</summary>
public sealed partial class LocalUser
{
    private const int ScoreOfJumpedStage = 99999;

    /// <summary>So many stages are finished, at most all, and the next is open. Stars and scores stay.</summary>
    public void JumpBehind(int finished)
    {
        DB.SetInt("FinishedStageCount", FinishedStageCount = Math.Min(finished, CapsConfig.TotalStageCount));
        DB.SetInt("StageAvailableCount", StageAvailableCount = Math.Min(FinishedStageCount + 1, CapsConfig.TotalStageCount));
    }

    /// <summary>Each finished stage has so many stars and a high score; the others have no star.</summary>
    public void RateFinishedStages(int stars)
    {
        Array.Clear(StageStars);
        Array.Fill(StageStars, stars, 0, FinishedStageCount);
        Array.Fill(StageScores, ScoreOfJumpedStage, 0, FinishedStageCount);
        SumStars();
        DB.SetIntArray("StageStars", StageStars);
        DB.SetIntArray("StageScores", StageScores);
    }
}
