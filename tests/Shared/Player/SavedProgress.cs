using Game.Config;

namespace Tests.Shared;

/// <summary>Gives the open save a player who is on their way.</summary>
internal static class SavedProgress
{
    /// <param name="won">So many stages, with 2 stars and 5000 points each.</param>
    public static void Write(int won)
    {
        DB.SetInt("StageAvailableCount", won + 1);
        DB.SetInt("FinishedStageCount", won);
        DB.SetIntArray("StageStars", [.. Enumerable.Repeat(2, won)]);
        DB.SetIntArray("StageScores", [.. Enumerable.Repeat(5000, won)]);
    }
}
