using System.Text.RegularExpressions;

namespace Sound;

/// <summary>
/// A chord by its Roman numeral: IV is the major chord on the fourth note, vi the minor one on the sixth.
/// Behind it may stand 7, M7, 6, 9, 2 or 4, and /3 for the note in the bass.
/// </summary>
public sealed partial class Chord
{
    private static readonly string[] Numerals = ["i", "ii", "iii", "iv", "v", "vi", "vii"];

    /// <summary>Half steps above the root.</summary>
    private static readonly Dictionary<string, int[]> Colours = new()
    {
        [""] = [3, 7],
        ["6"] = [3, 7, 9],
        ["7"] = [3, 7, 10],
        ["M7"] = [3, 7, 11],
        ["9"] = [3, 7, 10, 2],
        ["2"] = [2, 7],
        ["4"] = [5, 7],
        ["74"] = [5, 7, 10],
    };

    private readonly int _bass;
    private readonly List<int> _notes;

    private Chord(int bass, List<int> notes)
    {
        _bass = bass;
        _notes = notes;
    }

    /// <summary>The place of a chord for the notes that belong to no chord, as in effects.</summary>
    public static Chord Tonic { get; } = new(0, [0, 4, 7]);

    public static Chord Parse(string text, SourceLine line)
    {
        Match match = Form().Match(text);
        int degree = Array.IndexOf(Numerals, match.Groups["numeral"].Value.ToLowerInvariant()) + 1;
        if (degree == 0 || !Colours.TryGetValue(match.Groups["colour"].Value, out int[]? colour))
        {
            throw line.Fault($"\"{text}\" is no chord.");
        }

        bool isMajor = char.IsUpper(match.Groups["numeral"].Value[0]);
        int root = Key.Steps(degree) - match.Groups["flat"].Length;
        List<int> notes = [root, .. colour.Select(step => root + (step == 3 && isMajor ? 4 : step))];
        return new Chord(match.Groups["bass"].Success ? Key.Steps(match.Groups["bass"].Value[0] - '0') : root, notes);
    }

    /// <summary>Half steps above a floor to the bass note.</summary>
    public int Bass(int floor) => Above(floor, _bass);

    /// <summary>
    /// Half steps to the n-th note of the chord from a floor upwards. Chords that follow each other lie
    /// close together this way, as a player's hand would take them.
    /// </summary>
    public int Note(int floor, int index)
    {
        int[] notes = [.. _notes.Select(note => Above(floor, note)).Order()];
        return notes[index % notes.Length] + 12 * (index / notes.Length);
    }

    private static int Above(int floor, int note) => floor + ((note - floor) % 12 + 12) % 12;

    [GeneratedRegex("^(?<flat>b?)(?<numeral>[iv]+|[IV]+)(?<colour>M?[0-9]*)(/(?<bass>[1-7]))?$")]
    private static partial Regex Form();
}
