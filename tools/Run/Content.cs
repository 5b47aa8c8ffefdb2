namespace Run;

/// <summary>Checks the sources under content/ and turns them into what the game loads from build/, if any of them changed.</summary>
internal static class Content
{
    private static readonly string[] Builders = ["Config", "Art", "Fonts", "Sound"];

    private const string Stamp = "build/content.stamp";

    public static bool Build()
    {
        if (File.Exists(Stamp) && NewestSource() < File.GetLastWriteTimeUtc(Stamp))
        {
            return true;
        }

        DateTime started = DateTime.UtcNow;
        foreach (string builder in Builders)
        {
            if (Command.Dotnet(Tool(builder)) != 0)
            {
                return false;
            }
        }

        Directory.CreateDirectory("build");
        File.WriteAllText(Stamp, "");
        File.SetLastWriteTimeUtc(Stamp, started);
        return true;
    }

    public static string Tool(string name) => Path.Combine("tools", name, "bin", "Release", "net10.0", $"{name}.dll");

    private static DateTime NewestSource() => Directory
        .EnumerateFiles("content", "*", new EnumerationOptions { RecurseSubdirectories = true })
        .Where(file => !file.Contains("node_modules"))
        .Concat(Builders.Select(builder => Tool(builder)))
        .Max(File.GetLastWriteTimeUtc);
}
