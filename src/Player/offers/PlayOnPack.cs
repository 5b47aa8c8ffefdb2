using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Offers;

/// <summary>The small pack for money that comes with five steps, as its board shows it.</summary>
/// <param name="Price">Ready to read.</param>
/// <param name="RemovesAds">With it the player will have spent enough to be rid of advertisements.</param>
public sealed record PlayOnPack(string Price, IReadOnlyList<RewardValue> Goods, bool RemovesAds)
{
    /// <summary>None where the catalogue has no product for it.</summary>
    public static PlayOnPack? Find() => GiftPacks.Find(GiftPacks.Continue) is { } pack && GiftPacks.ProductOf(pack) is { } product
        ? new PlayOnPack(
            product.PriceStr,
            pack.Rewards.Items,
            GlobalVars.Ads is { HasBuyRemoveAds: false } && PaymentManager.PurchaseInTotal + product.Price >= GameEnviroment.Instance.PurchaseRemoveAds)
        : null;
}
