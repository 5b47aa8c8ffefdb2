using System.Numerics;
using Engine.Scenes;

namespace Game.BoardView;

/// <summary>The forces on a thing that is tossed up and then pulled to a point. Such a flight takes its own time.</summary>
public sealed record FlyAttractor
{
    /// <summary>The strength of the pull.</summary>
    public float attractorAcc { get; init; }

    /// <summary>The point that pulls. A flight has arrived when it passes that height.</summary>
    public Vector2 attractor { get; init; }

    /// <summary>An object that pulls in place of the point. The flight lands right on it, from whichever side.</summary>
    public Node? toTrans { get; init; }

    /// <summary>Seconds of the toss, before the pull begins.</summary>
    public float startAttractWaitTime { get; init; }

    /// <summary>Draws it down during the toss.</summary>
    public float gravity { get; init; }

    public Vector2 startSpeed { get; init; }
}
