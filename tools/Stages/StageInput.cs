using System.Text.RegularExpressions;
using Game.Board;

namespace Tools.Stages;

/// <summary>A stage that somebody named on the command line.</summary>
internal sealed record StageInput(string Path, string Text, StageData Stage)
{
    public string Name => Stage.fileName!;

    /// <summary>Takes files and folders, also by their names among the stages, and what <see cref="StageName.Select"/> does, as far as it has files.</summary>
    public static IEnumerable<StageInput> Find(IReadOnlyList<string> words)
    {
        ILookup<bool, string> arePaths = words.Select(word => PathOf(word) ?? word).ToLookup(System.IO.Path.Exists);
        string[] paths =
        [
            .. arePaths[true].SelectMany(FilesOf),
            .. StageName.Select([.. arePaths[false]]).Select(name => Content.Here.StageFile(name.File)).Where(File.Exists),
        ];
        return paths.Length > 0 ? paths.Select(Read) : throw new FormatException(words.Count == 0 ? "No stage was named" : $"There is no stage {string.Join(' ', words)}");
    }

    public static StageInput Read(string path) => Read(path, File.ReadAllText(path));

    public static StageInput Read(string path, string text)
    {
        try
        {
            return new StageInput(path, text, StageFile.Read(text, System.IO.Path.GetFileNameWithoutExtension(path)));
        }
        catch (InvalidDataException fault)
        {
            throw new InvalidDataException($"{path}: {fault.Message}", fault);
        }
    }

    /// <summary>The same source with other numbers behind a line's first word. Comments and layout stay.</summary>
    public StageInput With(string word, params int[] numbers)
    {
        var line = new Regex($@"(?m)^{word}( +\d+)+");
        string wanted = $"{word} {string.Join(' ', numbers)}";
        if (!StageSource.IsSource(Text))
        {
            throw new InvalidDataException($"{Path}: only a readable source can be tuned; see ./stages convert");
        }

        // A line that is missing comes after the last of those that usually stand before it.
        int end = Regex.Match(Text, @"\A(//.*\n)*((steps|colors) .*\n)*").Length;
        return Read(Path, line.IsMatch(Text) ? line.Replace(Text, wanted, 1) : Text.Insert(end, wanted + "\n"));
    }

    private static string? PathOf(string word) => Array.Find([word, Content.Here.StageFolder(word), Content.Here.StageFile(word)], System.IO.Path.Exists);

    private static IEnumerable<string> FilesOf(string path) => !Directory.Exists(path) ? [path] : Directory
        .EnumerateFiles(path, "*.txt", SearchOption.AllDirectories)
        .Where(file => System.IO.Path.GetFileName(file) != System.IO.Path.GetFileName(Content.Here.PlanFile))
        .Order(StringComparer.Ordinal);
}
