namespace Run;

/// <summary>Checks the sources under content/ and turns them into what the game loads from build/, if any of them changed.</summary>
internal static class Content
{
    private static readonly string[] Builders = ["Config", "Art", "Fonts", "Sound"];

    /// <summary>How a builder ends that has done all it could.</summary>
    private const int FaultySource = 1;

    private const string Stamp = "build/content.stamp";

    /// <summary>
    /// False when nothing can be played. A fault in a source is told, and costs only what it stands in; for
    /// <paramref name="tests"/> that is too much.
    /// </summary>
    public static bool Build(bool tests = false)
    {
        if (File.Exists(Stamp) && NewestSource() < File.GetLastWriteTimeUtc(Stamp))
        {
            return true;
        }

        DateTime started = DateTime.UtcNow;
        bool complete = true;
        foreach (string builder in Builders)
        {
            int status = Command.Dotnet(Tool(builder));
            complete &= status == 0;
            if (status is not (0 or FaultySource))
            {
                return false;
            }
        }

        if (!complete)
        {
            return !tests;
        }

        Directory.CreateDirectory("build");
        File.WriteAllText(Stamp, "");
        File.SetLastWriteTimeUtc(Stamp, started);
        return true;
    }

    public static string Tool(string name) => Path.Combine("tools", name, "bin", "Release", "net10.0", $"{name}.dll");

    /// <summary>Folders count too: they change when a file is taken out.</summary>
    private static DateTime NewestSource() => Directory
        .EnumerateFileSystemEntries("content", "*", SearchOption.AllDirectories)
        .Concat(Builders.Select(Tool))
        .Max(File.GetLastWriteTimeUtc);
}
