/*
 * Sells products and subscriptions through the platform's store, on top of the start and purchase
 * steps in StoreBackEnd. A subscription is copied into SavedSubscription when the store has
 * started and again whenever a purchase of it is reported; the questions about holding, time left
 * and trial read that copy and not the store. RestorePurchases only raises a flag, and the next
 * subscription to reach ProcessPurchase uses it up. RenewSubscriptions takes another way: it
 * passes the dates in the store's records straight to the manager.
 */
using Foundation;
using Game.Config;

namespace Game.Shop;

/// <summary>The back end in use: the platform's own store, with its subscriptions.</summary>
public sealed class IAPManager(PaymentManager payments, IStoreService store, DevicePlatform platform) : StoreBackEnd(payments, store, PurchaseMethod.Store_IAP)
{
    /// <summary>The next subscription that the store reports is one that it restores.</summary>
    private bool _isRestore;

    private bool IsApple => platform is DevicePlatform.IPhone or DevicePlatform.MacOS;

    public override void ProcessPurchase(PurchaseReport purchase)
    {
        // Find gives null before the store has started or for an unknown id. The comparison with
        // true turns that into false, so such a purchase skips the subscription step and goes
        // straight to the base.
        bool isSubscription = Find(purchase.ProductId)?.IsSubscription == true;
        Log.Info($"Norvanta IAP:{purchase.ProductId} {(isSubscription ? "Subscription" : "Consumable")}", ("order", purchase.OrderId));
        if (isSubscription && Store.GetSubscription(purchase.ProductId) is { } subscription)
        {
            Log.Info($"Norvanta IAP:Restore = {_isRestore}");
            new SavedSubscription(purchase.ProductId).Keep(subscription);
            if (_isRestore)
            {
                Log.Info($"Restore Subscription:{purchase.ProductId}");
                // Lowered before the manager is told, so one answer from the store marks one
                // subscription, and a later purchase isn't taken for a restored one.
                _isRestore = false;
                Payments.OnRestore(purchase.ProductId);
            }
        }

        // Comes last, so the saved copy is up to date when the manager hears of the purchase. The
        // base drops finished reports, but the copy above is refreshed for them too.
        base.ProcessPurchase(purchase);
    }

    public override void OnInitialized(IReadOnlyList<StoreProduct> products)
    {
        base.OnInitialized(products);
        foreach (StoreProduct product in products)
        {
            // An ended one stays held until the game has dealt with its end, and never comes back after that.
            var saved = new SavedSubscription(product.Id);
            // Must be read before Drop, which deletes it.
            bool wasHeld = saved.IsHeld;
            saved.Drop();
            // With no time remaining, a subscription that was held is kept with 0 seconds, while
            // one that wasn't stays dropped. One for which the store returns nothing is dropped in
            // both cases.
            if (product.IsSubscription && Store.GetSubscription(product.Id) is { } subscription && (wasHeld || subscription.Remaining > TimeSpan.Zero))
            {
                saved.Keep(subscription);
            }
        }
    }

    public override bool IsShowWaitUI() => platform != DevicePlatform.Android;

    public override void AddSubscribe(string productID) => Configuration.Products[productID] = true;

    public override bool CheckSubscribe(string productID) => new SavedSubscription(productID).IsHeld;

    public override TimeSpan GetSubcribeLeftTime(string productID) => new SavedSubscription(productID).LeftTime;

    public override bool IsFreeTrial(string productID) => new SavedSubscription(productID).IsFreeTrial;

    public override void RestorePurchases()
    {
        if (!IsInitialized())
        {
            Log.Warning("RestorePurchases FAIL. Not initialized.");
        }
        else if (!IsApple)
        {
            Log.Warning($"RestorePurchases FAIL. Not supported on this platform. Current = {platform}");
        }
        else
        {
            Log.Info("RestorePurchases started ...");
            Store.RestoreTransactions(answer =>
            {
                // Runs when the store answers, not when the restore is asked for. An answer of
                // false also lowers a flag left from before.
                _isRestore = answer;
                Log.Info($"RestorePurchases continuing: {answer}. If no further messages, no purchases available to restore.");
            });
        }
    }

    public override void RenewSubscriptions()
    {
        if (IsApple && IsInitialized())
        {
            Store.RefreshReceipt(Renew);
        }
    }

    private void Renew(IReadOnlyList<SubscriptionInfo> records)
    {
        foreach (SubscriptionInfo record in records)
        {
            Log.Info("subscription record", ("order", record.OrderId), ("product", record.ProductId), ("bought", record.Bought), ("expires", record.Expires));
            // Records that expire before FirstYear are logged but not passed on. Each of the
            // others makes its own call to the manager, in the order of the list.
            if (record.Expires.Year >= SubscriptionInfo.FirstYear)
            {
                Payments.OnUpdateSubscriptionDate(record.Expires, record.Cancelled);
            }
        }
    }
}
