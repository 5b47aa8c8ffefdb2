using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;

namespace Game.Shop;

/// <summary>The subscription.</summary>
internal sealed class SubscribeFeature : Feature<SubscribeManager>
{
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
}
