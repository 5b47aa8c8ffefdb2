using System.Xml.Linq;

namespace Run;

/// <summary>Finds the files that a program is compiled from, far quicker than asking the build.</summary>
internal static class Sources
{
    /// <summary>Those in its folder, those it takes in from outside, and the same for each project it refers to.</summary>
    public static HashSet<string> OfProject(string project)
    {
        HashSet<string> files = [.. Directory.EnumerateFiles(".", "Directory.*").Select(Path.GetFullPath)];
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

    private static string[] Includes(string project)
    {
        try
        {
            return [.. XDocument.Load(project).Descendants().Attributes("Include").SelectMany(include => include.Value.Replace('\\', '/').Split(';'))];
        }
        catch (Exception exception) when (exception is IOException or System.Xml.XmlException)
        {
            // The build will say what is wrong with it.
            return [];
        }
    }
}
