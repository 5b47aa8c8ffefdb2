using Game.Board;
using Game.BoardView;

namespace Game.IngameUi;

/// <summary>A goal of a stage as bars and banners show it. A slot without a goal has a count of 0.</summary>
public readonly record struct Goal(string Picture, int Count)
{
    /// <summary>One for each slot.</summary>
    public static Goal[] AllOf(ReadOnlyStage? stage) => stage is null
        ? new Goal[StageData.GoalSlots]
        : [.. stage.CollectColors.Zip(stage.CollectCount, (kind, count) => new Goal(BoardNames.PictureOfGoal(kind, stage), count))];
}
