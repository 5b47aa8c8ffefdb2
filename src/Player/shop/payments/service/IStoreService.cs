namespace Game.Shop;

/// <summary>The store outside the game, which takes the money. It answers in a later <see cref="Update"/>, never inside a call.</summary>
public interface IStoreService
{
    /// <summary>After its answer it reports every purchase that was paid and not finished.</summary>
    void Initialize(IStoreListener listener, StoreConfiguration configuration);

    void Purchase(PurchaseRequest request);

    /// <summary>Reports a purchase anew. False unless it was paid and not finished.</summary>
    bool ReportAgain(long orderId);

    /// <summary>The player has the goods for good, so the purchase is reported no more. False when the store couldn't note that.</summary>
    bool Finish(long orderId);

    /// <summary>The last one that was bought, ended or not.</summary>
    SubscriptionInfo? GetSubscription(string productId);

    /// <summary>On Apple's machines: after its answer it reports the subscriptions that still run.</summary>
    void RestoreTransactions(Action<bool> answer);

    /// <summary>On Apple's machines: all subscriptions that were ever bought. Never answers if it fails.</summary>
    void RefreshReceipt(Action<IReadOnlyList<SubscriptionInfo>> answer);

    /// <summary>Once a tick.</summary>
    void Update();
}
