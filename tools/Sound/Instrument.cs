namespace Sound;

/// <summary>
/// Everything that can be heard is a strike that rings: partials, noise, and what shapes them. Which of
/// these an instrument has, and how much of each, makes it wood, glass, a string or a drum.
/// </summary>
public sealed class Instrument
{
    public List<Partial> Partials { get; } = [];

    public List<Noise> Noises { get; } = [];

    /// <summary>Seconds until the strike is at its loudest.</summary>
    public double Attack { get; private set; } = 0.001;

    /// <summary>Seconds in which a note dies when it is let go. None: it rings on.</summary>
    public double? Release { get; private set; }

    /// <summary>Half steps from which the pitch slides into the note, and the seconds that it takes.</summary>
    public (double HalfSteps, double Seconds) Slide { get; private set; }

    /// <summary>The pitch above which the sound is muffled: it moves from the first to the second in these seconds.</summary>
    public (double From, double To, double Seconds)? Muffle { get; private set; }

    public void Read(SourceLine line)
    {
        string Word(int index) => line.Word(index, "a value");
        switch (line.Words[0])
        {
            case "partial":
                Partials.Add(new Partial(line.Value(Word(1)), line.Factor(Word(2)), line.Seconds(Word(3))));
                break;
            case "noise":
                Noises.Add(new Noise(line.Factor(Word(1)), line.Seconds(Word(2)), line.Value(Word(3), "Hz"), line.Value(Word(4), "Hz")));
                break;
            case "attack":
                Attack = line.Seconds(Word(1));
                break;
            case "release":
                Release = line.Seconds(Word(1));
                break;
            case "slide":
                Slide = (line.Value(Word(1)), line.Seconds(Word(2)));
                break;
            case "muffle":
                Muffle = (line.Value(Word(1), "Hz"), line.Value(Word(2), "Hz"), line.Seconds(Word(3)));
                break;
            default:
                throw line.Fault($"\"{line.Words[0]}\" is nothing that an instrument has.");
        }
    }
}
