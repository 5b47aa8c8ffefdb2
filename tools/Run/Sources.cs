using System.Xml;
using System.Xml.Linq;

namespace Run;

/// <summary>Finds the files that a program is compiled from, far quicker than asking the build.</summary>
internal static class Sources
{
    private static readonly string[] SharedSettings = ["Directory.Build.props", "Directory.Build.targets", "Directory.Packages.props"];

    /// <summary>Those in its folder, the settings above it, what these and the project take in from outside, and the same for each project it refers to.</summary>
    /// <param name="project">Or the solution, which refers to all.</param>
    public static HashSet<string> OfProject(string project)
    {
        HashSet<string> files = [];
        Add(Path.GetFullPath(project), files, []);
        return files;
    }

    /// <summary>The file itself, or all files in the folder.</summary>
    public static IEnumerable<string> Below(string path)
    {
        if (!Directory.Exists(path))
        {
            return File.Exists(path) ? [path] : [];
        }

        return Directory.EnumerateDirectories(path)
            .Where(inner => Path.GetFileName(inner) is not ("bin" or "obj"))
            .SelectMany(Below)
            .Concat(Directory.EnumerateFiles(path));
    }

    /// <param name="buildFile">The solution, a project or shared settings.</param>
    private static void Add(string buildFile, HashSet<string> files, HashSet<string> seen)
    {
        if (!seen.Add(buildFile))
        {
            return;
        }

        string folder = Path.GetDirectoryName(buildFile)!;
        files.Add(buildFile);
        if (IsProject(buildFile))
        {
            files.UnionWith(Below(folder));
            SettingsFrom(folder).ToList().ForEach(settings => Add(settings, files, seen));
        }

        foreach (string include in Includes(buildFile))
        {
            string[] parts = include.Split('*');
            string path = Path.GetFullPath($"{folder}/{parts[0]}");
            if (IsProject(path))
            {
                Add(path, files, seen);
            }
            else
            {
                files.UnionWith(Below(parts.Length > 1 ? Path.GetDirectoryName(path)! : path));
            }
        }
    }

    private static bool IsProject(string file) => file.EndsWith(".csproj", StringComparison.Ordinal);

    private static IEnumerable<string> SettingsFrom(string? folder) => folder is null ? [] : SharedSettings
        .Select(name => Path.Combine(folder, name))
        .Where(File.Exists)
        .Concat(SettingsFrom(Path.GetDirectoryName(folder)));

    /// <summary>Packages among them are no files, and so do no harm.</summary>
    private static string[] Includes(string buildFile)
    {
        try
        {
            return
            [
                .. XDocument.Load(buildFile).Descendants().Attributes()
                    .Where(attribute => attribute.Name.LocalName is "Include" or "Path")
                    .SelectMany(include => include.Value.Replace("$(MSBuildThisFileDirectory)", "").Replace('\\', '/').Split(';')),
            ];
        }
        catch (Exception exception) when (exception is IOException or XmlException)
        {
            // The build will say what is wrong with it.
            return [];
        }
    }
}
