/*
 * Supplies examples of the piggy bank and winning streak windows, each a label with an action that
 * puts the game into a state and then opens the window. The three plain piggy windows go through
 * InStates and the States table, the others through ShowArrival and ShowStreak. The state lives in
 * shared managers and the current user, so a changed FinishedStageCount is put back before the
 * example ends.
 */
using Game.App;
using Game.Booking;
using Game.Config;
using Game.Rewards;
using Game.Tests.AllWindows;

namespace Game.Tests.Rewards;

/// <summary>The piggy bank in its tiers and states, and the streak with and without a level.</summary>
public sealed class PiggyWindowExamples : IWindowExamples
{
    private static readonly (PiggyType Tier, int Coins)[] States = [(PiggyType.Free, 0), (PiggyType.Free, 45), (PiggyType.Level1, 0), (PiggyType.Level3, 10000)];

    public IEnumerable<WindowExample> Examples =>
    [
        .. InStates<UIPiggyInfo>(),
        .. InStates<UIPiggyBreak>(),
        .. InStates<UIPiggyPush>(),
        .. PiggyManager.Tiers.Skip(1).Select(tier => WindowExample.Of<UIPiggyEffect>($"{tier} arrives", window => ShowArrival(window, tier))),
        .. Enumerable.Range(0, 2).Select(level => WindowExample.Of<UIWinningStreak>($"level {level}", window => ShowStreak(window, level))),
        WindowExample.Of<UIWinningStreak>("every level won", static window =>
        {
            // ShowStreak has to run while the count stands at the total; the old count returns
            // only after the window is open.
            int finished = LocalUser.Current.FinishedStageCount;
            LocalUser.Current.FinishedStageCount = CapsConfig.TotalStageCount;
            ShowStreak(window, level: 0);
            LocalUser.Current.FinishedStageCount = finished;
        }),
    ];

    private static void ShowStreak(UIWinningStreak window, int level)
    {
        // Date and level are stored first, because Reload comes after them to bring the streak to
        // these values.
        DB.SetDate("Win_Key_Last_Active", GlobalVars.TimeNow.Date);
        DB.SetInt("Win_Key_Current_Level", level);
        WinningStreak.Instance!.Reload();
        Windows.Open(window, over: false);
    }

    private static IEnumerable<WindowExample> InStates<T>()
        where T : UIWindow, new() => States.Select(state => WindowExample.Of<T>($"{state}", window =>
        {
            PiggyGame.Save(state.Tier, state.Coins);
            Windows.Open(window, over: false);
        }));

    private static void ShowArrival(UIPiggyEffect window, PiggyType tier)
    {
        LocalUser user = LocalUser.Current;
        PiggyGame.Save(tier, 0);
        PiggyManager piggy = PiggyManager.Instance!;
        int finished = user.FinishedStageCount;
        // With an openLevel of 30 the count becomes 28 and stage 29 is booked as a first win, so
        // the arrival comes from a real booking.
        user.FinishedStageCount = piggy.Tier.openLevel - 2;
        Assert.True(piggy.BookWin(new StageOutcome(piggy.Tier.openLevel - 1, default, 1, 3) { IsFirstWin = true }));
        user.FinishedStageCount = finished;
        Windows.Open(window, over: false);
    }
}
