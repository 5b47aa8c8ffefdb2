using Engine.Sound;

namespace Sound;

/// <summary>A finished sound: two sides of samples, from -1 to 1.</summary>
public sealed class Mix(float[] left, float[] right)
{
    /// <summary>What most machines play, so that nothing has to be converted while the game runs.</summary>
    public const int Rate = 48000;

    /// <summary>An effect ends where it is this faint.</summary>
    private const double End = 0.0003;

    /// <summary>What is bent at its peaks is softer than it was meant to be. So many steps make up for that.</summary>
    private const int Raises = 4;

    public float[] Left => left;

    public float[] Right => right;

    public double Seconds => left.Length / (double)Rate;

    public double Peak => Math.Max(left.Max(Math.Abs), right.Max(Math.Abs));

    public static Mix Render(Piece piece, Band band)
    {
        List<(Line Line, Mix Sound)> lines = [.. piece.Lines.AsParallel().AsOrdered().Select((line, index) => (line, Dry(line, index * 100_000, piece)))];
        int length = lines.Max(line => line.Sound.Left.Length);
        var room = new Room(band.Echo, band.Brightness);
        int echo = (int)(band.Echo * 1.5 * Rate);
        var mix = piece.LoopSeconds is null ? new Mix(new float[length + echo], new float[length + echo]) : new Mix(new float[length], new float[length]);
        // Music begins with the echo of its own end, so its end is played into the room first.
        for (int i = piece.LoopSeconds is null ? 0 : -echo; i < mix.Left.Length; i++)
        {
            int at = i < 0 ? i + length : i;
            double dryLeft = 0, dryRight = 0, wetLeft = 0, wetRight = 0;
            foreach ((Line line, Mix sound) in lines)
            {
                if (at < sound.Left.Length)
                {
                    dryLeft += sound.Left[at];
                    dryRight += sound.Right[at];
                    wetLeft += sound.Left[at] * line.Room;
                    wetRight += sound.Right[at] * line.Room;
                }
            }

            (double left, double right) = room.Step(wetLeft, wetRight);
            if (i >= 0)
            {
                mix.Left[i] = (float)(dryLeft + left);
                mix.Right[i] = (float)(dryRight + right);
            }
        }

        Mix finished = mix.MadeAsLoudAs(piece.Loudness, whole: piece.LoopSeconds is not null, (float)band.Ceiling);
        return piece.LoopSeconds is null ? finished.CutTail() : finished;
    }

    /// <summary>One line without the room. In music what rings beyond the end goes on at the beginning.</summary>
    private static Mix Dry(Line line, int seed, Piece piece)
    {
        List<(int Start, Note Note, Voice Voice)> notes = [.. line.Notes.Select(note => ((int)(note.Start * Rate), note, new Voice(line.Instrument, note)))];
        int length = piece.LoopSeconds is { } seconds
            ? (int)Math.Round(seconds * Rate)
            : notes.Select(note => note.Start + note.Voice.Length).DefaultIfEmpty().Max();
        var mix = new Mix(new float[length], new float[length]);
        double[] buffer = new double[notes.Select(note => note.Voice.Length).DefaultIfEmpty().Max()];
        foreach ((int start, Note note, Voice voice) in notes)
        {
            Span<double> samples = buffer.AsSpan(0, voice.Length);
            voice.Render(seed++, samples);
            // On wood and strings the low notes lie to the left.
            double angle = (Math.Clamp(line.Place + (note.Pitch - 72) / 60, -1, 1) + 1) * Math.PI / 4;
            double toLeft = Math.Cos(angle) * line.Volume;
            double toRight = Math.Sin(angle) * line.Volume;
            for (int i = 0, at = start % length; i < samples.Length; i++, at = at + 1 == length ? 0 : at + 1)
            {
                mix.Left[at] += (float)(samples[i] * toLeft);
                mix.Right[at] += (float)(samples[i] * toRight);
            }
        }

        return mix;
    }

    private Mix MadeAsLoudAs(double loudness, bool whole, float ceiling)
    {
        double factor = 1;
        Mix raised = this;
        for (int i = 0; i < Raises; i++)
        {
            factor *= Math.Pow(10, (loudness - Loudness.Of(raised, whole)) / 20);
            raised = new Mix(Raise(left), Raise(right));
        }

        return raised;

        float[] Raise(float[] side) => Array.ConvertAll(side, sample => SoftCeiling.Bend(sample * (float)factor, ceiling));
    }

    private Mix CutTail()
    {
        int end = left.Length;
        while (end > 0 && Math.Abs(left[end - 1]) < End && Math.Abs(right[end - 1]) < End)
        {
            end--;
        }

        return new Mix(left[..end], right[..end]);
    }
}
