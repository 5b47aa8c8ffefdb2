namespace Art;

/// <summary>What the build reads and writes, seen from the top folder of the repository, where it is started.</summary>
public static class Folders
{
    public const string Content = "content";

    public const string Art = "build/art";

    public const string Fonts = "build/fonts";

    /// <summary>What others made: icons and fonts. The launcher installs them.</summary>
    public const string Packages = "build/packages/node_modules";
}
