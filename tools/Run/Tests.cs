namespace Run;

/// <summary>All tests. They are compiled with everything else, so that a change which breaks a tool is noticed too.</summary>
internal static class Tests
{
    private const string Solution = "Match3.slnx";

    private static string[] Programs =>
    [
        .. Directory.GetDirectories("tests", "*.Tests").Select(project => Path.Combine(project, "bin", "Release", "net10.0", $"{Path.GetFileName(project)}.dll")),
    ];

    /// <inheritdoc cref="Compiler.Compile"/>
    public static bool Compile() => Compiler.Compile(Solution, Programs);

    /// <summary>
    /// A filter goes to all programs, since only the test runner understands it. Handed over by name, they are looked through
    /// in seconds; for a solution a build of each project would start first. A misspelt filter, which finds nothing, fails.
    /// </summary>
    public static int Run(string[] options) => options.Any(option => option.StartsWith("--filter", StringComparison.Ordinal))
        ? Command.Dotnet(["test", .. Programs, "--nologo", .. options, "--", "RunConfiguration.MaxCpuCount=0", "RunConfiguration.TreatNoTestsAsError=true"])
        : Command.Dotnet(["test", Solution, "-c", "Release", "--no-build", "--nologo", .. options]);
}
