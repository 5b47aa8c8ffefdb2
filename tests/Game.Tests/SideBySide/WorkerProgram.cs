using System.Text.Json;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Game.Tests.SideBySide;

/// <summary>Reads a test case a line, runs it, and answers with a line of its outcomes.</summary>
internal static class WorkerProgram
{
    /// <summary>Stands before each answer: a native library or a test's own child may write to the same pipe.</summary>
    public const string AnswerMark = "<outcomes>";

    public static void Main()
    {
        TextWriter answers = Console.Out;
        Console.SetOut(TextWriter.Null);
        using var framework = new XunitTestFramework(new NullMessageSink());
        ITestFrameworkExecutor executor = framework.GetExecutor(typeof(WorkerProgram).Assembly.GetName());

        // This thread only reads, so that even a test that hangs ends with whoever asked for it.
        while (Console.ReadLine() is { } line)
        {
            var test = (IXunitTestCase)executor.Deserialize(line);
            new Thread(() => answers.WriteLine(AnswerMark + JsonSerializer.Serialize(Run(test)))) { IsBackground = true }.Start();
        }
    }

    private static List<Outcome> Run(IXunitTestCase test)
    {
        using var bus = new OutcomeBus(test.DisplayName);
        using var cancellation = new CancellationTokenSource();
        var quiet = new NullMessageSink();
        new XunitTestCollectionRunner(test.TestMethod.TestClass.TestCollection, [test], quiet, bus, new DefaultTestCaseOrderer(quiet), new ExceptionAggregator(), cancellation)
            .RunAsync().GetAwaiter().GetResult();
        return bus.Outcomes;
    }

    private sealed class OutcomeBus(string name) : IMessageBus
    {
        public List<Outcome> Outcomes { get; } = [];

        public bool QueueMessage(IMessageSinkMessage message)
        {
            Failure? failure = message is IFailureInformation it ? new(it.ExceptionTypes, it.Messages, it.StackTraces, it.ExceptionParentIndices) : null;
            if (message is ITestResultMessage result)
            {
                Outcomes.Add(new(result.Test.DisplayName) { Seconds = result.ExecutionTime, Output = result.Output, Failure = failure, SkipReason = (result as ITestSkipped)?.Reason });
            }
            else if (failure is not null)
            {
                Outcomes.Add(new($"{name}, cleaning up") { Failure = failure });
            }

            return true;
        }

        public void Dispose()
        {
        }
    }
}
