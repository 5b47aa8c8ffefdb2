/*
 * Gathers link targets and backticked paths from the Markdown pages and lists those that lead to
 * no file or folder.
 */
using System.Text.RegularExpressions;

namespace Game.Tests.House;

/// <summary>The pages that explain the repository name files that are there.</summary>
public sealed class LinkTests
{
    private static readonly string[] Folders = ["content", "docs", "src", "tests", "tools"];

    [Fact]
    public void EveryLinkAndPathLeadsSomewhere() => Assert.Empty(Folders.SelectMany(folder => Repository.Files(folder, "*.md")).Append("README.md").SelectMany(DeadEndsOf));

    private static IEnumerable<string> DeadEndsOf(string page)
    {
        string text = File.ReadAllText(Repository.PathOf(page));
        // A target is resolved from the folder of its page, without its #part. Excluding the colon
        // leaves out web addresses.
        IEnumerable<string> links = Find(@"(?<=\]\()[^)#:]+(?=[)#])").Select(link => Path.Combine(Path.GetDirectoryName(page)!, link));
        // Backticked paths count from the root of the repository and must begin with one of
        // Folders.
        IEnumerable<string> paths = Find($@"(?<=`)({string.Join('|', Folders)})/[\w./-]+(?=`)");
        return links.Concat(paths).Where(path => !Path.Exists(Repository.PathOf(path))).Select(path => $"{page}: {path}");

        IEnumerable<string> Find(string pattern) => Regex.Matches(text, pattern).Select(match => match.Value);
    }
}
