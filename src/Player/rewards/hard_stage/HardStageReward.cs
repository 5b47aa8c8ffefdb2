using Game.Booking;
using Game.Config;
using Game.Map;
using Game.Shop;

namespace Game.Rewards;

/// <summary>What a hard stage pays for its first win, and once more for a video.</summary>
public static class HardStageReward
{
    /// <returns>Whether it has paid.</returns>
    public static bool BookWin(StageOutcome won)
    {
        bool pays = won.IsFirstWin && CapsConfig.GetHardStage(won.Stage) is { } stage && GetRewards(stage.Rewards);
        if (pays)
        {
            Journey.Announce(MapNews.HardStage);
        }

        return pays;
    }

    public static bool GetRewards(GameRewards rewards) => Ledger.Grant(rewards, "HardLevel");
}
