using System.Collections.Concurrent;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Game.Tests.SideBySide;

/// <summary>
/// The game is one to a process, so the tests are dealt out to a <see cref="Worker"/> for each core, the slowest
/// first. DOTNET_PROCESSOR_COUNT=3 makes that three. A few tests alone run right here, where a debugger finds them.
/// </summary>
/// <param name="serialize">Makes the line by which a worker finds a test case again.</param>
internal sealed class SideBySideRunner(
    ITestAssembly assembly, IEnumerable<IXunitTestCase> cases, IMessageSink diagnostics, IMessageSink sink, ITestFrameworkExecutionOptions options, Func<ITestCase, string> serialize)
    : XunitTestAssemblyRunner(assembly, cases, diagnostics, sink, options)
{
    /// <summary>The trait of a test that begins when all others have.</summary>
    public const string RunsLast = nameof(RunsLast);

    /// <summary>Each worker compiles the game anew, which fewer tests aren't worth.</summary>
    private const int LeastCasesOfAWorker = 6;

    private readonly TestTimes _times = new();

    protected override async Task<RunSummary> RunTestCollectionsAsync(IMessageBus messageBus, CancellationTokenSource cancellationTokenSource)
    {
        using var folder = new RunFolder();
        var waiting = new ConcurrentQueue<IXunitTestCase>(TestCases
            .OrderBy(test => test.Traits.ContainsKey(RunsLast))
            .ThenByDescending(test => _times.Of(test.DisplayName)));
        int workers = Math.Min(Environment.ProcessorCount, waiting.Count / LeastCasesOfAWorker);
        RunSummary[] parts = await Task.WhenAll(workers > 1
            ? Enumerable.Range(0, workers).Select(_ => RunInWorker(waiting, messageBus))
            : [RunHere(waiting, messageBus, cancellationTokenSource)]);
        _times.Save();
        return Sum(parts);
    }

    private static RunSummary Sum(IEnumerable<RunSummary> parts)
    {
        var sum = new RunSummary();
        parts.ToList().ForEach(sum.Aggregate);
        return sum;
    }

    private async Task<RunSummary> RunHere(IEnumerable<IXunitTestCase> tests, IMessageBus bus, CancellationTokenSource cancellation)
    {
        var sum = new RunSummary();
        foreach (IXunitTestCase test in tests)
        {
            sum.Aggregate(await RunTestCollectionAsync(bus, test.TestMethod.TestClass.TestCollection, [test], cancellation));
        }

        return sum;
    }

    private async Task<RunSummary> RunInWorker(ConcurrentQueue<IXunitTestCase> waiting, IMessageBus bus)
    {
        var sum = new RunSummary();
        using var worker = new Worker();
        while (waiting.TryDequeue(out IXunitTestCase? test))
        {
            bus.QueueMessage(new TestCaseStarting(test));
            Outcome[] outcomes = await worker.Run(serialize(test), test.DisplayName);
            RunSummary summary = Sum(outcomes.Select(outcome => outcome.Report(test, bus)));
            bus.QueueMessage(new TestCaseFinished(test, summary.Time, summary.Total, summary.Failed, summary.Skipped));
            _times.Note(test.DisplayName, summary.Time);
            sum.Aggregate(summary);
        }

        return sum;
    }
}
