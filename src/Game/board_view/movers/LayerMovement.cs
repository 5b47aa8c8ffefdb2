using Engine.Scenes;
using Foundation;
using Game.App;

namespace Game.BoardView;

/// <summary>A layer of scenery that passes by and comes in again on the right. Far ones are slower, which gives depth.</summary>
public sealed class LayerMovement : Component
{
    /// <summary>Its own part of the scene's speed; below 0 goes to the left.</summary>
    public float speed { get; set; }

    /// <summary>Units a second. Whoever shows the scene sets it, the same for all its layers.</summary>
    public float SceneMoveSpeed { get; set; }

    public float StartX { get; set; } = 510;

    public float EndX { get; set; } = -510;

    public override TickPhase Phase => TickPhase.Motion;

    protected override void OnTick()
    {
        float x = Node.Position.X + (speed * SceneMoveSpeed * (float)Ticks.Seconds);
        Node.LocalPositionX(x < EndX ? StartX - (EndX - x) : x);
        if (x < EndX)
        {
            Node.Jump();
        }
    }
}
