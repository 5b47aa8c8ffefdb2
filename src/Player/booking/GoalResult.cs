using Game.Board;
using Game.BoardView;

namespace Game.Booking;

/// <summary>How far a try has come with one of its goals.</summary>
public readonly record struct GoalResult(string Icon, int Collected, int Target)
{
    public bool IsMet => Collected >= Target;

    /// <summary>Without the slots that the stage leaves empty.</summary>
    public static GoalResult[] AllOf(GameArea area) =>
    [
        .. area.Stage.CollectColors
            .Select((kind, slot) => new GoalResult(
                BoardNames.PictureOfGoal(kind, area.Stage), area.PlayingStageData.CollectCount[slot], area.Stage.CollectCount[slot]))
            .Where(goal => goal.Target > 0),
    ];
}
