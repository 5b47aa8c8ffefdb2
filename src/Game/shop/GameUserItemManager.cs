using Game.App;

namespace Game.Shop;

/// <summary>There are no items to own yet.</summary>
public sealed class GameUserItemManager : BaseManager<GameUserItemManager>
{
    public int GetItemCount(PurchasedItem item) => 0;
}
