using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Game.Board;
using Tools.BoardBot;

namespace Tools.Soak;

/// <summary>Bot games over made-up stages: none may hang, leave a line lying, miscount, or differ from its twin.</summary>
internal static class BoardSoak
{
    private const int DefaultGames = 100_000;

    /// <summary>Faults after which it is no use to go on.</summary>
    private const int Enough = 20;

    public static int Run(string[] args)
    {
        int games = args is [var count, ..] && int.TryParse(count, CultureInfo.InvariantCulture, out int wanted) ? wanted : DefaultGames;
        int seedAt = Array.IndexOf(args, "--seed");
        int first = seedAt >= 0 && seedAt + 1 < args.Length ? int.Parse(args[seedAt + 1], CultureInfo.InvariantCulture) : 1;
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
