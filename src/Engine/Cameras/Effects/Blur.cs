using Engine.Drawing;

namespace Engine.Cameras.Effects;

/// <summary>Makes everything soft, and can lay a colour over it, so that what lies in front stands out.</summary>
public sealed class Blur : ScreenEffect
{
    private const float UnitsPerPass = 1;
    private const float UnitsPerSpread = 18;

    /// <summary>1 to 3; each makes it a little softer.</summary>
    public int Iterations { get; set; } = 3;

    /// <summary>0 to 0.5: from hardly blurred to colours only.</summary>
    public float Spread { get; set; } = 0.5f;

    public Rgba Mask { get; set; } = Rgba.Clear;

    internal override void AddTo(ScreenEffects effects, float blend)
    {
        effects.Blur += (Iterations * UnitsPerPass) + (Spread * UnitsPerSpread);
        if (Mask.A > effects.Mask.A)
        {
            effects.Mask = Mask;
        }
    }
}
