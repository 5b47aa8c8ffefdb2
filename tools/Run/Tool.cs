namespace Run;

/// <summary>One of the projects under tools/.</summary>
internal sealed record Tool(string Name)
{
    public string Program => Path.Combine("tools", Name, "bin", "Release", "net10.0", $"{Name}.dll");

    private string Project => Path.Combine("tools", Name, $"{Name}.csproj");

    public HashSet<string> FindSources() => Sources.OfProject(Project);

    /// <summary>Only if a source has changed or a program is missing. False, with the errors told, if it doesn't compile.</summary>
    /// <param name="published">A program that is also compiled ahead of time, which takes as long as many a project.</param>
    /// <param name="others">The programs that come of it beside its own.</param>
    public bool Compile(string? published = null, params string[] others)
    {
        using BuildLock alone = BuildLock.Take();
        HashSet<string> sources = FindSources();
        var stamp = new Stamp($"build/stamps/{Name}.code", sources);
        string[] programs = published is null ? [Program, .. others] : [Program, published, .. others];
        if (stamp.IsCurrent && programs.All(File.Exists))
        {
            return true;
        }

        string[] afresh = stamp.HasBackdatedSource ? ["--no-incremental"] : [];

        // In one process: the projects wait for each other anyway, and starting more costs more than they save.
        using var compiler = new Job("dotnet", ["build", Project, "-c", "Release", "-m:1", "--nologo", "-v", "m", "-clp:NoSummary", .. afresh]);
        int projects = sources.Count(source => source.EndsWith(".csproj", StringComparison.Ordinal));
        if (compiler.Wait("Compiling", projects + (published is null ? 0 : 1)) != 0)
        {
            return false;
        }

        stamp.Write();
        return true;
    }
}
