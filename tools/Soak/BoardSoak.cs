using System.Collections.Concurrent;
using System.Diagnostics;
using BoardBot;
using Game.Board;

namespace Tools.Soak;

/// <summary>Bot games over made-up stages: none may hang, leave a line lying, miscount, or differ from its twin.</summary>
internal static class BoardSoak
{
    /// <summary>Faults after which it is no use to go on.</summary>
    private const int Enough = 20;

    /// <param name="first">The seed of the first game; each of the others has the next one.</param>
    public static int Run(int games, int first)
    {
        BoardSettings settings = BoardSettings.ReadFolder(Path.Combine("content", "Config"));
        var faults = new ConcurrentDictionary<int, string>();
        var clock = Stopwatch.StartNew();
        int played = 0;
        Parallel.For(first, first + games, (seed, loop) =>
        {
            if (ProofGame.Play(seed, settings) is { } fault)
            {
                faults[seed] = fault;
                Console.WriteLine($"seed {seed}: {fault}");
                if (faults.Count >= Enough)
                {
                    loop.Stop();
                }
            }

            Interlocked.Increment(ref played);
        });
        Console.WriteLine($"{played} games, {faults.Count} faults, {clock.Elapsed.TotalSeconds:0} s. Replay one with ./soak boards 1 --seed N");
        return faults.IsEmpty ? 0 : 1;
    }
}
