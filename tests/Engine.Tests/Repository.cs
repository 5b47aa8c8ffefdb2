namespace Engine.Tests;

/// <summary>The folder with the content that some tests look at, built by ./play and ./test.</summary>
internal static class Repository
{
    public static string Root { get; } = FindRoot();

    private static string FindRoot()
    {
        string? folder = AppContext.BaseDirectory;
        while (folder is not null && !File.Exists(Path.Combine(folder, "Match3.slnx")))
        {
            folder = Path.GetDirectoryName(folder);
        }

        return folder is not null && Directory.Exists(Path.Combine(folder, "build", "fonts"))
            ? folder
            : throw new DirectoryNotFoundException("The content isn't built yet; ./test does it.");
    }
}
