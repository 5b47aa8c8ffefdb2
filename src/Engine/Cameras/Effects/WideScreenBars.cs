using Engine.Drawing;

namespace Engine.Cameras.Effects;

/// <summary>Dark bars above and below, as in a film.</summary>
public sealed class WideScreenBars : ScreenEffect
{
    /// <summary>The size at which the bars lie just outside.</summary>
    public const float Open = 0.8f;

    private const float HeightPerSize = 0.5f;

    private BlendedFloat _size = new(0.55f);

    /// <summary>0.8 shows the whole picture; 0.1 less brings each bar in by a twentieth of the height.</summary>
    public float Size
    {
        get => _size.Value;
        set => Set(ref _size, value);
    }

    internal override void AddTo(ScreenEffects effects, float blend) =>
        effects.Bars = MathF.Max(effects.Bars, (Open - Drawn(_size, blend)) * HeightPerSize);
}
