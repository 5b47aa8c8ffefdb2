using System.Diagnostics;
using Engine.Scripts;

namespace Tools.Soak;

/// <summary>Leaves out of a failing script whatever the failure doesn't need: first long stretches, then single lines.</summary>
public static class Shrinker
{
    /// <param name="failsAlike">Plays a script.</param>
    /// <param name="patience">After this the shortest so far will do.</param>
    public static string[] Shrink(string[] script, Func<string[], bool> failsAlike, TimeSpan patience)
    {
        var clock = Stopwatch.StartNew();
        for (int stretch = (script.Length + 1) / 2; stretch > 0 && clock.Elapsed < patience;)
        {
            int before = script.Length;
            for (int end = script.Length; end > 0 && clock.Elapsed < patience; end -= stretch)
            {
                Range range = Math.Max(end - stretch, 0)..end;
                script = Cuts(script, range).FirstOrDefault(shorter => shorter.Length < script.Length && failsAlike(shorter), script);
            }

            stretch = stretch == 1 && script.Length < before ? 1 : Math.Min(stretch, script.Length) / 2;
        }

        return script;
    }

    /// <summary>What prepares the run is spared until the end, since nearly all else depends on it. So does much on the time.</summary>
    private static IEnumerable<string[]> Cuts(string[] script, Range range)
    {
        string[] cut = script[range];
        string[] spared = cut.Length > 1 ? [.. cut.Where(Prepares)] : [];
        yield return [.. script[..range.Start], .. spared, .. script[range.End..]];

        double seconds = cut.Select(line => line.Split(' ')).Sum(words => words[0] == "wait" ? Script.Seconds(words[1]) : 0);
        if (seconds > 0)
        {
            yield return [.. script[..range.Start], .. spared, $"wait {seconds:0.##}", .. script[range.End..]];
        }
    }

    private static bool Prepares(string line) => line.Split(' ')[0] is "save" or "cloud" or "clock" or "size" or "stage";
}
