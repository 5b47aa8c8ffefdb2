namespace Game.Shop;

/// <summary>An item's row in the catalogue.</summary>
/// <param name="Price">Coins for one.</param>
/// <param name="UnLockNum">Units meant to come with its unlocking. Only the table knows of them.</param>
/// <param name="UnLockStage">Finished stages from which it can be used.</param>
/// <param name="IsStore">Sold in the store's item tab.</param>
/// <param name="UseInBag">The bag offers to use it.</param>
public sealed record GameItem(
    PurchasedItem Item,
    int Price,
    int UnLockNum,
    int UnLockStage,
    bool IsStore,
    int StoreOrder,
    int BagOrder,
    bool UseInBag);
