/*
 * Stands between the PaymentManager, which calls in through PayImplement, and the store service,
 * which answers through IStoreListener. Products are first collected in Configuration, then
 * InitPayment hands them to the store with this object as the listener. OnInitialized brings the
 * store's own list, and until then purchases fail and orders can be neither reported again nor
 * finished. Answers go back to the manager by order id.
 */
using Foundation;

namespace Game.Shop;

/// <summary>What the back ends over a store service share: starting it, asking for a product, and handing on its answers.</summary>
public abstract class StoreBackEnd : IStoreListener, PayImplement
{
    /// <summary>None until the store has started.</summary>
    private IReadOnlyList<StoreProduct>? _products;

    protected StoreBackEnd(PaymentManager payments, IStoreService store, PurchaseMethod method)
    {
        Payments = payments;
        Store = store;
        // From here on, catalogue lookups that name no way to pay resolve to this one.
        payments.Catalogue.PayingMethod = method;
    }

    protected PaymentManager Payments { get; }

    protected IStoreService Store { get; }

    protected StoreConfiguration Configuration { get; } = new();

    public bool IsInitialized() => _products is not null;

    /// <summary>Nothing tries again before the next start.</summary>
    public void OnInitializeFailed(StoreFailure reason) => Log.Warning($"Init failed, reason = {reason}");

    public virtual void ProcessPurchase(PurchaseReport purchase)
    {
        // A purchase that is already finished stops here, so the manager hears only of those still
        // to be dealt with.
        if (!purchase.Finished)
        {
            Payments.OnPurchased(purchase);
        }
    }

    public void OnPurchaseFailed(PurchaseRequest request, StoreFailure reason)
    {
        Log.Info($"Purchase failed {reason}", ("order", request.OrderId));
        if (reason == StoreFailure.UserCancelled)
        {
            Payments.OnPurchaseCanceled(request.OrderId);
        }
        else
        {
            Payments.OnPurchaseFailed(request.OrderId);
        }
    }

    public virtual void OnInitialized(IReadOnlyList<StoreProduct> products)
    {
        // Set before the manager is told, because IsInitialized and Find depend on it and the
        // manager may call back at once.
        _products = products;
        Payments.OnInitSucceed();
        Log.Info($"Init succeed with {products.Count} products");
    }

    public abstract bool IsShowWaitUI();

    public virtual void InitPayment() => Store.Initialize(this, Configuration);

    public void Purchase(string productID, PurchaseMethod payType, string sdkPayType)
    {
        // There must be a current order: both paths below read its id and would throw on null.
        Order order = Payments.CurPurchasingOrder!;
        // Null covers two cases, a store that hasn't started and an id it doesn't list; only the
        // log tells them apart. Either way the manager gets its failure within this call, so no
        // order is left waiting for an answer.
        if (Find(productID) is null)
        {
            Log.Warning(IsInitialized()
                ? "BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase"
                : "BuyProductID FAIL. Not initialized.");
            Payments.OnPurchaseFailed(order.Id);
            return;
        }

        Log.Info($"Purchasing product asychronously: '{productID}'", ("order", order.Id));
        PaymentSubItem? product = Payments.GetCurrentPaymentSubItem();
        Store.Purchase(new PurchaseRequest(order.Id, productID, "developmentPayInfo", OrderLooks.TitleOf(order, product), OrderLooks.PictureOf(order, product)));
    }

    public void AddProduct(string productID) => Configuration.Products[productID] = false;

    public abstract void AddSubscribe(string productID);

    public abstract bool CheckSubscribe(string productID);

    public abstract TimeSpan GetSubcribeLeftTime(string productID);

    public abstract bool IsFreeTrial(string productID);

    public SubscriptionInfo? GetSubscription(string productID) => Store.GetSubscription(productID);

    /// <summary>
    /// Also empty before the store has started.
    /// </summary>
    public string GetProductPrice(string productID) => Find(productID)?.PriceText ?? "";

    public abstract void RestorePurchases();

    public abstract void RenewSubscriptions();

    /// <summary>Whether the store has really started is the manager's <see cref="PaymentManager.InitPaymentSDKResult"/>.</summary>
    public PayImplementState GetInitState() => PayImplementState.InitSuccess;

    /// <summary>
    /// Before the start the store isn't asked at all. Checkout takes the false as no earlier
    /// payment and places a new order.
    /// </summary>
    public bool ReportAgain(long orderId) => IsInitialized() && Store.ReportAgain(orderId);

    public bool FinishPurchase(long orderId) => IsInitialized() && Store.Finish(orderId);

    public void Update() => Store.Update();

    protected StoreProduct? Find(string productID) => _products?.FirstOrDefault(product => product.Id == productID);
}
