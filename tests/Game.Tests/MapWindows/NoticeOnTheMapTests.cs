/*
 * These tests check when news of an achievement may appear on the map and how long it stays. They
 * hand achievements to the notice manager and let WatchUntil tick the game, which writes the
 * visible ticks of each notice into the shared list. The tests then judge the number of entries
 * and their lengths.
 */
using Foundation;
using Game.App;
using Game.Events;
using Game.Map;

namespace Game.Tests.MapWindows;

public sealed class NoticeOnTheMapTests : GameOnTheMap
{
    private static readonly int LeastTicks = Ticks.FromSeconds(1.5);

    /// <summary>How many ticks each notice could be seen.</summary>
    private readonly List<int> _notices = [];

    private static bool IsSeen => Windows.IsVisible<UIInGameNotice>();

    [Fact]
    public void NoNewsFlashesUpJustBeforeAWindowOpens()
    {
        StartOnMap(9, walks: true, atTitle: static () =>
        {
            InGameNoticeManager.Instance.AddAchivement(Reached());
            InGameNoticeManager.Instance.AddAchivement(Reached());
        });
        WatchUntil(static () => Windows.Front is UIStageInfo);
        // Single fails if the second notice flashes up before the stage window opens.
        Assert.InRange(Assert.Single(_notices), LeastTicks, int.MaxValue);

        Windows.CloseFront();
        // Waits until the second notice is gone too, as its count isn't complete before.
        WatchUntil(() => _notices.Count == 2 && !IsSeen);
        Assert.InRange(_notices[1], LeastTicks, int.MaxValue);
    }

    [Fact]
    public void NewsWaitsWhileTheHeadWalksThroughAGate()
    {
        StartOnMap(21);
        // Shows the first area, so that the head has a way to go to stage 21.
        Map.ChangeMapArea(0, false);
        Map.HeadMoveToStage(21);
        InGameNoticeManager.Instance.AddAchivement(Reached());
        WatchUntil(static () => !Map.IsMoving());
        Assert.Empty(_notices);

        WatchUntil(() => _notices.Count == 1);
    }

    [Fact]
    public void NewsWaitsUntilTheWindowBeforeItHasFaded()
    {
        StartOnMap(9);
        Windows.Open<UISetting>();
        Play(1);
        InGameNoticeManager.Instance.AddAchivement(Reached());
        Windows.CloseFront();
        WatchUntil(() => _notices.Count == 1);
        Assert.False(Windows.IsVisible<UISetting>());
    }

    private static ArchivementData Reached() =>
        new() { id = ArchivementIDEnum.GetStarNum, targets = [10, 30], currentProgress = 1, state = ArchivementState.CanGetReward };

    /// <summary>
    /// Ticks until the condition holds, at most 1000 times, and fails if it still doesn't. Seen,
    /// seen, hidden, seen gives the entries 2 and 1. A notice already visible at the start counts
    /// on in the last entry, so there must be one by then. The condition is evaluated once more at
    /// the end and must bear that.
    /// </summary>
    private void WatchUntil(Func<bool> done)
    {
        bool wasSeen = IsSeen;
        for (int tick = 0; tick < 1000 && !done(); tick++)
        {
            Loop.Tick();
            if (IsSeen && !wasSeen)
            {
                _notices.Add(0);
            }

            if (IsSeen)
            {
                _notices[^1]++;
            }

            wasSeen = IsSeen;
        }

        Assert.True(done());
    }
}
