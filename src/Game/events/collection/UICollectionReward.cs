using Game.Shop;

namespace Game.Events;

/// <summary>Gives a step of the collection, and for a video once more, but for its periods of free use.</summary>
public sealed class UICollectionReward() : EventRewardWindow("rainbow")
{
    protected override bool IsDue => Collection.CheckRewardState();

    protected override GameRewards Bonus => new([.. rewards.Items.Where(static entry =>
        entry is not ({ ItemId: PurchasedItem.Item_InfiniteHeart } or { ItemId: PurchasedItem.ItemPreGame_AddEatColor, TimeLimit: > 0 }))]);

    private static CollectionManager Collection => CollectionManager.Instance!;

    protected override GameRewards GetRewardItems() => Collection.GetRewardItems();

    protected override bool Book() => Collection.ClaimStep();

    protected override void OnClickClaimDouble()
    {
        Collection.SendRewards(Bonus);
        AdEvents.Send("collecttime:Ads_collecttime");
        if (Visible)
        {
            Fly(Close);
        }
    }
}
