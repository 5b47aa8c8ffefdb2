/*
 * Collects tempo, lines, parts and form in one pass, then Play turns them into a piece. Bars are
 * laid end to end in beats, and Seconds converts them only at the end, so the last tempo, swing
 * and beats hold for the whole piece wherever they stand. Names must be known before they are
 * used: a line before its bars, a part before the form or another part calls on it. The fields
 * gather and are not reset, so each piece needs a reader of its own.
 */
namespace Sound;

/// <summary>
/// Reads a piece of music: its lines, its parts with their bars below each other, and the order of the parts.
/// </summary>
public sealed class MusicReader(Band band)
{
    /// <summary>Nobody plays exactly on the beat or always equally hard: seconds, and a share.</summary>
    private const double Late = 0.008;
    private const double Uneven = 0.12;

    /// <summary>
    /// The fixed seed repeats the same unevenness for the same source. Another order of draws
    /// changes the notes.
    /// </summary>
    private readonly Random _hand = new(1);
    private readonly Notation _notation = new(band.Key);
    private readonly Dictionary<string, Line> _lines = [];
    private readonly Dictionary<string, MusicPart> _parts = [];
    private readonly List<MusicPart> _form = [];
    private double _tempo = 100;
    private double _swing = 0.5;
    private int _beats = 4;

    public Piece Read(string name, IEnumerable<SourceLine> lines)
    {
        MusicPart? part = null;
        foreach (SourceLine line in lines)
        {
            string Word(int index) => line.Word(index, "a value");
            switch (line.Words[0])
            {
                case "tempo":
                    _tempo = line.Value(Word(1));
                    break;
                case "beats":
                    _beats = (int)line.Value(Word(1));
                    break;
                case "swing":
                    _swing = line.Share(Word(1));
                    break;
                case "line":
                    _lines[Word(1)] = Line.Read(line, 2, band);
                    break;
                case "part":
                    part = new MusicPart(line.Words.Count > 3 ? Part(Word(3), line) : null);
                    _parts[Word(1)] = part;
                    break;
                case "form":
                    _form.AddRange(line.Words.Skip(1).Select(word => Part(word, line)));
                    break;
                case var row when row == MusicPart.Chords || _lines.ContainsKey(row):
                    (part ?? throw line.Fault("Bars belong to a part.")).Add(line);
                    break;
                default:
                    throw line.Fault($"No line is called {line.Words[0]}.");
            }
        }

        return Play(name);
    }

    private MusicPart Part(string name, SourceLine line) => _parts.GetValueOrDefault(name) ?? throw line.Fault($"No part above is called {name}.");

    private Piece Play(string name)
    {
        List<(double Start, Chord Chord)> chords = [.. Bar.Read(Bars(MusicPart.Chords)).Select(strike => (strike.Start, Chord.Parse(strike.Mark, strike.Line)))];
        foreach ((string row, Line line) in _lines)
        {
            foreach (Strike strike in Bar.Read(Bars(row)))
            {
                // The margin lets a strike find a chord that starts with it even if rounding put
                // it a hair earlier. Before the first chord, FindLast gives an empty pair and the
                // tonic steps in.
                Chord chord = chords.FindLast(chord => chord.Start <= strike.Start + 0.001).Chord ?? Chord.Tonic;
                double start = Seconds(strike.Start);
                // Taken between two swung times, because the same share of a beat differs in
                // length: at tempo 100 and swing 0.6 the first half lasts 0.36 seconds, the second
                // 0.24.
                double length = Seconds(strike.Start + strike.Length) - start;
                double strength = Notation.Strength(strike.Mark) * Weight(strike.Start);
                // Each pitch draws its own delay and strength, so the notes of one strike spread
                // over up to 8 ms.
                line.Notes.AddRange(_notation.Pitches(strike, line.Octave, chord).Select(pitch =>
                    new Note(start + Late * _hand.NextDouble(), length, pitch, strength * (1 - Uneven * _hand.NextDouble()))));
            }
        }

        return new Piece(name, [.. _lines.Values], band.MusicLoudness, Seconds(_form.Sum(part => part.Length) * _beats));
    }

    /// <summary>The bars of one line through the whole piece, in beats.</summary>
    private IEnumerable<Bar> Bars(string row)
    {
        double start = 0;
        foreach (MusicPart part in _form)
        {
            for (int i = 0; i < part.Length; i++, start += _beats)
            {
                // A bar that isn't written yields nothing, but start still moves on, so later bars
                // keep their place.
                if (part.Bar(row, i) is var (text, line))
                {
                    yield return new Bar(text, line, start, _beats);
                }
            }
        }
    }

    /// <summary>Swing makes the first half of each beat longer than the second.</summary>
    private double Seconds(double beat)
    {
        // A beat of 2.9999999 counts as 3. The rest then falls just below zero, which Max catches.
        double whole = Math.Floor(beat + 1e-6);
        double rest = Math.Max(0, beat - whole);
        // With a swing of 0.6, 0.25 becomes 0.3 and 0.75 becomes 0.8; 0.5 changes nothing.
        double swung = rest < 0.5 ? rest * 2 * _swing : _swing + (rest - 0.5) * 2 * (1 - _swing);
        return (whole + swung) * 60 / _tempo;
    }

    /// <summary>A player leans on the first beat of a bar and passes lightly over what lies between the beats.</summary>
    private double Weight(double beat) => (beat % _beats, beat % 1) switch
    {
        ( < 0.01, _) => 1.1,
        (_, < 0.01) => 1,
        _ => 0.85,
    };
}
