namespace Game.Shop;

/// <summary>A product of a store: an entry of the catalogue for one way to pay.</summary>
public sealed class PaymentSubItem
{
    /// <summary>Buying it can raise the most hearts that a player can have to this; 0 leaves them.</summary>
    public int AddMaxHeartCount { get; set; }

    public required PaymentItem PayItem { get; init; }

    public required string ProductId { get; init; }

    /// <summary>What the player reads: the store's own text, once it has started.</summary>
    public required string PriceStr { get; set; }

    /// <summary>In US dollars.</summary>
    public required float Price { get; init; }

    public required PurchaseMethod PayType { get; init; }

    public required int GiveCoins { get; init; }

    /// <summary>Its place in the store, if the store has named one.</summary>
    public int Order { get; set; }

    /// <summary>It lasts for a time, where all others are used up.</summary>
    public bool IsSubscription => PayItem.isSubscription || ProductId.Contains(".vip", StringComparison.Ordinal);
}
