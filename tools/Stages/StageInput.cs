using System.Globalization;
using Game.Board;

namespace Tools.Stages;

/// <summary>A stage that somebody named on the command line.</summary>
internal sealed record StageInput(string Path, string Text, StageData Stage)
{
    public const string Folder = "content/stages";

    /// <summary>The number in the name of a stage of the map; 1 for others, so that nothing of them goes unread.</summary>
    public static int NumberOf(string path) =>
        int.TryParse(System.IO.Path.GetFileNameWithoutExtension(path).Replace("Level", ""), CultureInfo.InvariantCulture, out int number) ? number : 1;

    /// <summary>Takes numbers (7), ranges (1-30), files and folders.</summary>
    public static IEnumerable<StageInput> Find(IReadOnlyCollection<string> names) => names.Count > 0
        ? names.SelectMany(FindPaths).Select(Read)
        : throw new FormatException("No stage was named");

    public static StageInput Read(string path)
    {
        string text = File.ReadAllText(path);
        try
        {
            return new StageInput(path, text, StageFile.Read(text, System.IO.Path.GetFileNameWithoutExtension(path), NumberOf(path)));
        }
        catch (InvalidDataException fault)
        {
            throw new InvalidDataException($"{path}: {fault.Message}", fault);
        }
    }

    private static IEnumerable<string> FindPaths(string name)
    {
        if (Directory.Exists(name))
        {
            return Directory.EnumerateFiles(name, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
        }

        if (File.Exists(name))
        {
            return [name];
        }

        int[] ends = [.. name.Split('-').Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        return ends.Length <= 2 && ends.All(end => end > 0)
            ? Enumerable.Range(ends[0], ends[^1] - ends[0] + 1).Select(number => System.IO.Path.Combine(Folder, $"Level{number}.txt"))
            : throw new FileNotFoundException($"\"{name}\" is neither a stage nor a file");
    }
}
