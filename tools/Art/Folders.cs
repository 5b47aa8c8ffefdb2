namespace Art;

/// <summary>What the build reads and writes, seen from the top folder of the repository, where it is started.</summary>
public static class Folders
{
    public const string Content = "content";

    public const string Art = "build/art";

    public const string Fonts = "build/fonts";

    /// <summary>What others made: icons and fonts. The launcher installs them.</summary>
    public const string Packages = "build/packages/node_modules";

    /// <summary>The names of all editions: each has a file of its own values.</summary>
    public static IEnumerable<string> Editions =>
        Directory.EnumerateFiles(Path.Combine(Content, "Editions")).Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal);
}
