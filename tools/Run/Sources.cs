using System.Xml;
using System.Xml.Linq;

namespace Run;

/// <summary>Finds the files that a program is compiled from, far quicker than asking the build.</summary>
internal static class Sources
{
    private static readonly string[] SharedSettings = ["Directory.Build.props", "Directory.Build.targets", "Directory.Packages.props"];

    /// <summary>Those in its folder, the settings above it, those it takes in from outside, and the same for each project it refers to.</summary>
    public static HashSet<string> OfProject(string project)
    {
        HashSet<string> files = [];
        AddProject(Path.GetFullPath(project), files, []);
        return files;
    }

    public static IEnumerable<string> Below(string folder) => !Directory.Exists(folder) ? [] : Directory
        .EnumerateDirectories(folder)
        .Where(inner => Path.GetFileName(inner) is not ("bin" or "obj"))
        .SelectMany(Below)
        .Concat(Directory.EnumerateFiles(folder));

    private static void AddProject(string project, HashSet<string> files, HashSet<string> seen)
    {
        if (!seen.Add(project))
        {
            return;
        }

        string folder = Path.GetDirectoryName(project)!;
        files.UnionWith(Below(folder));
        files.UnionWith(SettingsFrom(folder));
        foreach (string include in Includes(project))
        {
            string[] parts = include.Split('*');
            string path = Path.GetFullPath(parts[0], folder);
            if (path.EndsWith(".csproj", StringComparison.Ordinal))
            {
                AddProject(path, files, seen);
            }
            else if (include.StartsWith("..", StringComparison.Ordinal))
            {
                files.UnionWith(parts.Length > 1 ? Below(Path.GetDirectoryName(path)!) : [path]);
            }
        }
    }

    private static IEnumerable<string> SettingsFrom(string? folder) => folder is null ? [] : SharedSettings
        .Select(name => Path.Combine(folder, name))
        .Where(File.Exists)
        .Concat(SettingsFrom(Path.GetDirectoryName(folder)));

    private static string[] Includes(string project)
    {
        try
        {
            return [.. XDocument.Load(project).Descendants().Attributes("Include").SelectMany(include => include.Value.Replace('\\', '/').Split(';'))];
        }
        catch (Exception exception) when (exception is IOException or XmlException)
        {
            // The build will say what is wrong with it.
            return [];
        }
    }
}
