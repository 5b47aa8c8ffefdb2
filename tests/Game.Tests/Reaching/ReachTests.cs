/*
 * Compares the windows that exist with those that scripts and stories reach, and with a list of
 * exceptions. The first test fails in both directions: for a window that is neither reached nor
 * listed, and for a listed one that is reached after all. The second test opens each listed window
 * by command, to show that it still works. ReadList feeds both.
 */
using Game.Tests.AllWindows;
using Game.Tests.App;
using Game.Tests.SideBySide;

namespace Game.Tests.Reaching;

/// <summary>A window is either reached by touches in some script, or tests/OutOfReach.txt says why no player can.</summary>
public sealed class ReachTests : ScriptedGame
{
    private const string List = "tests/OutOfReach.txt";

    /// <summary>Templates that stand among the windows, but are the HUD or a part of another.</summary>
    private static readonly string[] NoWindows = ["UIHud", "UIQuitGameRiddle", "UIStageInfoRiddle"];

    public static TheoryData<string> Listed => [.. ReadList()];

    /// <summary>
    /// The trait puts this test at the end, when most scripts may already have left their records,
    /// so that fewer need to be played again.
    /// </summary>
    [Fact]
    [Trait(SideBySideRunner.RunsLast, "")]
    public void WhatIsNotListedIsReachedByTouches()
    {
        // Several scripts may reach the same window. A lookup keeps them all, where a dictionary
        // would throw on the second.
        ILookup<string, string> scriptsOf = ((IEnumerable<string>)ScriptFileTests.Scripts).SelectMany(script => ReachedBy(script, tests => tests.Play(script)))
            .Concat(((IEnumerable<string>)ScriptFileTests.Stories).SelectMany(story => ReachedBy(story, tests => tests.Tell(story))))
            .ToLookup(reached => reached.Window, reached => reached.Script);
        string[] listed = [.. ReadList()];

        string[] faults =
        [
            .. WindowNames.Built.Except(NoWindows).Except(listed).Where(window => !scriptsOf.Contains(window))
                .Select(window => $"{window}: no script reaches it by touches, before its first 'open'. Write one, or say in {List} why no player can"),
            .. listed.Where(scriptsOf.Contains).Select(window => $"{window}: {scriptsOf[window].First()} reaches it. Strike it from {List}"),
        ];

        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    [Theory]
    [MemberData(nameof(Listed))]
    public void WhatIsListedIsShownByOpen(string window)
    {
        // The saved values let the game enter with progress behind it. A window that belongs to a
        // stage waits for the board, and others open on the map.
        string? failure = Run(new()
        {
            Script = $"""
                save StageAvailableCount 5
                save StageFTUEFinished 5
                save FtueType_1 5
                {(WindowExample.Plain(window).InStage ? "enter\nuntil board" : "enter map")}
                open {window}
                until window {window}
                wait 1
                """,
        });

        Assert.True(failure is null, string.Join('\n', [failure, .. Errors]));
    }

    /// <summary>What this run of the tests hasn't played yet, or has left out, is played now.</summary>
    private static IEnumerable<(string Window, string Script)> ReachedBy(string script, Action<ScriptFileTests> play)
    {
        // Null means that no record exists for this script. Playing it must create one, as the
        // result is used below without another check.
        if (ReachedWindows.Of(script) is null)
        {
            using var tests = new ScriptFileTests();
            play(tests);
        }

        return ReachedWindows.Of(script)!.Select(window => (window, script));
    }

    /// <summary>
    /// Blank lines and lines starting with # are skipped. Others are split at the first space into
    /// window and reason, so "UIFoo no way in" gives UIFoo, and "UIFoo" alone throws. Reading is
    /// lazy, so the exception comes when the result is enumerated.
    /// </summary>
    private static IEnumerable<string> ReadList() => File.ReadLines(Repository.PathOf(List))
        .Where(line => line.Length > 0 && line[0] != '#')
        .Select(line => line.Split(' ', 2, StringSplitOptions.TrimEntries) is [string window, [_, ..]] ? window : throw new FormatException($"{List} gives no reason for {line}"));
}
