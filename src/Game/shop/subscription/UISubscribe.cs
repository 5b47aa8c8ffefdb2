using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>Offers the subscription: what it gives, for how long and at what price.</summary>
public sealed class UISubscribe : UIWindow
{
    private bool _clickSubscribe;
    private int _purchases;

    private static SubscribeManager? Subscription => SubscribeManager.Instance;

    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("SubscribeBtn", OnClickSubscribe);
        AddButtonClick("RestoreBtn", OnClickRestore).Node.Active = false;
        AddLink("TermsofUseBtn", GameEnviroment.Instance.Url_TermsofUse);
        AddLink("PrivacyPolicyBtn", GameEnviroment.Instance.Url_PrivacyPolicy);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _clickSubscribe = false;
        _purchases = PaymentManager.PurchaseCount;
        bool trial = Subscription?.HasFreeTrial == true;
        string? price = Subscription?.Product?.PriceStr;
        GetChild("Sale").Active = price is not null;
        GetChild("NotSold").Active = price is null;
        GetChild("Trial").Active = trial;
        GetChildComponent<Label>("SubscribeBtnLabel").Key = trial ? "Subscribe_Free" : "Subscribe";
        GetChildComponent<Label>("Price").Text = price ?? "";
        GetChildComponent<Label>("TrialDays").SetKey("SubscribeTrialDays", StoreStandIn.TrialDays);
        GetChildComponent<Label>("Terms").SetKey("SubscribeTerms", StoreStandIn.SubscriptionDays + (trial ? StoreStandIn.TrialDays : 0), price);
    }

    /// <summary>One that was ordered earlier may arrive while the player looks on.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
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
