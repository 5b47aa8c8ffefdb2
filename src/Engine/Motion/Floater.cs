using System.Numerics;
using Engine.Scenes;

namespace Engine.Motion;

/// <summary>
/// Lets its object hover around the place where others put it. Only its own part of the place is taken
/// back and added anew, so the object can be moved at the same time.
/// </summary>
public sealed class Floater : Component
{
    private Vector2 _offset;
    private double _phase = -1;

    /// <summary>How far it drifts from the middle.</summary>
    public Vector2 Reach { get; set; } = new(0, 6);

    /// <summary>Seconds for one round.</summary>
    public float Period { get; set; } = 3;

    /// <summary>Where in the round it begins, 0 to 1; below 0 chance decides, so that a group doesn't move as one.</summary>
    public float Start { get; set; } = -1;

    public override TickPhase Phase => TickPhase.Motion;

    protected override void OnStart() =>
        _phase = Start >= 0 ? Start : Scene.Services.LooksRandom.Next(0f, 1f);

    protected override void OnTick()
    {
        double angle = Math.Tau * (_phase + (Scene.Clock.TickTime / Period));
        var offset = new Vector2((float)Math.Cos(angle), (float)Math.Sin(angle)) * Reach;
        Node.Position += new Vector3(offset - _offset, 0);
        _offset = offset;
    }
}
