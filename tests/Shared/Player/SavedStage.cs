using Game.Config;

namespace Tests.Shared;

/// <summary>What the save has of a stage and of the way there, as a list that can be compared.</summary>
internal static class SavedStage
{
    private static readonly string[] Numbers =
    [
        "FinishedStageCount", "StageAvailableCount", "NeedMoveHeadToNextStage", "StageFTUEFinished", "ContinuousFailCount", "TotalFailedCount",
    ];

    /// <summary>"Key=value" for all that results write and that isn't 0; stars, score and counters are those of the stage.</summary>
    public static string[] Read(int stage)
    {
        StageStatistics record = StatisticsData.Parse(DB.GetString("GameStatistics")).Stages.ElementAtOrDefault(stage - 1) ?? new StageStatistics();
        (string Key, int Value)[] all =
        [
            .. Numbers.Select(key => (key, DB.GetInt(key))),
            ("Stars", DB.GetIntArray("StageStars").ElementAtOrDefault(stage - 1)),
            ("Score", DB.GetIntArray("StageScores").ElementAtOrDefault(stage - 1)),
            ("PassStageTime", DB.GetLong("PassStageTime") > 0 ? 1 : 0),
            .. typeof(StageStatistics).GetProperties().Where(count => count.Name.Contains("Count")).Select(count => (count.Name, (int)count.GetValue(record)!)),
        ];
        return [.. all.Where(entry => entry.Value != 0).Select(entry => $"{entry.Key}={entry.Value}")];
    }
}
