using Engine.Scenes;

namespace Game.OutOfReach;

/// <summary>Keeps its object upright while the one above it turns.</summary>
public sealed class AutoHeadUp : Component
{
    /// <summary>After everything that turns things.</summary>
    public override TickPhase Phase => TickPhase.Layout;

    protected override void OnTick() => Node.Angle = -Node.Parent!.Angle;
}
