using System.Numerics;
using Engine.Scenes;
using Foundation;

namespace Engine.Motion;

/// <summary>Turns its object for ever, like the rays behind a prize.</summary>
public sealed class Spinner : Component
{
    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float Speed { get; set; } = 30;

    public override TickPhase Phase => TickPhase.Motion;

    protected override void OnTick()
    {
        float step = Speed * (float)Ticks.Seconds * (MathF.PI / 180);
        Node.Rotation = Quaternion.Normalize(Node.Rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, step));
    }
}
