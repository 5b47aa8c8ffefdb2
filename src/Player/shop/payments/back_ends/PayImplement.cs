namespace Game.Shop;

/// <summary>All that the <see cref="PaymentManager"/> knows of a store. The answers come to the manager, later.</summary>
public interface PayImplement
{
    /// <summary>False where the system covers the game by itself during a purchase.</summary>
    bool IsShowWaitUI();

    void InitPayment();

    /// <summary>Asks for the manager's <see cref="PaymentManager.CurPurchasingOrder"/>.</summary>
    void Purchase(string productID, PurchaseMethod payType, string sdkPayType);

    /// <summary>Before <see cref="InitPayment"/>.</summary>
    void AddProduct(string productID);

    /// <summary>Before <see cref="InitPayment"/>.</summary>
    void AddSubscribe(string productID);

    bool CheckSubscribe(string productID);

    TimeSpan GetSubcribeLeftTime(string productID);

    bool IsFreeTrial(string productID);

    /// <summary>The store's word at this moment on the last one that was bought, ended or not. None if there was none.</summary>
    SubscriptionInfo? GetSubscription(string productID) => null;

    /// <summary>Empty when the store names none.</summary>
    string GetProductPrice(string productID);

    void RestorePurchases();

    void RenewSubscriptions();

    PayImplementState GetInitState();

    /// <summary>Has the store report an order that it was paid for. False if it doesn't know of such a payment.</summary>
    bool ReportAgain(long orderId) => false;

    /// <summary>The order's goods are on the disk, and the store may forget it. False when it couldn't be told.</summary>
    bool FinishPurchase(long orderId);

    /// <summary>Once a tick; the store's answers come from here.</summary>
    void Update();
}
