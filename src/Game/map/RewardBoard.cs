using Game.App;
using Game.Shop;

namespace Game.Map;

/// <summary>A board beside the road, which pays when the player reaches it.</summary>
public static class RewardBoard
{
    private const int Slot = 5;

    /// <summary>Books the first entry, which is all that a board pays, and lets the window wait for a quiet moment.</summary>
    public static void Pay(GameRewards rewards)
    {
        if (rewards.Items is [RewardValue first, ..] && Ledger.Grant(first with { TimeLimit = 0 }, "UnLock"))
        {
            UIUnlockItem window = Windows.Get<UIUnlockItem>();
            window.SetRewards(rewards);
            MapPopManager.SetPopWindowInMap(window, Slot);
        }
    }
}
