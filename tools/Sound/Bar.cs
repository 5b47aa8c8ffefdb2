namespace Sound;

/// <summary>
/// A stretch of time that is divided evenly among the marks that stand in it. Marks in brackets share the
/// time of one.
/// </summary>
public readonly record struct Bar(string Text, SourceLine Line, double Start, double Length)
{
    /// <summary>How many marks share a bar.</summary>
    public static int Count(string text) => Divide(Marks(text)).Count;

    /// <summary>What is struck in these bars: a dot is silence, a dash holds on what was struck before.</summary>
    public static List<Strike> Read(IEnumerable<Bar> bars)
    {
        var strikes = new List<Strike>();
        foreach (Bar bar in bars)
        {
            bar.Read(Marks(bar.Text), bar.Start, bar.Length, strikes);
        }

        return strikes;
    }

    private void Read(string[] marks, double start, double length, List<Strike> strikes)
    {
        List<string[]> groups = Divide(marks);
        for (int i = 0; i < groups.Count; i++)
        {
            double share = length / groups.Count;
            double at = start + i * share;
            if (groups[i].Length > 1)
            {
                Read(groups[i][1..^1], at, share, strikes);
            }
            else if (groups[i][0] == "-" && strikes.Count > 0)
            {
                strikes[^1] = strikes[^1] with { Length = at + share - strikes[^1].Start };
            }
            else if (groups[i][0] is not ("." or "-"))
            {
                strikes.Add(new Strike(groups[i][0], Line, at, share));
            }
        }
    }

    private static string[] Marks(string text) =>
        text.Replace("[", " [ ").Replace("]", " ] ").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Each mark by itself, a bracket with all that it holds.</summary>
    private static List<string[]> Divide(string[] marks)
    {
        var groups = new List<string[]>();
        int depth = 0;
        int from = 0;
        for (int i = 0; i < marks.Length; i++)
        {
            depth += marks[i] switch { "[" => 1, "]" => -1, _ => 0 };
            if (depth == 0)
            {
                groups.Add(marks[from..(i + 1)]);
                from = i + 1;
            }
        }

        return groups;
    }
}
