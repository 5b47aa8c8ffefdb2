namespace Sound;

/// <summary>What one instrument plays in a piece, and where it sits in the room.</summary>
public sealed class Line
{
    private Line(Instrument instrument) => Instrument = instrument;

    public Instrument Instrument { get; }

    /// <summary>The octave in which the 1 lies.</summary>
    public int Octave { get; private set; } = 4;

    public double Volume { get; private set; } = 1;

    /// <summary>-1 is the far left, 1 the far right.</summary>
    public double Place { get; private set; }

    /// <summary>How much of it is heard by way of the walls.</summary>
    public double Room { get; private set; } = 0.2;

    public List<Note> Notes { get; } = [];

    /// <summary>Reads "Marimba octave 5 volume -3dB place 20% room 30%", beginning at a word of the line.</summary>
    public static Line Read(SourceLine source, int word, Band band)
    {
        string instrument = source.Word(word, "its instrument");
        var line = new Line(band.Instrument(instrument, source));
        for (int i = word + 1; i < source.Words.Count && source.Words[i] != "|"; i += 2)
        {
            string value = source.Word(i + 1, $"a value for {source.Words[i]}");
            switch (source.Words[i])
            {
                case "octave":
                    line.Octave = (int)source.Value(value);
                    break;
                case "volume":
                    line.Volume = source.Factor(value);
                    break;
                case "place":
                    line.Place = source.Share(value);
                    break;
                case "room":
                    line.Room = source.Share(value);
                    break;
                default:
                    throw source.Fault($"\"{source.Words[i]}\" is nothing that a line has: octave, volume, place, room.");
            }
        }

        return line;
    }
}
