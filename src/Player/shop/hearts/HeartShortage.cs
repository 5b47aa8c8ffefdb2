using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>Keeps count of how a player stood when the hearts ran out.</summary>
internal static class HeartShortage
{
    /// <summary>The statistics count a shortage once, however often it is shown; the analytics hear of each showing.</summary>
    public static void Report(bool videoOffered)
    {
        int spare = LocalUser.Current.Coins.CompareTo(CapsConfig.GetItemPrice(PurchasedItem.Item_AddOneHeart));
        if (!GlobalVars.NoMoreHeartState && LocalUser.Current.GameStatistics is { } statistics)
        {
            statistics.NoHeartWithItemCount += HeartItems.AnyOwned ? 1 : 0;
            statistics.NoHeartWithCoinsCount += !HeartItems.AnyOwned && spare > 0 ? 1 : 0;
        }

        GlobalVars.NoMoreHeartState = true;
        Analytics.DesignEvent("UI:NoMoreHeart Pop");
        if (!videoOffered && spare < 0 && !HeartItems.AnyOwned)
        {
            Analytics.DesignEvent("UI:MoreHeart Pop and No Coins and Items");
        }
    }
}
