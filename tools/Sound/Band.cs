namespace Sound;

/// <summary>What all sounds share: the key, the room, how loud they are, and the instruments.</summary>
public sealed class Band
{
    private readonly Dictionary<string, Instrument> _instruments = [];
    private Key? _key;

    public Key Key => _key ?? throw new InvalidOperationException("The band has no key.");

    /// <summary>Seconds until the room is silent.</summary>
    public double Echo { get; private set; } = 1.2;

    /// <summary>The pitch above which the walls swallow sound.</summary>
    public double Brightness { get; private set; } = 5000;

    /// <summary>The loudness of a piece of music, in dB below the loudest possible.</summary>
    public double MusicLoudness { get; private set; } = -23;

    /// <summary>No strike rises above this, so that a short knock leaves room for what is heard with it.</summary>
    public double Ceiling { get; private set; } = 1;

    /// <summary>The loudness of an effect that asks for no other.</summary>
    public double EffectLoudness { get; private set; } = -18;

    public static Band Read(IEnumerable<SourceLine> lines)
    {
        var band = new Band();
        Instrument? instrument = null;
        foreach (SourceLine line in lines)
        {
            switch (line.Words[0])
            {
                case "key":
                    band._key = Key.Read(line);
                    break;
                case "room":
                    band.Echo = line.Seconds(line.Word(1, "its echo"));
                    band.Brightness = line.Value(line.Word(2, "its brightness"), "Hz");
                    break;
                case "loudness":
                    band.MusicLoudness = line.Value(line.Word(1, "that of music"), "dB");
                    band.EffectLoudness = line.Value(line.Word(2, "that of effects"), "dB");
                    break;
                case "ceiling":
                    band.Ceiling = line.Factor(line.Word(1, "its height"));
                    break;
                case "instrument":
                    instrument = new Instrument();
                    band._instruments[line.Word(1, "its name")] = instrument;
                    break;
                default:
                    (instrument ?? throw line.Fault("This belongs below an instrument.")).Read(line);
                    break;
            }
        }

        return band;
    }

    public Instrument Instrument(string name, SourceLine line) =>
        _instruments.GetValueOrDefault(name) ?? throw line.Fault($"No instrument is called {name}. There are {string.Join(", ", _instruments.Keys)}.");
}
