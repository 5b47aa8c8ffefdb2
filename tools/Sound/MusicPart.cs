namespace Sound;

/// <summary>
/// Some bars of music, written in systems as in a score: a row of chords, and below it the lines that play to
/// them. A part that is like another one holds only what differs.
/// </summary>
public sealed class MusicPart(MusicPart? like)
{
    public const string Chords = "chords";

    private readonly Dictionary<(string Row, int Index), (string Text, SourceLine Line)> _bars = [];
    private int _systemStart;

    /// <summary>How many bars the part has.</summary>
    public int Length { get; private set; }

    /// <summary>Adds the bars of "tune | 1 3 5 . | %", in which % repeats the bar before and = is the other part's bar.</summary>
    public void Add(SourceLine line)
    {
        string row = line.Words[0];
        string[] bars = [.. line.Text.Split('|', StringSplitOptions.TrimEntries).Skip(1).Where(bar => bar.Length > 0)];
        if (row == Chords)
        {
            _systemStart = Length;
            Length += bars.Length;
        }
        else if (bars.Length != Length - _systemStart)
        {
            throw line.Fault($"{row} has {bars.Length} bars, the chords above it have {Length - _systemStart}.");
        }

        for (int i = 0; i < bars.Length; i++)
        {
            int index = _systemStart + i;
            _bars[(row, index)] = bars[i] switch
            {
                "%" => Bar(row, index - 1) ?? throw line.Fault("There is no bar before this one to repeat."),
                "=" => like?.Bar(row, index) ?? throw line.Fault("There is no such bar in a part that this one is like."),
                _ => (bars[i], line),
            };
        }
    }

    /// <summary>None where nothing is written: there the line rests.</summary>
    public (string Text, SourceLine Line)? Bar(string row, int index) =>
        _bars.TryGetValue((row, index), out (string Text, SourceLine Line) bar) ? bar : like?.Bar(row, index);
}
