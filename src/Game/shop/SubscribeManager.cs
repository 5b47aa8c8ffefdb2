using Game.App;

namespace Game.Shop;

/// <summary>The subscription is closed.</summary>
public sealed class SubscribeManager : BaseManager<SubscribeManager>
{
    /// <summary>It gives a booster at the start of every stage.</summary>
    public bool IsRewardItem => false;

    public PurchasedItem RewardStageItem => PurchasedItem.None;

    public bool SubscribeValidity() => false;
}
