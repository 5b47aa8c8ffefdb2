namespace Sound;

/// <summary>Turns one note of an instrument into samples.</summary>
public sealed class Voice
{
    /// <summary>Samples between two looks at what moves slowly: pitch and muffle.</summary>
    private const int Block = 32;

    private const double MiddleC = 261.63;

    /// <summary>What is this much fainter than the strike is silence.</summary>
    private const double Silence = 0.0001;

    /// <summary>The factor by which something has faded after its ring: 60 dB.</summary>
    private static readonly double Faded = Math.Log(0.001);

    private readonly Instrument _instrument;
    private readonly Note _note;
    private readonly double _ringFactor;

    public Voice(Instrument instrument, Note note)
    {
        _instrument = instrument;
        _note = note;
        _ringFactor = Math.Pow(MiddleC / _note.Frequency, 0.6);
        double longest = _instrument.Partials.Select(partial => partial.Ring * _ringFactor)
            .Concat(_instrument.Noises.Select(noise => noise.Ring)).DefaultIfEmpty().Max();
        double seconds = _instrument.Attack + longest * Math.Log(Silence) / Faded;
        if (_instrument.Release is { } release)
        {
            seconds = Math.Min(seconds, Math.Max(_note.Length, _instrument.Attack) + release);
        }

        Length = (int)(seconds * Mix.Rate) + 1;
    }

    /// <summary>Samples until it is silent.</summary>
    public int Length { get; }

    /// <summary>Fills as many samples as the voice is long.</summary>
    public void Render(int seed, Span<double> samples)
    {
        samples.Clear();
        foreach (Partial partial in _instrument.Partials)
        {
            Add(partial, samples);
        }

        var random = new Random(seed);
        foreach (Noise noise in _instrument.Noises)
        {
            Add(noise, samples, random);
        }

        Muffle(samples);
        Shape(samples);
    }

    /// <summary>A pure tone is a point that runs round a circle and sinks to its centre.</summary>
    private void Add(Partial partial, Span<double> samples)
    {
        double frequency = _note.Frequency * partial.Ratio;
        double level = partial.Level * Brightness(partial.Ratio);
        double fade = Math.Exp(Faded / (partial.Ring * _ringFactor * Mix.Rate));
        double x = level;
        double y = 0;
        for (int start = 0; start < samples.Length && x * x + y * y > Silence * Silence * level * level; start += Block)
        {
            double now = frequency * Math.Pow(2, HalfStepsAway(start / (double)Mix.Rate) / 12);
            if (now > Mix.Rate * 0.45)
            {
                return;
            }

            (double sin, double cos) = Math.SinCos(2 * Math.PI * now / Mix.Rate);
            sin *= fade;
            cos *= fade;
            int end = Math.Min(start + Block, samples.Length);
            for (int i = start; i < end; i++)
            {
                samples[i] += y;
                (x, y) = (x * cos - y * sin, x * sin + y * cos);
            }
        }
    }

    private void Add(Noise noise, Span<double> samples, Random random)
    {
        var above = new Filter(noise.From);
        var below = new Filter(noise.To);
        // A narrow band lets less through; this makes it as loud as a wide one.
        double level = noise.Level * Math.Sqrt(Mix.Rate / 2 / (noise.To - noise.From));
        double fade = Math.Exp(Faded / (noise.Ring * Mix.Rate));
        for (int i = 0; i < samples.Length && level > Silence * noise.Level; i++, level *= fade)
        {
            samples[i] += below.Low(above.High(random.NextDouble() * 2 - 1)) * level;
        }
    }

    /// <summary>A soft strike leaves out the high partials.</summary>
    private double Brightness(double ratio) => Math.Pow(_note.Strength, 0.5 * Math.Log2(Math.Max(1, ratio)));

    private double HalfStepsAway(double time)
    {
        (double halfSteps, double seconds) = _instrument.Slide;
        return time >= seconds ? 0 : halfSteps * Math.Pow(1 - time / seconds, 2);
    }

    private void Muffle(Span<double> samples)
    {
        if (_instrument.Muffle is not var (from, to, seconds))
        {
            return;
        }

        var filter = new Filter(from);
        for (int i = 0; i < samples.Length; i++)
        {
            if (i % Block == 0)
            {
                filter.Tune(to * Math.Pow(from / to, Math.Exp(-i / (seconds * Mix.Rate))));
            }

            samples[i] = filter.Low(samples[i]);
        }
    }

    private void Shape(Span<double> samples)
    {
        double attack = _instrument.Attack * Mix.Rate;
        double letGo = _instrument.Release is null ? double.MaxValue : Math.Max(_note.Length, _instrument.Attack) * Mix.Rate;
        double release = (_instrument.Release ?? 1) * Mix.Rate;
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] *= _note.Strength * Ease(i / attack) * Ease(1 - (i - letGo) / release);
        }
    }

    /// <summary>From 0 to 1 without a corner, since corners click.</summary>
    private static double Ease(double at) => at >= 1 ? 1 : at <= 0 ? 0 : at * at * (3 - 2 * at);
}
