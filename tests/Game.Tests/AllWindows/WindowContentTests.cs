using Game.Config;

namespace Game.Tests.AllWindows;

/// <summary>
/// What every window shows is kept in a file. Whoever changes a window sees there what else has changed with it, and
/// writes the file anew with "WRITE=1 ./test --filter WindowContent".
/// </summary>
public sealed class WindowContentTests : WindowTour
{
    private static readonly string Kept = Repository.PathOf("tests/Game.Tests/AllWindows/contents.txt");

    [Fact]
    public void EveryWindowShowsWhatIsWrittenOfIt()
    {
        List<string> shown = [];
        Visit(Examples, Language.English, wide: false, (example, window) =>
        {
            Play(1);
            shown.AddRange(WindowContent.Of(window).Select(line => $"{example}: {line}"));
        });

        if (Environment.GetEnvironmentVariable("WRITE") == "1" && !ShowsOnlySome)
        {
            File.WriteAllLines(Kept, shown);
        }

        string[] kept = [.. File.ReadLines(Kept).Where(line => !ShowsOnlySome || Examples.Exists(example => line.StartsWith($"{example}: ", StringComparison.Ordinal)))];
        string[] changes = [.. kept.Except(shown).Select(line => $"- {line}"), .. shown.Except(kept).Select(line => $"+ {line}")];
        Assert.True(changes.Length == 0, $"If all this is meant, run WRITE=1 ./test --filter WindowContent\n{string.Join('\n', changes.Take(40))}");
    }
}
