using Game.Board;
using Game.Shop;

namespace Game.Play;

/// <summary>The items that the board gives in one try. They are lent until its end, and are used before the player's own.</summary>
public sealed class FreeItems : SilentListener
{
    public int GetFreeItemCount { get; private set; }

    /// <summary>At least one of them was.</summary>
    public bool IsFreeItemUsed { get; private set; }

    /// <summary>The board has taken an item, wherever that came from.</summary>
    public void Spend(PurchasedItem item)
    {
        IsFreeItemUsed |= GameUserItemManager.Instance.GetItemCountByItemType(item, UserItemType.FreeBox) > 0;
        Ledger.Spend(RewardValue.Item(item), "InNormalGame");
    }

    public override void ItemWon(Position cell, int itemId)
    {
        GetFreeItemCount++;
        GameUserItemManager.Instance.AddTemporaryFreeBoxItem((PurchasedItem)itemId, 1);
    }

    internal static void Clear() => GameUserItemManager.Instance.ClearTemporaryFreeBoxItem();
}
