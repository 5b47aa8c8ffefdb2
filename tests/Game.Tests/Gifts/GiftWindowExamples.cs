/*
 * Supplies the reward windows in the states worth looking at. The sign-in and hard-stage windows
 * depend on the player's data, so their examples set it first and open the window after.
 */
using Game.App;
using Game.Config;
using Game.Rewards;
using Game.Tests.AllWindows;

namespace Game.Tests.Gifts;

/// <summary>The sign-in before and after it is taken, each reward of a hard stage, and the strip of the gift box.</summary>
public sealed class GiftWindowExamples : IWindowExamples
{
    /// <summary>
    /// takenOn is a function so that the server's day is read when an example runs, not when the
    /// list is built. The last day is reached with yesterday as the day taken and a rewarded day of
    /// Days - 2.
    /// </summary>
    public IEnumerable<WindowExample> Examples =>
    [
        SignInOf("due", () => 0),
        SignInOf("due on the last day", () => GlobalVars.ServerTime.AddDays(-1).ToDayNumber(), rewardedDay: SignIn.Days - 2),
        SignInOf("taken", () => GlobalVars.ServerTime.ToDayNumber()),
        SignInOf("done", () => 991231),
        .. new[] { 15, 28, 37, 48, 57, 68 }.Select(stage => WindowExample.Of<UIDevilRewards>($"stage {stage}", _ =>
        {
            // The finished count is only borrowed while the window opens. It is put back so that
            // later examples don't see this stage.
            int finished = LocalUser.Current.FinishedStageCount;
            LocalUser.Current.FinishedStageCount = stage;
            Windows.Open<UIDevilRewards>();
            LocalUser.Current.FinishedStageCount = finished;
        })),
        WindowExample.Plain(nameof(UIGiftGuide)),
    ];

    /// <summary>
    /// rewardedDay starts at 0 where an example doesn't name it, which also clears what an earlier
    /// one has set.
    /// </summary>
    private static WindowExample SignInOf(string name, Func<int> takenOn, int rewardedDay = 0) => WindowExample.Of<UIDailyRewards>(name, _ =>
    {
        LocalUser.Current.DailyGetRewardDay = takenOn();
        LocalUser.Current.DailyRewardedDay = rewardedDay;
        Windows.Open<UIDailyRewards>();
    });
}
