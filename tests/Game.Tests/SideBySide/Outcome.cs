/*
 * Carries one test's result from a worker and replays it to xunit. Report sends a start, one
 * result and a finish, all about the same test object, and returns the counts for the caller to
 * add up.
 */
using Xunit.Sdk;

namespace Game.Tests.SideBySide;

/// <summary>What became of a test in a worker.</summary>
internal sealed record Outcome(string Name)
{
    public decimal Seconds { get; init; }

    public string Output { get; init; } = "";

    public Failure? Failure { get; init; }

    public string? SkipReason { get; init; }

    /// <summary>Tells it as if the test had run in this process.</summary>
    public RunSummary Report(IXunitTestCase testCase, IMessageBus bus)
    {
        var test = new XunitTest(testCase, Name);
        bus.QueueMessage(new TestStarting(test));
        // A failure goes before a skip reason; with neither, the test has passed.
        bus.QueueMessage(Failure is { } it ? new TestFailed(test, Seconds, Output, it.Types, it.Messages, it.StackTraces, it.Parents)
            : SkipReason is { } reason ? new TestSkipped(test, reason)
            : new TestPassed(test, Seconds, Output));
        bus.QueueMessage(new TestFinished(test, Seconds, Output));
        return new RunSummary { Total = 1, Failed = Failure is null ? 0 : 1, Skipped = SkipReason is null ? 0 : 1, Time = Seconds };
    }
}
