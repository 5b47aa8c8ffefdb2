/*
 * Compares kinds of player by running many journeys, each in a process of its own. Run pairs each
 * person, decent and weak, with each seed, and Play starts a child for each pair. The child
 * answers through Serve with one JourneyReport as JSON on its standard output, which Play reads
 * back. Run then gathers the reports by player and prints one table row for each, with the spread
 * over the seeds.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Game.Events;
using Game.Rewards;

namespace Tools.Soak;

/// <summary>Lets each <see cref="Person"/> play for eight weeks, decent and weak, side by side, and compares what the game was to them.</summary>
internal static class PeopleSoak
{
    private const int Weeks = 8;

    /// <summary>
    /// Head row and body rows both come from this array, so a new column needs only an entry here.
    /// A booking or window that never occurred counts as 0.
    /// </summary>
    private static readonly (string Head, Func<JourneyReport, double> Figure)[] Columns =
    [
        ("stages", report => report.Stage),
        ("a day", report => report.Stage / report.Days),
        ("longest row of losses", report => report.LongestRow),
        ("coins got", report => report.CoinsGot),
        ("spent", report => report.CoinsSpent),
        ("left", report => report.CoinsGot - report.CoinsSpent),
        ("boosters left", report => report.BoostersLeft),
        ("chases won", report => report.CoinBookings.GetValueOrDefault("Chasing")),
        ("wheel seen", report => report.Windows.GetValueOrDefault(nameof(UIActivityDraw))),
        ("banks emptied", report => report.Windows.GetValueOrDefault(nameof(UIPiggyClear))),
        ("offers", report => report.Windows.GetValueOrDefault(nameof(UIGift))),
        ("days for a mission of the challenge", report => report.LongestMission),
    ];

    /// <summary>The side of a child process, since a process holds only one game.</summary>
    public static int Serve(JourneyOptions options)
    {
        (Traveller traveller, string? failure) = JourneySoak.Travel(options);
        // Play parses all of the standard output, so nothing else may be printed there. A failed
        // journey still exits with 0, since its failure travels inside the report.
        Console.WriteLine(JsonSerializer.Serialize(JourneyReport.Of(traveller, failure)));
        return 0;
    }

    public static int Run(int seeds, int firstSeed)
    {
        (string Who, string[] Options)[] people =
        [
            .. Person.All.SelectMany(person => new (string, string[])[]
            {
                ($"{person.Name}, decent", ["--as", person.Name]),
                ($"{person.Name}, weak", ["--as", person.Name, "--weak"]),
            }),
        ];
        // Reports arrive in whatever order the children finish, so each carries its player's name
        // to be sorted by below.
        var reports = new ConcurrentBag<(string Who, JourneyReport Report)>();
        var journeys = Enumerable.Range(firstSeed, seeds).SelectMany(seed => people.Select(one => (one.Who, Options: (string[])[.. one.Options, "--seed", $"{seed}", "--weeks", $"{Weeks}"])));
        var sideBySide = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        // Without buffering, a worker takes one journey at a time, so none wait in a chunk behind
        // a long one.
        Parallel.ForEach(Partitioner.Create(journeys, EnumerablePartitionerOptions.NoBuffering), sideBySide, journey => reports.Add((journey.Who, Play(journey.Options))));

        Console.WriteLine(JourneyTable.Line(["who", .. Columns.Select(column => column.Head)]));
        Console.WriteLine(JourneyTable.Line(["---", .. Columns.Select(_ => "---:")]));
        foreach ((string who, _) in people)
        {
            // Needs at least one seed, as Range can't take the least of nothing.
            JourneyReport[] own = [.. reports.Where(one => one.Who == who).Select(one => one.Report)];
            Console.WriteLine(JourneyTable.Line([who, .. Columns.Select(column => Range(own.Select(column.Figure)))]));
        }

        return reports.All(one => one.Report.Failure is null) ? 0 : 1;
    }

    private static JourneyReport Play(string[] options)
    {
        string[] arguments = [typeof(PeopleSoak).Assembly.Location, "people", "--child", .. options];
        using Process child = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // Read before waiting: a child that fills the pipe would block, and never exit.
        string said = child.StandardOutput.ReadToEnd();
        child.WaitForExit();
        JourneyReport report = child.ExitCode == 0 ? JsonSerializer.Deserialize<JourneyReport>(said)! : throw new InvalidOperationException($"{string.Join(' ', options)} has crashed");
        if (report.Failure is not null)
        {
            // Goes to the error stream, to keep the table on standard output whole.
            Console.Error.WriteLine($"./soak journey {string.Join(' ', options)}   after stage {report.Stage}: {report.Failure}");
        }

        return report;
    }

    /// <summary>From the least to the most that a seed has come to.</summary>
    private static string Range(IEnumerable<double> figures)
    {
        // Figures below 10 keep one decimal: 3.14 and 12.6 give "3.1–13". Ends that look alike
        // after rounding are shown once, so 7 and 7.04 give "7".
        string[] ends = [.. new[] { figures.Min(), figures.Max() }.Select(end => end.ToString(end < 10 ? "0.#" : "0", CultureInfo.InvariantCulture)).Distinct()];
        return string.Join("–", ends);
    }
}
