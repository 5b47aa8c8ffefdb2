/*
 * Spreads simulated years over child processes and sums up their reports. Run starts the children,
 * and each of its loops takes seeds from a shared queue and passes them to its own child through
 * Ask. The child runs Serve, which answers each line holding a seed with one line of JSON. Closing
 * the child's input ends it.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Tools.Years;

namespace Tools.Soak;

/// <summary>Lets players live a year each, without a screen. A process holds only one, so they are dealt out to the cores.</summary>
internal static class YearsSoak
{
    /// <summary>The side of a child process: one player after the other, as their seeds come.</summary>
    public static int Serve()
    {
        while (Console.ReadLine() is { } seed)
        {
            // Ask takes the next line for the report, so nothing else may go to standard output
            // here. The JSON has no line breaks by default.
            Console.WriteLine(JsonSerializer.Serialize(Year.Live(int.Parse(seed, CultureInfo.InvariantCulture))));
        }

        return 0;
    }

    public static int Run(int players, int firstSeed)
    {
        var seeds = new ConcurrentQueue<int>(Enumerable.Range(firstSeed, players));
        var reports = new ConcurrentBag<YearReport>();
        long start = Stopwatch.GetTimestamp();
        // Three players on eight cores get three children; a hundred get eight, each taking a new
        // seed as soon as it is done.
        Parallel.For(0, Math.Min(players, Environment.ProcessorCount), _ =>
        {
            using Process child = Start();
            while (seeds.TryDequeue(out int seed))
            {
                YearReport report = Ask(child, seed);
                reports.Add(report);
                if (report.Complaint is not null)
                {
                    Console.Error.WriteLine($"./soak years 1 --seed {seed}   visit {report.Visits}: {report.Complaint}");
                }
            }

            // The end of input makes ReadLine in Serve return null. Waiting before closing would
            // leave both processes waiting for each other.
            child.StandardInput.Close();
            child.WaitForExit();
        });

        int complaints = reports.Count(report => report.Complaint is not null);
        Console.WriteLine(FormattableString.Invariant(
            $"{players} years in {Stopwatch.GetElapsedTime(start).TotalSeconds:F0} s: {reports.Sum(report => report.Visits)} visits, {reports.Sum(report => report.Kills)} power cuts, {reports.Sum(report => report.Stages)} stages, {complaints} complaints"));
        // Adds up each key over all reports: 5 in one and 7 in another are printed as 12.
        Console.WriteLine($"What they got: {string.Join(", ", reports.SelectMany(report => report.Granted).GroupBy(entry => entry.Key).OrderBy(same => same.Key).Select(same => $"{same.Key} {same.Sum(entry => entry.Value)}"))}");
        return complaints > 0 ? 1 : 0;
    }

    private static YearReport Ask(Process child, int seed)
    {
        child.StandardInput.WriteLine(seed);
        // Null means that the child has ended without an answer. That stops the whole run instead
        // of counting as a complaint.
        return child.StandardOutput.ReadLine() is { } report
            ? JsonSerializer.Deserialize<YearReport>(report)!
            : throw new InvalidOperationException($"The year of seed {seed} has crashed");
    }

    /// <summary>Saves that are thrown away after a year needn't reach a disk.</summary>
    private static Process Start()
    {
        const string Memory = "/dev/shm";
        var child = new ProcessStartInfo("dotnet", [typeof(YearsSoak).Assembly.Location, "years", "--child"]) { RedirectStandardInput = true, RedirectStandardOutput = true };
        if (Directory.Exists(Memory))
        {
            // On Unix, .NET takes its temporary folder from TMPDIR. It is set for the child only,
            // and without the memory folder the usual one is used.
            child.Environment["TMPDIR"] = Memory;
        }

        return Process.Start(child)!;
    }
}
