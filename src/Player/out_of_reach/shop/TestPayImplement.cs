/*
 * Stands in for a store with fixed answers and no state, so calls work in any order and nothing
 * done in one changes the answer of another.
 */
using Foundation;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>A back end without a store: it logs, never answers, and holds every subscription. No edition uses it.</summary>
public sealed class TestPayImplement : PayImplement
{
    public bool IsShowWaitUI()
    {
        Tell();
        return true;
    }

    public void InitPayment() => Tell();

    /// <summary>
    /// Only logs. No order is made and no result is reported, so a caller that waits for one goes
    /// on waiting.
    /// </summary>
    public void Purchase(string productID, PurchaseMethod payType, string sdkPayType) => Tell();

    public bool CheckSubscribe(string productID) => true;

    /// <summary>
    /// Every call gives a full minute, so the time never runs down.
    /// </summary>
    public TimeSpan GetSubcribeLeftTime(string productID) => TimeSpan.FromMinutes(1);

    public bool IsFreeTrial(string productID) => true;

    public string GetProductPrice(string productID) => "";

    /// <summary>
    /// Reports success from the start, even if InitPayment was never called.
    /// </summary>
    public PayImplementState GetInitState() => PayImplementState.InitSuccess;

    public bool FinishPurchase(long orderId) => true;

    public void AddProduct(string productID)
    {
    }

    public void AddSubscribe(string productID)
    {
    }

    public void RestorePurchases()
    {
    }

    public void RenewSubscriptions()
    {
    }

    public void Update()
    {
    }

    private static void Tell() => Log.Info("Paying in test payment");
}
