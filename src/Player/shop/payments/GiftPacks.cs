using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Rewards;

namespace Game.Shop;

/// <summary>Sells the packs of the table "GiftBag", for money or for coins, to whichever window asks.</summary>
public static class GiftPacks
{
    /// <summary>Comes with five steps in a lost stage.</summary>
    public const int Continue = 11;

    public const int WithoutAds = 12;
    public const int FirstPiggy = 16;
    public const int LastPiggy = 18;

    internal const string Source = "OldGiftPack";

    /// <summary>The pack that the store offers for some time.</summary>
    internal static readonly Saved<int> OfferedPack = new("TimeBag", 0);

    /// <summary>Ticks.</summary>
    internal static readonly Saved<long> EndOfOffer = new("TimeBagExpireDate", 0);

    private const int TimeBag = 1;

    public static GiftBag? Find(int id) => CapsConfig.GiftBags.Find(pack => pack.Id == id);

    public static bool CostsCoins(GiftBag pack) => pack.PayType == 0;

    /// <summary>None for a pack that costs coins, and for one that the catalogue doesn't have.</summary>
    public static PaymentSubItem? ProductOf(GiftBag pack) => CostsCoins(pack) ? null : PaymentManager.GetInstance().GetPaymentSubItem(pack.PayIndex);

    /// <summary>Whether the pack can be bought for money here.</summary>
    public static bool IsOnSale(int id) => Find(id) is { } pack && ProductOf(pack) is not null;

    /// <summary>In the player's language; a downloaded pack that has no text goes by the name in its table.</summary>
    public static string NameOf(GiftBag pack) =>
        Only<Texts>.Needed.Has(NameKey(pack), GameEnviroment.Instance.LanguageStr) ? Localization.Get(NameKey(pack)) : pack.Name;

    /// <summary>Books the pack once it is paid, and shows its goods in place of the pop-up.</summary>
    /// <param name="callback">Runs when that window is closed: never after a failure, nor for a delivery that came late.</param>
    /// <param name="source">See <see cref="Order.Source"/>.</param>
    /// <returns>False when nothing has happened: there is no such pack, or the coins are too few.</returns>
    public static bool BuyGiftBag(int giftBagID, Action? callback = null, string source = Order.InStore)
    {
        if (Find(giftBagID) is not { } pack)
        {
            return false;
        }

        if (CostsCoins(pack))
        {
            return BuyForCoins(pack, callback);
        }

        PaymentManager.GetInstance().BuyGiftBag(pack.PayIndex, OrderOf(pack) with { Source = source }, callback);
        return true;
    }

    internal static string NameKey(GiftBag pack) => "GiftBag_" + pack.Name.Replace(' ', '_');

    internal static Order OrderOf(GiftBag pack) => new()
    {
        Pack = pack.Id,
        Goods = [.. ContentsOf(pack).Items],
        InsteadOfCallback = pack.Id == Continue ? [RewardValue.Item(PurchasedItem.ItemAfterGame_PlusStep)] : [],
    };

    /// <summary>A piggy bank may have been filled since the order. It pays all that it holds, and never less than was ordered.</summary>
    internal static Order WithSavings(Order order)
    {
        if (PiggyManager.Instance is not { IsPaid: true } piggy || order.Pack != piggy.Pack)
        {
            return order;
        }

        IEnumerable<RewardValue> goods = order.Goods.Concat(piggy.GetPiggyRewards().Items);
        return order with { Goods = [.. goods.GroupBy(entry => (entry.Type, entry.ItemId)).Select(same => same.MaxBy(entry => entry.Value)!)] };
    }

    /// <summary>All that goes with a pack beside its goods, in the tick in which they are booked.</summary>
    internal static void CountPurchase(int id)
    {
        SavedNumbers counts = LocalUser.Current.HasBuyGiftBags;
        if (id >= 0 && id < counts.Length)
        {
            counts[id]++;
        }

        if (id == WithoutAds && GlobalVars.Ads is { } ads)
        {
            ads.HasBuyRemoveAds = true;
            ads.HideBanner();
        }

        if (Find(id) is { } pack)
        {
            if (pack.type == TimeBag)
            {
                OfferedPack.Delete();
            }

            // Between the colons stands the place of a gift offer, which these packs don't have.
            Analytics.DesignEvent($"GiftBag:Buy_{pack.Name}", pack.PayPrice);
            Analytics.DesignEvent($"GiftBag::Buy_{pack.Name}", pack.PayPrice);
        }

        CloudLoginManager.Instance?.UploadUserData();
    }

    private static GameRewards ContentsOf(GiftBag pack) =>
        pack.Id is >= FirstPiggy and <= LastPiggy && PiggyManager.Instance is { } piggy ? piggy.GetPiggyRewards() : pack.Rewards;

    private static bool BuyForCoins(GiftBag pack, Action? callback)
    {
        GameRewards goods = ContentsOf(pack);
        if (!Ledger.Spend(RewardValue.Coins((int)pack.Price), Source, goods))
        {
            return false;
        }

        CountPurchase(pack.Id);
        if (!GlobalVars.DeveloperMode)
        {
            Analytics.ItemPurchase(pack.Name, 1, (int)pack.Price);
            Analytics.ItemUse(pack.Name, 1);
        }

        News.Tell(new PackBought(goods, callback));
        return true;
    }
}
