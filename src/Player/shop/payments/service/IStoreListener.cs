namespace Game.Shop;

/// <summary>Hears the answers of an <see cref="IStoreService"/>.</summary>
public interface IStoreListener
{
    void OnInitializeFailed(StoreFailure reason);

    void ProcessPurchase(PurchaseReport purchase);

    void OnPurchaseFailed(PurchaseRequest request, StoreFailure reason);

    /// <param name="products">Those of the configuration that are for sale.</param>
    void OnInitialized(IReadOnlyList<StoreProduct> products);
}
