using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Map;

/// <summary>Pays what a board beside the road gives, when the player reaches it.</summary>
public static class RewardBoard
{
    private const string PaidKey = "LastRewardBoard";

    /// <summary>The stage of the last board that has paid.</summary>
    public static int LastPaid => DB.GetInt(PaidKey);

    /// <summary>A board's window is in the queue.</summary>
    public static bool IsWaiting => MapPopManager.Waiting.OfType<UIUnlockItem>().Any();

    /// <summary>However often the player arrives at a board, it pays once.</summary>
    public static void Reach(LevelRewards board)
    {
        if (board is { IsOfGate: false, rewards: { } rewards } && board.Stage > LastPaid)
        {
            DB.SetInt(PaidKey, board.Stage);
            Pay(rewards);
        }
    }

    /// <summary>Books the first entry, which is all that a board pays, and lets the window wait for a quiet moment.</summary>
    public static void Pay(GameRewards rewards)
    {
        if (rewards.Items is [RewardValue first, ..] && Ledger.Grant(first with { TimeLimit = 0 }, "UnLock"))
        {
            UIUnlockItem window = Windows.Get<UIUnlockItem>();
            window.SetRewards(rewards);
            MapPopManager.SetPopWindowInMap(window, MapPopManager.CommonSlot);
        }
    }
}
