/*
 * Keeps a tally in two levels, heading and then thing, both sorted by name. Single events come in
 * through one Add, and the other merges a whole tally into this one. Print shows the sums and then
 * names the windows that no run has shown.
 */
using Game.App;

namespace Tools.Soak;

/// <summary>How deep the monkeys have got: how often each thing has happened, under a few headings.</summary>
public sealed class Coverage
{
    public const string Starts = "starts";
    public const string Windows = "windows shown";
    public const string Stages = "stages ended";
    public const string Grants = "grants";
    public const string Spends = "spends";
    public const string Services = "services";

    private const string OutOfReach = "tests/OutOfReach.txt";

    public SortedDictionary<string, SortedDictionary<string, int>> Counts { get; init; } = [];

    /// <summary>
    /// The sum over all things under the heading, or 0 if nothing was ever added there.
    /// </summary>
    public int this[string heading] => Counts.GetValueOrDefault(heading)?.Values.Sum() ?? 0;

    public void Add(string heading, string what, int times = 1)
    {
        Counts.TryAdd(heading, []);
        Counts[heading][what] = Counts[heading].GetValueOrDefault(what) + times;
    }

    public void Add(Coverage other)
    {
        foreach ((string heading, SortedDictionary<string, int> counts) in other.Counts)
        {
            foreach ((string what, int times) in counts)
            {
                Add(heading, what, times);
            }
        }
    }

    public void Print()
    {
        foreach ((string heading, SortedDictionary<string, int> counts) in Counts)
        {
            // Three of one grant and one of another read "grants (4 of 2 kinds)", the most
            // frequent first.
            Console.WriteLine($"{heading} ({this[heading]} of {counts.Count} kinds): {string.Join(", ", counts.OrderByDescending(count => count.Value).Select(count => $"{count.Key} {count.Value}"))}\n");
        }

        // These are type names, so what is added under the windows heading must be the type name
        // too, or the window is listed as never shown.
        IEnumerable<string> all = typeof(UIWindow).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(UIWindow)) && !type.IsAbstract).Select(type => type.Name);
        // Only the first word of a line counts. The path is relative, so the working directory
        // must be the one that holds tests.
        IEnumerable<string> outOfReach = File.ReadLines(OutOfReach).Select(line => line.Split(' ')[0]);
        IEnumerable<string> shown = Counts.GetValueOrDefault(Windows)?.Keys ?? Enumerable.Empty<string>();
        Console.WriteLine($"windows never shown, beside those of {OutOfReach}: {string.Join(", ", all.Except(outOfReach).Except(shown).Order())}\n");
    }
}
