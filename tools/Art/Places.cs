namespace Art;

/// <summary>The folders that the build reads from and writes to, found from wherever it is started.</summary>
public sealed class Places(string root)
{
    public string Content { get; } = Path.Combine(root, "content");

    public string Build { get; } = Path.Combine(root, "build");

    public string Art => Path.Combine(Build, "art");

    public static Places Find()
    {
        for (string? folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            if (File.Exists(Path.Combine(folder, "Match3.slnx")))
            {
                return new Places(folder);
            }
        }

        throw new DirectoryNotFoundException("No folder above this program holds Match3.slnx.");
    }
}
