namespace Run;

/// <summary>Compiles only what has changed. Even finding out that nothing has would take the SDK seconds.</summary>
internal static class Compiler
{
    /// <summary>Compiles a project, or all of the solution, if a source has changed or a program is missing. False, with the errors told, if it can't.</summary>
    /// <param name="programs">What comes of it, as far as somebody starts it.</param>
    /// <param name="extraSteps">What takes as long as a project, beside the projects.</param>
    public static bool Compile(string project, string[] programs, int extraSteps = 0)
    {
        using BuildLock alone = BuildLock.Take();
        HashSet<string> sources = Sources.OfProject(project);
        var stamp = new Stamp($"build/stamps/{Path.GetFileNameWithoutExtension(project)}.code", sources);
        if (stamp.IsCurrent && programs.All(File.Exists))
        {
            return true;
        }

        string[] afresh = stamp.HasBackdatedSource ? ["--no-incremental"] : [];

        // In one process: the projects wait for each other anyway, and starting more costs more than they save.
        using var compiler = new Job("dotnet", ["build", project, "-c", "Release", "-m:1", "--nologo", "-v", "m", "-clp:NoSummary", .. afresh]);
        if (compiler.Wait("Compiling", sources.Count(source => source.EndsWith(".csproj", StringComparison.Ordinal)) + extraSteps) != 0)
        {
            return false;
        }

        stamp.Write();
        return true;
    }
}
