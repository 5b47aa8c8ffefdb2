using System.Numerics;
using Engine.Drawing;

namespace Engine.Motion;

internal struct Particle
{
    public Vector2 Place;

    /// <summary>The place at the last tick.</summary>
    public Vector2 Before;

    public Vector2 Velocity;

    public float Age;

    public float Life;

    /// <summary>Radians.</summary>
    public float Angle;

    /// <summary>Radians a second.</summary>
    public float Spin;

    /// <summary>Radians a second.</summary>
    public float Flip;

    public float Size;

    public Rgba Color;
}
