namespace Sound;

/// <summary>
/// How loud a sound seems to the ear, in dB, as broadcasters measure it (ITU-R BS.1770): low pitches count
/// less, high ones more.
/// </summary>
public static class Loudness
{
    /// <summary>The time over which the ear sums up a short sound.</summary>
    private const double Moment = 0.2;

    /// <summary>Of music the whole, of an effect its loudest moment.</summary>
    public static double Of(Mix mix, bool whole)
    {
        double[] power = new double[mix.Left.Length];
        AddPower(mix.Left, power);
        AddPower(mix.Right, power);
        double loudest = whole ? power.Average() : LoudestMoment(power);
        return -0.691 + 10 * Math.Log10(loudest);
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

    private static void AddPower(float[] samples, double[] power)
    {
        var head = new Biquad(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        var ear = new Biquad(1, -2, 1, -1.99004745483398, 0.99007225036621);
        for (int i = 0; i < samples.Length; i++)
        {
            double heard = ear.Step(head.Step(samples[i]));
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
