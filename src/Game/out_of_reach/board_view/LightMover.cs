using System.Numerics;
using Engine.Scenes;
using Foundation;

namespace Game.OutOfReach;

/// <summary>Lets its object drift through the world for ever, however its parents are turned or scaled.</summary>
public sealed class LightMover : Component
{
    /// <summary>Units of the world a second.</summary>
    public Vector3 WindDirction { get; set; } = new(10);

    public override TickPhase Phase => TickPhase.Motion;

    protected override void OnTick() => Node.WorldPosition += WindDirction * (float)Ticks.Seconds;
}
