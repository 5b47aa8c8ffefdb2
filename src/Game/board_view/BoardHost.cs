using Engine.Scenes;

namespace Game.BoardView;

/// <summary>What a live board is told of the screen around it. Nothing flies to a place that isn't there.</summary>
public sealed record BoardHost
{
    /// <summary>The icon of a goal, by its slot.</summary>
    public Func<int, Node?>? GoalPlace { get; init; }

    /// <summary>The counter of the steps, from which their rewards start.</summary>
    public Node? StepsPlace { get; init; }

    /// <summary>The button of an item, by its id.</summary>
    public Func<int, Node?>? ItemPlace { get; init; }

    /// <summary>What draws in the pieces that the colour item takes. Without it they fly to the middle of the board.</summary>
    public Func<Node?>? ColorItemPlace { get; init; }

    /// <summary>Something has arrived at the goal of this slot.</summary>
    public Action<int>? GoalLanded { get; init; }

    /// <summary>The item of this id has arrived at its button.</summary>
    public Action<int>? ItemLanded { get; init; }

    public Action? StepRewardLanded { get; init; }

    /// <summary>The board may shake and bend the whole picture, if the player likes that.</summary>
    public bool CameraEffects { get; init; }

    public bool Sounds { get; init; }

    /// <summary>Asked when the view fails in a frame: who deals with that now. With nobody, the fault goes on to the scene.</summary>
    public Func<Action<Exception>?>? Recovery { get; init; }
}
