using System.Text.RegularExpressions;

namespace Sound;

/// <summary>
/// Turns the mark of a strike into pitches: 5 is the fifth note of the scale, a to e are the notes of the
/// chord from below, R is its bass note, x has no pitch.
/// </summary>
public sealed partial class Notation(Key key)
{
    private const double Accent = 1.45;
    private const double Soft = 0.6;

    public static double Strength(string mark) => mark[^1] switch { '!' => Accent, '?' => Soft, _ => 1 };

    /// <summary>The pitches of a mark such as 1+3+5' or #4!, moved some rungs up the ladder.</summary>
    public IEnumerable<int> Pitches(Strike strike, int octave, Chord chord, int rungs = 0)
    {
        foreach (string mark in strike.Mark.TrimEnd('!', '?').Split('+'))
        {
            Match match = Form().Match(mark);
            if (!match.Success)
            {
                throw strike.Line.Fault($"\"{strike.Mark}\" is no note.");
            }

            int moved = match.Groups["sharp"].Length - match.Groups["flat"].Length
                + 12 * (match.Groups["up"].Length - match.Groups["down"].Length);
            yield return key.First(octave) + moved + Steps(match.Groups["note"].Value[0], chord, rungs, strike);
        }
    }

    private int Steps(char note, Chord chord, int rungs, Strike strike) => note switch
    {
        'x' => 0,
        'R' => chord.Bass(Floor),
        >= 'a' => chord.Note(Floor, note - 'a'),
        _ => key.Climb(note - '0', rungs) ?? throw strike.Line.Fault($"{note} is no rung of the key's ladder, so this sound can't climb."),
    };

    /// <summary>Chords are taken from the 5 below the first note upwards.</summary>
    private const int Floor = -5;

    [GeneratedRegex("^(?<sharp>#?)(?<flat>b?)(?<note>[1-7]|[a-eRx])(?<up>'*)(?<down>,*)$")]
    private static partial Regex Form();
}
