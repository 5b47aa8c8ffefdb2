namespace Run;

/// <summary>One of the projects under tools/.</summary>
internal sealed record Tool(string Name)
{
    public string Program => Path.Combine("tools", Name, "bin", "Release", "net10.0", $"{Name}.dll");

    private string Project => Path.Combine("tools", Name, $"{Name}.csproj");

    public HashSet<string> FindSources() => Sources.OfProject(Project);

    /// <summary>Only if a source has changed or a program is missing. False, with the errors told, if it doesn't compile.</summary>
    /// <param name="others">The programs that come of it beside its own.</param>
    public bool Compile(params string[] others)
    {
        using BuildLock alone = BuildLock.Take();
        HashSet<string> sources = FindSources();
        var stamp = new Stamp($"build/stamps/{Name}.code", sources);
        if (stamp.IsCurrent && File.Exists(Program) && others.All(File.Exists))
        {
            return true;
        }

        string[] afresh = stamp.HasBackdatedSource ? ["--no-incremental"] : [];

        // In one process: the projects wait for each other anyway, and starting more costs more than they save.
        using var compiler = new Job("dotnet", ["build", Project, "-c", "Release", "-m:1", "--nologo", "-v", "m", "-clp:NoSummary", .. afresh]);
        if (compiler.Wait("Compiling", sources.Count(source => source.EndsWith(".csproj", StringComparison.Ordinal))) != 0)
        {
            return false;
        }

        stamp.Write();
        return true;
    }
}
