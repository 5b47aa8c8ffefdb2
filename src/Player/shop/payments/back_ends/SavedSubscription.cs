/*
 * Holds the last known state of one subscription in three saved values, whose keys are made from
 * the product id. Instances are therefore cheap to create for a single question, and each one for
 * the same product reads the same entries.
 */
using Foundation;
using Game.Config;

namespace Game.Shop;

/// <summary>What the store said of a subscription at the start or at its purchase. The time left doesn't run in between.</summary>
internal sealed class SavedSubscription(string productId)
{
    /// <summary>
    /// These numbers are written into the save, so changing them would alter the meaning of what
    /// players already have.
    /// </summary>
    private const int InTrial = 0;
    private const int NotInTrial = 1;

    private readonly Saved<bool> _isHeld = new($"Subscription_{productId}", false);
    private readonly Saved<long> _secondsLeft = new($"SubscriptionLeftTime_{productId}", 0);
    private readonly Saved<int> _trial = new($"SubscriptionFreeTrial_{productId}", NotInTrial);

    public bool IsHeld => _isHeld.Value;

    public TimeSpan LeftTime => TimeSpan.FromSeconds(int.CreateSaturating(_secondsLeft.Value));

    public bool IsFreeTrial => _trial.Value == InTrial;

    public void Keep(SubscriptionInfo subscription)
    {
        _isHeld.Value = true;
        // Whole seconds only: 90.7 is saved as 90, and a span too long for an int is saved as
        // int.MaxValue.
        _secondsLeft.Value = int.CreateSaturating(subscription.Remaining.TotalSeconds);
        _trial.Value = subscription.IsFreeTrial ? InTrial : NotInTrial;
        Log.Info("subscription", ("order", subscription.OrderId), ("product", productId), ("expires", subscription.Expires), ("trial", subscription.IsFreeTrial));
    }

    public void Drop()
    {
        _isHeld.Delete();
        _secondsLeft.Delete();
    }
}
