/*
 * Runs samples one at a time through two stored values that Low and High both advance by way of
 * Step, so each sample should go through just one of them.
 */
namespace Sound;

/// <summary>Lets low or high pitches pass, two poles steep. Its edge may move while it runs.</summary>
public struct Filter
{
    private double _a1, _a2, _a3, _k;
    private double _s1, _s2;

    public Filter(double frequency) => Tune(frequency);

    /// <summary>
    /// Leaves _s1 and _s2 as they are, so a moving edge doesn't restart the sound.
    /// </summary>
    public void Tune(double frequency)
    {
        // Held at 0.45 of the rate, 21600 Hz, since the tangent runs off to infinity at half of
        // it.
        double g = Math.Tan(Math.PI * Math.Min(frequency, Mix.Rate * 0.45) / Mix.Rate);
        _k = Math.Sqrt(2);
        _a1 = 1 / (1 + g * (g + _k));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    public double Low(double input)
    {
        Step(input, out _, out double low);
        return low;
    }

    public double High(double input)
    {
        Step(input, out double band, out double low);
        return input - _k * band - low;
    }

    private void Step(double input, out double band, out double low)
    {
        double v3 = input - _s2;
        band = _a1 * _s1 + _a2 * v3;
        low = _s2 + _a2 * _s1 + _a3 * v3;
        _s1 = 2 * band - _s1;
        _s2 = 2 * low - _s2;
    }
}
