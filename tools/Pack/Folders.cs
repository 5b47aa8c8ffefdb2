namespace Tools.Pack;

/// <summary>What the framework lacks for whole folders.</summary>
internal static class Folders
{
    /// <summary>There afterwards, with nothing left of an earlier run.</summary>
    public static string Empty(string folder)
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }

        return Directory.CreateDirectory(folder).FullName;
    }

    /// <summary>Their paths from that folder, with forward slashes on every system.</summary>
    public static IEnumerable<string> FilesBelow(string folder, string pattern = "*") => Directory
        .EnumerateFiles(folder, pattern, SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/'));

    /// <summary>The path of a file, whose folder is made if there is none.</summary>
    public static string Place(params string[] parts)
    {
        string file = Path.Combine(parts);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        return file;
    }

    public static void Copy(string from, string to, Func<string, bool>? wanted = null)
    {
        foreach (string file in FilesBelow(from).Where(wanted ?? (_ => true)))
        {
            File.Copy(Path.Combine(from, file), Place(to, file));
        }
    }
}
