using System.Text.RegularExpressions;
using Foundation;

namespace Game.Tests.AllWindows;

/// <summary>The states and others name windows by strings, which no compiler checks.</summary>
public sealed partial class WindowNameTests
{
    private static readonly string[] KeysOfTheSave = ["UIRiddleFirstPassStage", "UIGameEndWatchVideoCount"];

    [Fact]
    public void EachWindowThatTheCodeNamesIsBuilt()
    {
        // Keys of texts and objects of templates are named the same way.
        Texts texts = Texts.Load(Repository.PathOf("content/Texts"));
        HashSet<string> known = [.. WindowNames.Built, .. Find(ObjectName(), "content/Templates", "*.txt").Select(found => found.Name)];
        List<(string File, string Name)> named = [.. Find(QuotedName(), "src/Game", "*.cs")];

        string[] faults =
        [
            .. named.Where(found => !known.Contains(found.Name) && !texts.Has(found.Name) && !KeysOfTheSave.Contains(found.Name))
                .Select(found => $"{found.File}: \"{found.Name}\" is no window, text or object"),
        ];

        Assert.NotEmpty(named);
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    private static IEnumerable<(string File, string Name)> Find(Regex name, string folder, string files) => Directory
        .EnumerateFiles(Repository.PathOf(folder), files, SearchOption.AllDirectories)
        .SelectMany(file => name.Matches(File.ReadAllText(file)).Select(match => (Path.GetFileName(file), match.Groups[1].Value)))
        .Distinct();

    [GeneratedRegex("\"(UI[A-Z]\\w*)\"")]
    private static partial Regex QuotedName();

    [GeneratedRegex(@"^ +(UI[A-Z]\w*)", RegexOptions.Multiline)]
    private static partial Regex ObjectName();
}
