using Foundation;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <content>What the store knows of subscriptions.</content>
public sealed partial class PaymentManager
{
    private Action? _subscriptionCallback;
    private Action? _subscriptionCancelCallback;

    /// <summary>It is held, though it may have ended.</summary>
    public bool IsSubscribe(int payindex) => GetPaymentSubItem(payindex) is { } product && CurremtPayImplement?.CheckSubscribe(product.ProductId) == true;

    /// <summary>Seconds, as of the start or the purchase; -1 when none is held.</summary>
    public long SubscribeLeftTime(int payindex) =>
        IsSubscribe(payindex) ? (long)new SavedSubscription(GetPaymentSubItem(payindex)!.ProductId).LeftTime.TotalSeconds : -1;

    /// <summary>What is left of it now; nothing when none is held.</summary>
    public TimeSpan SubscriptionLeft(int payindex) =>
        IsSubscribe(payindex) ? LastSubscription(payindex)?.Remaining ?? TimeSpan.FromSeconds(SubscribeLeftTime(payindex)) : TimeSpan.Zero;

    /// <summary>What the store knows of the last one that was bought, ended or not.</summary>
    public SubscriptionInfo? LastSubscription(int payindex) =>
        GetPaymentSubItem(payindex) is { } product ? CurremtPayImplement?.GetSubscription(product.ProductId) : null;

    /// <summary>As of now, unless only the save still knows of it.</summary>
    public bool IsFreeTrial(int payindex) =>
        LastSubscription(payindex)?.IsFreeTrial ?? (GetPaymentSubItem(payindex) is { } product && CurremtPayImplement?.IsFreeTrial(product.ProductId) == true);

    /// <summary>If there is nothing to restore, only the wait's time-out ends this.</summary>
    public void Restore(Action? callback)
    {
        _subscriptionCallback = callback;
        News.Tell(SubscriptionNews.RestoreBegun);
        CurremtPayImplement?.RestorePurchases();
    }

    /// <summary>Nobody waits for it any more.</summary>
    public void GiveUpRestore() => _subscriptionCallback = null;

    public void RenewSubscriptions() => CurremtPayImplement?.RenewSubscriptions();

    /// <summary>For the answers to <see cref="RenewSubscriptions"/>.</summary>
    public void RegisterSubscriptionCallBack(Action? sucCallBack, Action? cancelCallBack)
    {
        Log.Info("RegisterSubscriptionCallBack");
        _subscriptionCallback = sucCallBack;
        _subscriptionCancelCallback = cancelCallBack;
    }

    public void OnRestore(string productId)
    {
        Log.Info($"payment productID:{productId}");
        SubscribeManager.Begin();
        News.Tell(SubscriptionNews.Answered);
        Action? callback = _subscriptionCallback;
        _subscriptionCallback = null;
        Guard.Run("the end of a restore", callback);
    }

    /// <summary>True when the dates, which are UTC, begin or end the player's days as a member.</summary>
    public bool OnUpdateSubscriptionDate(DateTime expiredDate, DateTime cancelDate)
    {
        Log.Info($"OnUpdateSubscriptionDate + ex={expiredDate:s} cancel = {cancelDate:s}");
        News.Tell(SubscriptionNews.Answered);
        bool expired = expiredDate < SteadyClock.UtcNow;
        bool isMember = LocalUser.Current.GetVipDays() >= 0;
        bool ends = cancelDate.Year >= SubscriptionInfo.FirstYear || (expired && isMember);
        bool begins = !expired && !isMember;
        Guard.Run("a change of the subscription", ends ? _subscriptionCancelCallback : begins ? _subscriptionCallback : null);
        return ends || begins;
    }

    /// <summary>One that has ended is held no more, and can be bought again.</summary>
    internal void ReleaseSubscription(int payindex)
    {
        if (IsSubscribe(payindex) && SubscriptionLeft(payindex) <= TimeSpan.Zero)
        {
            new SavedSubscription(GetPaymentSubItem(payindex)!.ProductId).Drop();
        }
    }
}
