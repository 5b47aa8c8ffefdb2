namespace Game.Shop;

public enum PurchaseNews
{
    /// <summary>The store can't be reached yet.</summary>
    NotReady,

    /// <summary>Nothing is sold here.</summary>
    StoreHidden,

    Failed,

    /// <summary>By the player, in the store.</summary>
    Cancelled,

    /// <summary>The wait for the store has ended without an answer.</summary>
    GivenUp,
}
