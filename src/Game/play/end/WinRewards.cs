using Game.App;
using Game.Booking;
using Game.IngameUi;
using Game.Rewards;

namespace Game.Play;

/// <summary>Leads through the windows that show what a win has paid, and then to its result.</summary>
public static class WinRewards
{
    /// <summary>Opens what follows a window that has shown its part, or the first. One that no win has opened just closes.</summary>
    public static void ShowNext(UIWindow? after)
    {
        IEnumerable<string> due = StageTry.Current?.End.Outcome?.Rewards.Select(WindowOf) ?? [];
        if (after is not null && !due.Contains(after.prefabName))
        {
            after.Close();
            return;
        }

        string? next = after is null ? due.FirstOrDefault() : due.SkipWhile(name => name != after.prefabName).ElementAtOrDefault(1);
        Windows.Open(next ?? nameof(UIRetry));
    }

    private static string WindowOf(WinReward reward) => reward == WinReward.Piggy ? nameof(UIPiggyEffect) : nameof(UIDevilRewards);
}
