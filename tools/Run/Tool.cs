/*
 * Derives a tool's paths from its name alone, relative to the working directory, for finding its
 * sources and compiling it.
 */
namespace Run;

/// <summary>One of the projects under tools/.</summary>
internal sealed record Tool(string Name)
{
    /// <summary>
    /// The name "Soak" gives tools/Soak/bin/Release/net10.0/Soak.dll, so folder and assembly must
    /// share the name.
    /// </summary>
    public string Program => Path.Combine("tools", Name, "bin", "Release", "net10.0", $"{Name}.dll");

    private string Project => Path.Combine("tools", Name, $"{Name}.csproj");

    public HashSet<string> FindSources() => Sources.OfProject(Project);

    /// <inheritdoc cref="Compiler.Compile"/>
    public bool Compile() => Compiler.Compile(Project, [Program]);
}
