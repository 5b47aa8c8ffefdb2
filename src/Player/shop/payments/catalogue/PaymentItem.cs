namespace Game.Shop;

/// <summary>Something that is sold for money, with its product for each way to pay.</summary>
public sealed class PaymentItem(PaymentCatalogue catalogue)
{
    private const int NoOrder = 9999;

    public required int PayIndex { get; init; }

    /// <summary>For the log and the analytics; players never read it.</summary>
    public required string ItemName { get; init; }

    public OrderedDictionary<PurchaseMethod, PaymentSubItem> SubItems { get; } = [];

    public required bool CoinPackage { get; init; }

    /// <summary>The token of the attribution event for a purchase; empty for none.</summary>
    public string adjustKey { get; set; } = "";

    /// <summary>Its revenue isn't reported.</summary>
    public bool isSubscription { get; set; }

    /// <exception cref="KeyNotFoundException">It can't be paid in the way that is in use.</exception>
    public PaymentSubItem GetDefaultSubItem() => SubItems[catalogue.PayingMethod];

    public int GetMinSubOrder() => GetMinOrderSubItem()?.Order ?? NoOrder;

    public PaymentSubItem? GetMinOrderSubItem() => SubItems.Values.MinBy(product => product.Order);
}
