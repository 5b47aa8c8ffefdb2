namespace Sound;

/// <summary>
/// How loud a sound seems to the ear, in dB, as broadcasters measure it (ITU-R BS.1770): low pitches count
/// less, high ones more.
/// </summary>
public static class Loudness
{
    /// <summary>The time over which the ear sums up a short sound.</summary>
    private const double Moment = 0.2;

    /// <summary>Of a long recording, pieces of this length count, unless they are as good as silent or much softer than the rest.</summary>
    private const double Block = 0.4;
    private const double Silent = -70;
    private const double MuchSofter = 10;

    /// <summary>Of music the whole, of an effect its loudest moment.</summary>
    /// <param name="lowest">The pitch below which the loudspeaker gives nothing back.</param>
    public static double Of(Mix mix, bool whole, double lowest = 0)
    {
        double[] power = PowerOf(mix, lowest);
        return ToDecibels(whole ? power.Average() : LoudestMoment(power));
    }

    /// <summary>Of all that a player hears in a while, pauses left out.</summary>
    public static double OfRecording(Mix mix, double lowest = 0)
    {
        double[] blocks = [.. PowerOf(mix, lowest).Chunk((int)(Block * Mix.Rate)).Select(Enumerable.Average).Where(power => ToDecibels(power) > Silent)];
        double all = blocks.DefaultIfEmpty().Average();
        return ToDecibels(blocks.Where(power => ToDecibels(power) > ToDecibels(all) - MuchSofter).DefaultIfEmpty().Average());
    }

    private static double ToDecibels(double power) => -0.691 + (10 * Math.Log10(power));

    private static double[] PowerOf(Mix mix, double lowest)
    {
        double[] power = new double[mix.Left.Length];
        AddPower(mix.Left, power, lowest);
        AddPower(mix.Right, power, lowest);
        return power;
    }

    private static double LoudestMoment(double[] power)
    {
        int span = (int)(Moment * Mix.Rate);
        double sum = 0;
        double loudest = 0;
        for (int i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i >= span ? power[i - span] : 0);
            loudest = Math.Max(loudest, sum);
        }

        return loudest / span;
    }

    private static void AddPower(float[] samples, double[] power, double lowest)
    {
        var head = new Biquad(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        var ear = new Biquad(1, -2, 1, -1.99004745483398, 0.99007225036621);
        var first = new Filter(lowest);
        var second = new Filter(lowest);
        for (int i = 0; i < samples.Length; i++)
        {
            double given = lowest > 0 ? second.High(first.High(samples[i])) : samples[i];
            double heard = ear.Step(head.Step(given));
            power[i] += heard * heard;
        }
    }

    private struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        private double _s1, _s2;

        public double Step(double input)
        {
            double output = b0 * input + _s1;
            _s1 = b1 * input - a1 * output + _s2;
            _s2 = b2 * input - a2 * output;
            return output;
        }
    }
}
