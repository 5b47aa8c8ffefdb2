namespace Engine.Sound;

/// <summary>
/// Bends what would go through the roof and leaves all else as it is. Several great sounds may fall together, and
/// none of them clips.
/// </summary>
public static class SoftCeiling
{
    /// <summary>The share of the room below a ceiling that nothing touches.</summary>
    private const float Free = 0.7f;

    /// <summary>Just below the loudest that a loudspeaker takes, since a wave rises a little between two samples.</summary>
    private const float Roof = 0.95f;

    public static void Bend(Span<float> samples)
    {
        foreach (ref float sample in samples)
        {
            sample = Bend(sample, Roof);
        }
    }

    public static float Bend(float sample, float ceiling)
    {
        float free = ceiling * Free;
        float over = Math.Abs(sample) - free;
        float rest = ceiling - free;
        return over <= 0 ? sample : MathF.CopySign(free + (rest * MathF.Tanh(over / rest)), sample);
    }
}
