namespace Game.Shop;

/// <summary>Why the store didn't start, or sold nothing.</summary>
public enum StoreFailure
{
    PurchasingUnavailable,
    PaymentDeclined,
    UserCancelled,
}
