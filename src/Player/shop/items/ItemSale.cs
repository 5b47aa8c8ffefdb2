using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>An item for coins, on the spot: one unit, or three for less.</summary>
internal static class ItemSale
{
    private const int PercentForThree = 255;

    /// <summary>Where the player is, for the analytics.</summary>
    public static string Reason => GlobalVars.CurAppFlow switch
    {
        TAppFlow.GameMode_Normal => "InNormalGame",
        TAppFlow.GameMode_Riddle => "InRiddle",
        _ => "PreGame",
    };

    public static int PriceOf(PurchasedItem item, int count) => CapsConfig.GetItemPrice(item) * (count == 3 ? PercentForThree : 100 * count) / 100;

    /// <returns>False when the coins are too few.</returns>
    public static bool Buy(PurchasedItem item, int count)
    {
        if (!Ledger.Spend(RewardValue.Coins(PriceOf(item, count)), Reason, new GameRewards(RewardValue.Item(item, count))))
        {
            return false;
        }

        Analytics.ItemPurchase($"{item}", count, PriceOf(item, 1));
        return true;
    }
}
