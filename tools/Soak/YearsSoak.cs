using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Tools.Years;

namespace Tools.Soak;

/// <summary>Lets players live a year each, without a screen. A process holds only one, so they are dealt out to the cores.</summary>
internal static class YearsSoak
{
    private const string Well = "well";

    /// <summary>The side of a child process: one player after the other, as they are named.</summary>
    public static int Serve()
    {
        while (Console.ReadLine() is { } seed)
        {
            using var year = new Year(int.Parse(seed, CultureInfo.InvariantCulture));
            string end = Well;
            try
            {
                year.Live();
            }
            catch (Exception fault)
            {
                end = fault is InvalidDataException ? fault.Message : fault.ToString();
            }

            Console.WriteLine($"{year.Visits} {year.Kills} {year.CoinsGot} {end.ReplaceLineEndings(" ")}");
        }

        return 0;
    }

    public static int Run(int players, int firstSeed)
    {
        var seeds = new ConcurrentQueue<int>(Enumerable.Range(firstSeed, players));
        var ends = new ConcurrentBag<(int Visits, int Kills, long Coins, string How)>();
        long start = Stopwatch.GetTimestamp();
        Parallel.For(0, Math.Min(players, Environment.ProcessorCount), _ =>
        {
            using Process child = Start();
            while (seeds.TryDequeue(out int seed))
            {
                child.StandardInput.WriteLine(seed);
                if (child.StandardOutput.ReadLine()?.Split(' ', 4) is not [var visits, var kills, var coins, var how])
                {
                    throw new InvalidOperationException($"The year of seed {seed} has crashed");
                }

                ends.Add((int.Parse(visits, CultureInfo.InvariantCulture), int.Parse(kills, CultureInfo.InvariantCulture), long.Parse(coins, CultureInfo.InvariantCulture), how));
                if (how != Well)
                {
                    Console.Error.WriteLine($"./soak years 1 --seed {seed}   visit {visits}, {how}");
                }
            }

            child.StandardInput.Close();
            child.WaitForExit();
        });

        int failed = ends.Count(end => end.How != Well);
        Console.WriteLine($"{players} years in {Stopwatch.GetElapsedTime(start).TotalSeconds:F0} s: {ends.Sum(end => end.Visits)} visits, {ends.Sum(end => end.Kills)} ended by a power cut, {ends.Sum(end => end.Coins)} coins got, {failed} complaints");
        return failed > 0 ? 1 : 0;
    }

    /// <summary>Saves that are thrown away after a year needn't reach a disk.</summary>
    private static Process Start()
    {
        const string Memory = "/dev/shm";
        var child = new ProcessStartInfo("dotnet", [typeof(YearsSoak).Assembly.Location, "years", "--child"]) { RedirectStandardInput = true, RedirectStandardOutput = true };
        if (Directory.Exists(Memory))
        {
            child.Environment["TMPDIR"] = Memory;
        }

        return Process.Start(child)!;
    }
}
