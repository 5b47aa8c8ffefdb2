using System.Collections.Concurrent;
using System.Diagnostics;

namespace Tools.Soak;

/// <summary>Lets many monkeys loose, side by side, and says what they have broken and how deep they have got.</summary>
internal sealed class MonkeySoak(MonkeyOptions options)
{
    private const string Folder = "build/monkey";

    private static readonly TimeSpan Life = TimeSpan.FromMinutes(10);
    private static readonly TimeSpan LongestShrinking = TimeSpan.FromMinutes(2);

    private readonly KeptSave[] _saves = MonkeySaves.In($"{Folder}/saves");

    public int Run() => options.IsChild ? MonkeyProcess.Serve(Play) : options.Replays ? Replay() : PlayAll();

    private static string FileOf(int seed) => $"{Folder}/{seed}.txt";

    private void Leave(int seed, string[] script) =>
        File.WriteAllLines(FileOf(seed), [.. script, $"# ./play --script {FileOf(seed)}{OutingOf(seed).Arguments}"]);

    private int PlayAll()
    {
        var clock = Stopwatch.StartNew();
        var seeds = new ConcurrentQueue<int>(Enumerable.Range(options.Seed, options.Runs));
        var reports = new ConcurrentQueue<MonkeyReport>();
        Task.WaitAll(Enumerable.Range(0, Math.Min(options.Processes, options.Runs)).Select(_ => Task.Factory.StartNew(Work, TaskCreationOptions.LongRunning)));

        var coverage = new Coverage();
        reports.ToList().ForEach(report => coverage.Add(report.Coverage));
        Console.WriteLine();
        coverage.Print();
        MonkeyReport[] failed = [.. reports.Where(report => report.Failure is not null).OrderBy(report => report.Seed)];
        foreach (IGrouping<string?, MonkeyReport> alike in failed.GroupBy(report => MonkeyReport.KindOf(report.Failure)))
        {
            Console.WriteLine($"{alike.Key}\n    seeds {string.Join(' ', alike.Select(report => report.Seed))}");
        }

        Console.WriteLine($"{reports.Count} runs of {Life.TotalMinutes} minutes, {failed.Length} failed, {clock.Elapsed.TotalSeconds:0} s");
        return failed.Length == 0 ? 0 : 1;

        void Work()
        {
            using var child = new MonkeyProcess();
            while (seeds.TryDequeue(out int seed))
            {
                File.Delete(FileOf(seed));
                MonkeyReport report = child.Play(seed);
                reports.Enqueue(report);
                if (report.Failure is not null)
                {
                    Console.WriteLine($"seed {seed}, {(File.Exists(FileOf(seed)) ? FileOf(seed) : $"again with ./soak game 1 --seed {seed}")}, {report.Failure}");
                }
            }
        }
    }

    private Outing OutingOf(int seed) => new(seed, _saves);

    private MonkeyReport Play(int seed)
    {
        using var run = new MonkeyRun(OutingOf(seed));
        string? failure = run.Play(Life);
        if (failure is not null)
        {
            Leave(seed, run.Script);
        }

        return new MonkeyReport(seed, failure, run.Coverage);
    }

    private int Replay()
    {
        string file = FileOf(options.Seed);
        string[] script = [.. File.ReadLines(file).Where(line => !line.StartsWith('#'))];
        if (options.Shrinks && KindOfFailure(script) is { } kind)
        {
            script = Shrinker.Shrink(script, shorter => KindOfFailure(shorter) == kind, LongestShrinking);
            Leave(options.Seed, script);
        }

        using var run = new MonkeyRun(OutingOf(options.Seed), Path.ChangeExtension(file, "log"));
        string? failure = run.Replay(script);
        Console.WriteLine($"{file} has {script.Length} lines, and its log lies beside it. Behind them came:");
        run.Game.Transcript.Skip(script.Length).Where(line => !line.StartsWith("wait", StringComparison.Ordinal)).ToList().ForEach(line => Console.WriteLine($"    {line}"));
        Console.WriteLine(failure ?? "All is well.");
        return failure is null ? 0 : 1;
    }

    private string? KindOfFailure(string[] script)
    {
        using var run = new MonkeyRun(OutingOf(options.Seed));
        return MonkeyReport.KindOf(run.Replay(script));
    }
}
