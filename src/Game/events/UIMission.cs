using Engine.Scenes;
using Game.Shop;

namespace Game.Events;

/// <summary>The missions are closed, but other windows fill their rewards as it does.</summary>
public static class UIMission
{
    /// <param name="trans">Made from the part "RewardCell".</param>
    public static void RefreshReward(Node trans, RewardValue rewardvalue) => trans.Get<GoodsSlot>()?.Show(rewardvalue);
}
