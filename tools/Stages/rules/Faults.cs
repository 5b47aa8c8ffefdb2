using Game.Board;

namespace Tools.Stages;

/// <summary>All that makes a stage unplayable or unfair, one sentence for each.</summary>
internal static class Faults
{
    /// <summary>Games are only played once the board itself is sound: on others they might never come to rest.</summary>
    public static IReadOnlyList<string> Of(StageData stage, BoardSettings settings) =>
        StageCheck.Check(stage, settings) is { Count: > 0 } faults ? faults : [.. Collapse.Check(stage, settings)];
}
