/*
 * Turns the lines of an effects source into pieces, one for each name behind the word "sound".
 * Lines are first gathered into groups, each opened by a "sound" line. Then the whole group is
 * read anew for each of its names, with the place of the name as its number of rungs, so step,
 * loudness and notes never carry over from one name to the next.
 */
namespace Sound;

/// <summary>Reads a file that holds many short sounds.</summary>
public sealed class EffectsReader(Band band)
{
    /// <summary>
    /// Band.Key throws without a key, so the band must have read one before this reader is made.
    /// </summary>
    private readonly Notation _notation = new(band.Key);

    public List<Piece> Read(IEnumerable<SourceLine> lines)
    {
        var sounds = new List<List<SourceLine>>();
        foreach (SourceLine line in lines)
        {
            if (line.Words[0] == "sound")
            {
                sounds.Add([]);
            }
            else if (sounds.Count == 0)
            {
                throw line.Fault("This belongs below a sound.");
            }

            // The "sound" line goes in first: sound[0] holds the names, the rest is what they
            // play.
            sounds[^1].Add(line);
        }

        var recipes = new Dictionary<string, int>();
        return [.. sounds.SelectMany(sound => sound[0].Words.Skip(1).Select((name, rungs) => Read(NameOf(name), rungs, sound.Skip(1))))];

        // What is written again is another recipe of the same sound. The game lets them take turns.
        string NameOf(string name)
        {
            int recipe = recipes.GetValueOrDefault(name) + 1;
            recipes[name] = recipe;
            // The first "hit" stays "hit", the second becomes "hit-2".
            return recipe == 1 ? name : $"{name}-{recipe}";
        }
    }

    /// <summary>Of several names, each is the same sound one rung higher, and louder if it grows.</summary>
    private Piece Read(string name, int rungs, IEnumerable<SourceLine> lines)
    {
        double step = 0.1;
        double loudness = band.EffectLoudness;
        var played = new List<Line>();
        foreach (SourceLine source in lines)
        {
            switch (source.Words[0])
            {
                case "step":
                    // Holds only for the lines below it, whereas "louder" and "growing" count for
                    // the whole piece wherever they stand.
                    step = source.Seconds(source.Word(1, "its time"));
                    break;
                case "louder":
                    loudness += source.Value(source.Word(1, "by how much"), "dB");
                    break;
                case "growing":
                    // With 2 dB the first name gains nothing, the third 4 dB.
                    loudness += rungs * source.Value(source.Word(1, "by how much"), "dB");
                    break;
                default:
                    played.Add(ReadLine(source, step, rungs));
                    break;
            }
        }

        return new Piece(name, played, loudness);
    }

    private Line ReadLine(SourceLine source, double step, int rungs)
    {
        var line = Line.Read(source, 0, band);
        int notes = source.Text.IndexOf('|');
        if (notes < 0)
        {
            throw source.Fault("A | stands between an instrument and its notes.");
        }

        string text = source.Text[(notes + 1)..];
        // Each mark outside brackets lasts one step: "1 [3 5] ." at 0.1 gives 0.3 seconds, of
        // which 3 and 5 get 0.05 each.
        foreach (Strike strike in Bar.Read([new Bar(text, source, 0, Bar.Count(text) * step)]))
        {
            line.Notes.AddRange(_notation.Pitches(strike, line.Octave, Chord.Tonic, rungs)
                .Select(pitch => new Note(strike.Start, strike.Length, pitch, Notation.Strength(strike.Mark))));
        }

        return line;
    }
}
