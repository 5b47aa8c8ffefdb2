using Game.Config;
using Game.Shop;

namespace Game.Map;

/// <summary>Pays what a board beside the road gives, when the player reaches it.</summary>
public static class RewardBoard
{
    private const int BombStage = 14;
    private const int FormerBombStage = 13;

    private static readonly Saved<int> SavedStage = new("LastRewardBoard", 0);

    /// <summary>The stage of the last board that has paid. In older saves the bomb's stood a stage earlier.</summary>
    public static int LastPaid => SavedStage.Value == FormerBombStage ? BombStage : SavedStage.Value;

    /// <summary>However often the player arrives at a board, it pays once.</summary>
    /// <returns>True when it pays now.</returns>
    public static bool Reach(LevelRewards board)
    {
        if (board is { IsOfGate: false, rewards: { } rewards } && board.Stage > LastPaid)
        {
            SavedStage.Value = board.Stage;
            Journey.Announce(MapNews.Board);
            return Pay(rewards);
        }

        return false;
    }

    /// <summary>Books the first entry, which is all that a board pays.</summary>
    public static bool Pay(GameRewards rewards) => rewards.Items is [RewardValue first, ..] && Ledger.Grant(first with { TimeLimit = 0 }, "UnLock");
}
