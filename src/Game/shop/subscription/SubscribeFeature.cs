using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Map;

namespace Game.Shop;

/// <summary>The subscription.</summary>
internal sealed class SubscribeFeature : Feature
{
    public override void Listen() => News.Listen<SubscriptionNews>(Show);

    public override void AddTo(Dump dump) => dump.Add("subscription", () => SubscribeManager.Instance is not { } subscription ? [] : new JsonObject
    {
        ["held"] = subscription.HadSubscribe,
        ["valid"] = subscription.SubscribeValidity(),
        ["seconds"] = PaymentManager.GetInstance().SubscribeLeftTime(SubscribeManager.PayIndex),
        ["inTrial"] = PaymentManager.GetInstance().IsFreeTrial(SubscribeManager.PayIndex),
        ["trialToHave"] = subscription.HasFreeTrial,
        ["boxDue"] = subscription.IsRewardDue,
        ["booster"] = subscription.IsRewardItem(),
    });

    private static void Show(SubscriptionNews news)
    {
        switch (news)
        {
            case SubscriptionNews.RestoreBegun:
                Windows.Get<UIWait>().StartWait(Checkout.WaitSeconds, Localization.Get("RestoreWait"), null, PaymentManager.GetInstance().GiveUpRestore);
                break;
            case SubscriptionNews.Answered:
                Windows.Get<UIWait>().EndWait();
                break;
            case SubscriptionNews.Begun when SubscribeManager.Instance!.IsRewardDue:
                Windows.Open<UISubscribeReward>();
                break;
            case SubscriptionNews.Begun:
                DeliveryShow.Subscription();
                break;
            case SubscriptionNews.BoxDue:
                MapPopManager.Invite<UISubscribeReward>();
                break;
            case SubscriptionNews.Suggested:
                MapPopManager.Invite<UISubscribe>();
                break;
        }
    }
}
