using System.Numerics;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>Offers the subscription: what it gives, for how long and at what price. Who holds it reads how long it still runs.</summary>
public sealed class UISubscribe : UIWindow
{
    private Vector3 _labelOverPrice;
    private bool _clickSubscribe;
    private int _purchases;

    /// <summary>When the one that is held ends, in the player's own time.</summary>
    private DateTime _end;

    /// <summary>As the terms have it.</summary>
    private int? _daysLeft;

    private static SubscribeManager? Subscription => SubscribeManager.Instance;

    /// <summary>0 if it ends today; none when it has ended.</summary>
    private int? DaysLeft => _end > SteadyClock.Now ? (_end.Date - SteadyClock.Now.Date).Days : null;

    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("SubscribeBtn", OnClickSubscribe);
        AddButtonClick("RestoreBtn", OnClickRestore).Node.Active = false;
        SubscriberPerks.Show(this);
        _labelOverPrice = GetChild("SubscribeBtnLabel").Position;
        AddLink("TermsofUseBtn", GameEnviroment.Instance.Url_TermsofUse);
        AddLink("PrivacyPolicyBtn", GameEnviroment.Instance.Url_PrivacyPolicy);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _clickSubscribe = false;
        _purchases = PaymentManager.PurchaseCount;
        _end = SteadyClock.Now + (Subscription?.TimeLeft ?? TimeSpan.Zero);
        ShowTerms();
    }

    /// <summary>One that was ordered earlier may arrive while the player looks on, and a day or the subscription may end.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (_daysLeft != DaysLeft)
        {
            ShowTerms();
        }

        if (_purchases != PaymentManager.PurchaseCount && Windows.Front == this && Subscription is { HadSubscribe: true })
        {
            Close();
        }
    }

    public void OnClickSubscribe()
    {
        if (_clickSubscribe)
        {
            return;
        }

        _clickSubscribe = true;
        UnlessHeld(subscription =>
        {
            PaymentManager.GetInstance().BuySubscribe(SubscribeManager.PayIndex, subscription.OnSubscribeSuccess);
            SubscribeManager.Report("click_free");
        });
    }

    private void ShowTerms()
    {
        _daysLeft = DaysLeft;
        bool isHeld = _daysLeft is not null;
        bool trial = Subscription?.HasFreeTrial == true;
        string? price = Subscription?.Product?.PriceStr;
        GetChild("Sale").Active = price is not null;
        GetChild("NotSold").Active = price is null;
        GetChild("Trial").Active = trial;
        GetChildComponent<Label>("TrialDays").SetKey("SubscribeTrialDays", StoreStandIn.TrialDays);

        Label button = GetChildComponent<Label>("SubscribeBtnLabel");
        button.SetKey(trial ? "Subscribe_Free" : "Subscribe", StoreStandIn.SubscriptionDays + StoreStandIn.TrialDays);
        button.Node.Position = isHeld ? Vector3.Zero : _labelOverPrice;
        button.Node.Scale = new Vector3(isHeld ? 1.4f : 1);
        GetChild("Price").Active = !isHeld;
        GetChildComponent<Label>("Price").Text = price ?? "";

        string terms = _daysLeft switch
        {
            null => trial ? "SubscribeFirstTerms" : "SubscribeTerms",
            0 => "SubscribeEndsToday",
            1 => "SubscribeEndsTomorrow",
            _ => "SubscribeDaysLeft",
        };
        GetChildComponent<Label>("Terms").SetKey(terms, _daysLeft ?? StoreStandIn.SubscriptionDays, price, StoreStandIn.TrialDays);
    }

    private static void OnClickRestore()
    {
        Log.Info("Restore");
        UnlessHeld(subscription => PaymentManager.GetInstance().Restore(subscription.OnSubscribeSuccess));
    }

    private static void UnlessHeld(Action<SubscribeManager> request)
    {
        Subscription?.MakeRoom();
        if (Subscription is { HadSubscribe: false } subscription)
        {
            request(subscription);
        }
        else
        {
            UIMessageBox.Tell("AlreadySubscribe");
        }
    }

    private void AddLink(string button, string address) => AddButtonClick(button, () => WebPage.Open(address)).Node.Active = address.Length > 0;
}
