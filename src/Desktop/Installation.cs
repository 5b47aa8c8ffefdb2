namespace Desktop;

/// <summary>
/// Where a packed game has its files: in a folder that looks like the top of the repository, so that the same short
/// paths hold. They also spare the native libraries whatever letters the player's folders have.
/// </summary>
internal static class Installation
{
    public const string Icon = "icon.png";

    /// <summary>From here the files are meant that the player names.</summary>
    public static readonly string StartedIn = Environment.CurrentDirectory;

    /// <summary>Beside the program, or where a bundle of macOS keeps it.</summary>
    private static readonly string? Folder = new[] { "data", "../Resources" }
        .Select(folder => Path.Combine(Path.GetDirectoryName(Environment.ProcessPath)!, folder))
        .FirstOrDefault(folder => Directory.Exists(Path.Combine(folder, "content")));

    /// <summary>A double click starts a program in any folder. False when the files are neither with the program nor in that one.</summary>
    public static bool Enter()
    {
        if (Folder is not null)
        {
            Environment.CurrentDirectory = Folder;
        }

        return Directory.Exists("content");
    }
}
