using Game.App;

namespace Game.Shop;

/// <summary>The two items that turn into hearts.</summary>
public static class HeartItems
{
    private const int HeartsOfPack = 6;

    public static bool AnyOwned => IsOwned(PurchasedItem.Item_AddOneHeart) || IsOwned(PurchasedItem.Item_Hearts);

    /// <summary>False when the player has none, or no room for a heart.</summary>
    public static bool Use(PurchasedItem item, string reason)
    {
        int hearts = item switch
        {
            PurchasedItem.Item_AddOneHeart => 1,
            PurchasedItem.Item_Hearts => HeartsOfPack,
            _ => 0,
        };
        if (hearts == 0 || HeartManager.IsFull || !Ledger.Spend(RewardValue.Item(item), reason))
        {
            return false;
        }

        Ledger.GrantHearts(hearts, reason);
        News.Tell(BelongingsNews.HeartsFilled);
        return true;
    }

    private static bool IsOwned(PurchasedItem item) => GameUserItemManager.Instance.GetItemCount(item) > 0;
}
