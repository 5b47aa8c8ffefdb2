namespace Sound;

/// <summary>
/// The major key that everything is tuned to. Pitches are half steps, 69 being the A of 440 Hz.
/// </summary>
public sealed class Key(int tonic, List<int> ladder)
{
    private const string Names = "C D EF G A B";

    private static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11];

    public static Key Read(SourceLine line)
    {
        int tonic = Names.IndexOf(line.Word(1, "its name"), StringComparison.Ordinal);
        if (tonic < 0)
        {
            throw line.Fault($"\"{line.Words[1]}\" is no key. There are C, D, E, F, G, A and B.");
        }

        return new Key(tonic, [.. line.Words.Skip(3).Select(word => (int)line.Value(word))]);
    }

    /// <summary>The pitch of the key's first note in an octave.</summary>
    public int First(int octave) => tonic + 12 * (octave + 1);

    /// <summary>Half steps from the first note to a degree of the scale.</summary>
    public static int Steps(int degree) => Major[degree - 1];

    /// <summary>Half steps to a degree, moved up the ladder of notes that fit every chord. None for a note that isn't on it.</summary>
    public int? Climb(int degree, int rungs)
    {
        int rung = ladder.IndexOf(degree);
        if (rungs == 0)
        {
            return Steps(degree);
        }

        return rung < 0 ? null : Steps(ladder[(rung + rungs) % ladder.Count]) + 12 * ((rung + rungs) / ladder.Count);
    }
}
