/*
 * Runs whole riddle scripts with the cloud switched off and watches which windows show up. The
 * riddle's must appear, and none with Challenge in its name.
 */
using Game.App;
using Game.Cloud;

namespace Game.Tests.Riddles;

/// <summary>Plays the riddles' scripts once more, as "--cloud none" does.</summary>
public sealed class RiddlesWithoutCloudTests : ScriptedGame
{
    [Theory]
    [InlineData("whole-riddle")]
    [InlineData("four-boxes")]
    public void AllWorksAndNothingTellsOfTheChallenge(string name)
    {
        const string OnTheMap = "\nexpect hudBoards.RiddleBoard true\nexpect hudBoards.ChallengeBoard false\nexpect challenge.tickets 0";
        // The saved value goes before the script and the expectations after it, so they are
        // checked at its end.
        string script = $"save ChallengeNoticeRepeats 1\n{File.ReadAllText(Repository.PathOf($"tests/scripts/riddles/{name}.txt"))}{OnTheMap}";
        HashSet<string> seen = [];

        // Windows are gathered after every tick, as one that closes again would be missed at the
        // end.
        string? failure = Run(new() { Script = script, Cloud = CloudOptions.None }, afterTick: _ => seen.UnionWith(VisibleWindows()));

        Assert.True(failure is null, string.Join('\n', [failure, .. Errors]));
        Assert.Contains("UIRiddle", seen);
        Assert.DoesNotContain(seen, window => window.Contains("Challenge", StringComparison.Ordinal));
    }

    private static IEnumerable<string> VisibleWindows() => Only<UIWindowManager>.Instance?.Windows.Where(window => window.Visible).Select(window => window.prefabName) ?? [];
}
