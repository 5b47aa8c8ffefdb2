/*
 * Plugs the side by side runner into xunit. The framework creates an Executor, which makes a
 * runner for the chosen test cases and waits for it.
 */
using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Game.Tests.SideBySide;

/// <summary>Finds, filters and reports tests as xunit does, but leaves their running to <see cref="SideBySideRunner"/>.</summary>
public sealed class SideBySideFramework(IMessageSink diagnostics) : XunitTestFramework(diagnostics)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assemblyName) =>
        new Executor(assemblyName, SourceInformationProvider, DiagnosticMessageSink);

    private sealed class Executor(AssemblyName name, ISourceInformationProvider sources, IMessageSink diagnostics)
        : XunitTestFrameworkExecutor(name, sources, diagnostics)
    {
        protected override void RunTestCases(IEnumerable<IXunitTestCase> testCases, IMessageSink sink, ITestFrameworkExecutionOptions options)
        {
            using ITestFrameworkDiscoverer discoverer = CreateDiscoverer();
            // The runner uses the discoverer to serialize cases, so it is declared later and thus
            // disposed first.
            using var runner = new SideBySideRunner(TestAssembly, testCases, DiagnosticMessageSink, sink, options, discoverer.Serialize);
            // Blocks until all tests are done; returning earlier would dispose runner and
            // discoverer in the middle of the run.
            runner.RunAsync().GetAwaiter().GetResult();
        }
    }
}
