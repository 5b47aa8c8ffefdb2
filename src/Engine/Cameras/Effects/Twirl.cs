using System.Numerics;
using Engine.Drawing;

namespace Engine.Cameras.Effects;

/// <summary>Turns a round part of the picture about its middle, most in the middle and not at all at its rim.</summary>
public sealed class Twirl : ScreenEffect
{
    private BlendedFloat _radius = new(0.1f);
    private BlendedFloat _angle = new(180);

    /// <summary>In parts of 640 units, the width of a narrow screen.</summary>
    public float Radius
    {
        get => _radius.Value;
        set => Set(ref _radius, value);
    }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => _angle.Value;
        set => Set(ref _angle, value);
    }

    /// <summary>From 0, 0 at the left bottom corner of the screen to 1, 1 at the right top corner.</summary>
    public Vector2 Center { get; set; } = new(0.5f, 0.5f);

    internal override void AddTo(ScreenEffects effects, float blend) =>
        effects.AddTwirl(new Vector4(Center, Drawn(_radius, blend), Drawn(_angle, blend) * MathF.PI / 180));
}
