using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Foundation;

namespace Engine.Cameras.Effects;

/// <summary>An earthquake.</summary>
public sealed class Shake : ScreenEffect
{
    private BlendedFloat _time;

    public override TickPhase Phase => TickPhase.Motion;

    /// <summary>How far it goes sideways, in parts of 640 units, the width of a narrow screen.</summary>
    public float X { get; set; } = 0.1f;

    public float Y { get; set; } = 0.1f;

    /// <summary>Jolts a second.</summary>
    public float Speed { get; set; } = 15;

    internal override void AddTo(ScreenEffects effects, float blend)
    {
        // Two waves that never meet at the same point look like chance, and are the same in every run.
        float t = Drawn(_time, blend) * MathF.PI;
        effects.Shift += new Vector2(
            X * ((0.6f * MathF.Sin(t)) + (0.4f * MathF.Sin(t * 1.73f))),
            Y * ((0.6f * MathF.Sin((t * 1.27f) + 1)) + (0.4f * MathF.Cos(t * 2.11f)))) / 2;
    }

    protected override void OnTick() => Set(ref _time, _time.Value + (Speed * (float)Ticks.Seconds));
}
