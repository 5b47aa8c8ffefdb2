using System.Numerics;
using Engine.Drawing;

namespace Engine.Cameras.Effects;

/// <summary>Smears the picture away from a point, as if one rushed towards it.</summary>
public sealed class RadialBlur : ScreenEffect
{
    private BlendedFloat _intensity = new(0.1f);

    /// <summary>How far each point is smeared, in parts of its distance.</summary>
    public float Intensity
    {
        get => _intensity.Value;
        set => Set(ref _intensity, value);
    }

    /// <summary>0.5, 0.5 is the middle of the screen; both are counted in widths, x to the right and y up.</summary>
    public Vector2 Center { get; set; } = new(0.5f, 0.5f);

    internal override void AddTo(ScreenEffects effects, float blend)
    {
        float intensity = Drawn(_intensity, blend);
        if (MathF.Abs(intensity) > MathF.Abs(effects.Rush.Z))
        {
            effects.Rush = new Vector3(Center, intensity);
        }
    }
}
