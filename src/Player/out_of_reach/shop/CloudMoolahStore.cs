/*
 * Sets up the shared store back end for another payment provider and replaces its subscription
 * methods with fixed answers, empty bodies or exceptions.
 */
using Game.Config;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>A back end that pays through another provider, which knows no subscriptions. No edition uses it.</summary>
public sealed class CloudMoolahStore(PaymentManager payments, IStoreService store)
    : StoreBackEnd(payments, store, PurchaseMethod.CloudMoolahStore)
{
    public override void InitPayment()
    {
        // Provider and product go into the configuration before the base method runs, so they are
        // already there when it starts the store.
        Configuration.Provider = (GameEnviroment.Instance.CloudMoolahAppKey, GameEnviroment.Instance.CloudMoolahHashKey, Production: true);
        AddProduct("100.gold.coins");
        base.InitPayment();
    }

    public override bool IsShowWaitUI() => false;

    /// <summary>
    /// Says yes to any id without looking it up. The time left and the trial can't be asked for
    /// afterwards: both throw.
    /// </summary>
    public override bool CheckSubscribe(string productID) => true;

    public override TimeSpan GetSubcribeLeftTime(string productID) => throw new NotImplementedException();

    public override bool IsFreeTrial(string productID) => throw new NotImplementedException();

    public override void AddSubscribe(string productID)
    {
    }

    public override void RestorePurchases()
    {
    }

    public override void RenewSubscriptions()
    {
    }
}
