using System.Numerics;
using Engine.Drawing;

namespace Engine.Cameras.Effects;

/// <summary>A ring that runs outwards and bends what it passes.</summary>
public sealed class ShockWave : ScreenEffect
{
    private const float WidthsPerSecond = 1.3f;
    private const float Push = 0.05f;
    private const float Duration = 0.7f;

    private BlendedFloat _time;

    /// <summary>Seconds since the bang; after 0.7 nothing is left of it.</summary>
    public float Time
    {
        get => _time.Value;
        set => Set(ref _time, value);
    }

    /// <summary>0.5, 0.5 is the middle of the screen; both are counted in widths, x to the right and y up.</summary>
    public Vector2 Center { get; set; } = new(0.5f, 0.5f);

    internal override void AddTo(ScreenEffects effects, float blend)
    {
        float time = Drawn(_time, blend);
        float left = MathF.Max(0, 1 - (time / Duration));
        effects.AddWave(new Vector4(Center, time * WidthsPerSecond, Push * left * left));
    }
}
