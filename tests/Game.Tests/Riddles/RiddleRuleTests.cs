/*
 * Follows the first riddle's box from its opening to its payment, with a restart after each step,
 * so every assertion sees what outlived the kill.
 */
using Game.Config;
using Game.Modes;
using static Game.Modes.RiddleManager;

namespace Game.Tests.Riddles;

public sealed class RiddleRuleTests : RiddleGame
{
    private const int Hour = 3600;

    [Fact]
    public void ABoxOutlastsKillsAndAnEarlierClockAndPaysOnce()
    {
        StartOnMap();
        Solve();
        Riddles.OpenCurrentBox();
        KillAndStart(hours: 1);
        Assert.InRange(First.SecondsLeft, Hour - 60, Hour);

        // The clock goes 30 hours back, yet the wait stays at about an hour and doesn't grow to
        // 31.
        KillAndStart(hours: -30);
        Assert.InRange(First.SecondsLeft, Hour - 60, Hour);

        KillAndStart(hours: 1);
        Riddles.OnRiddleStageClick(1);
        Click("UIRiddle", "GetRewardBtn");
        PlayUntil("UIUnlockItem");
        // Killed with the reward window still open: nothing is paid yet, and the box can still be
        // fetched.
        KillAndStart();
        Assert.Equal((LevelState.CAN_GET, 0), (First.State, LocalUser.Current.Coins));

        Riddles.OnRiddleStageClick(1);
        Click("UIRiddle", "GetRewardBtn");
        Click("UIUnlockItem", "OKBtn");
        KillAndStart(hours: 24);
        Assert.Equal((LevelState.CAN_OPEN, 1, 20), (First.State, First.BoxStep, LocalUser.Current.Coins));
    }
}
