using Game.Config;

namespace Tests.Shared;

/// <summary>The tables and stages in a folder where a test may damage them.</summary>
internal static class ContentCopy
{
    public static string In(string parent)
    {
        string copy = Path.Combine(parent, "content");
        IEnumerable<string> folders = Directory.GetDirectories(ConfigFiles.ContentFolder)
            .Where(folder => Path.GetFileName(folder) is "Editions" or "stages" || folder.EndsWith("Config", StringComparison.Ordinal));
        foreach (string file in folders.SelectMany(folder => Directory.GetFiles(folder, "*", SearchOption.AllDirectories)).Append(Path.Combine(ConfigFiles.ContentFolder, "Enviroment.txt")))
        {
            string target = Path.Combine(copy, Path.GetRelativePath(ConfigFiles.ContentFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }

        return copy;
    }
}
