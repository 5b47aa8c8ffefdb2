using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>A pack of goods that the store offers.</summary>
/// <param name="Price">In coins.</param>
/// <param name="PayPrice">In money.</param>
/// <param name="type">1 for a pack that is only there for a while.</param>
/// <param name="BuyCount">How often it can be bought; -1 for as often as one likes.</param>
/// <param name="PayType">0 when it is paid with coins.</param>
public sealed record GiftBag(
    int Id,
    int PayIndex,
    string Name,
    bool IsOpen,
    float Price,
    float PayPrice,
    GameRewards Rewards,
    int type,
    int BuyCount,
    int Order,
    int PayType,
    bool ShowInStore,
    string ImgBg)
{
    private const int Unlimited = -1;

    public static bool IsGiftBagAvailable(int id) => GiftPacks.Find(id)?.IsAvailable() == true;

    public int GetHasBuyCount() => LocalUser.Current.HasBuyGiftBags.ElementAtOrDefault(Id);

    /// <summary>It is open, not sold out, and there is a way to pay for it.</summary>
    public bool IsAvailable() =>
        IsOpen && (BuyCount == Unlimited || GetHasBuyCount() < BuyCount) && (GiftPacks.CostsCoins(this) || GiftPacks.ProductOf(this) is not null);
}
