using Foundation;
using Game.Config;

namespace Game.Shop;

/// <summary>What the store said of a subscription at the start or at its purchase. The time left doesn't run in between.</summary>
internal static class SavedSubscription
{
    private const string HeldKey = "Subscription_";
    private const string LeftTimeKey = "SubscriptionLeftTime_";
    private const string FreeTrialKey = "SubscriptionFreeTrial_";
    private const int InTrial = 0;
    private const int NotInTrial = 1;

    public static bool IsHeld(string productId) => DB.GetInt(HeldKey + productId) > 0;

    public static TimeSpan LeftTime(string productId) => TimeSpan.FromSeconds(int.CreateSaturating(DB.GetLong(LeftTimeKey + productId)));

    public static bool IsFreeTrial(string productId) => DB.GetInt(FreeTrialKey + productId, NotInTrial) == InTrial;

    public static void Keep(SubscriptionInfo subscription)
    {
        string id = subscription.ProductId;
        DB.SetInt(HeldKey + id, 1);
        DB.SetLong(LeftTimeKey + id, int.CreateSaturating(subscription.Remaining.TotalSeconds));
        DB.SetInt(FreeTrialKey + id, subscription.IsFreeTrial ? InTrial : NotInTrial);
        Log.Info("subscription", ("order", subscription.OrderId), ("product", id), ("expires", subscription.Expires), ("trial", subscription.IsFreeTrial));
    }

    public static void Drop(string productId)
    {
        DB.DeleteKey(HeldKey + productId);
        DB.DeleteKey(LeftTimeKey + productId);
    }
}
