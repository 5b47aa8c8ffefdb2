/*
 * Fills a PaymentCatalogue from a fixed table, for the one channel and edition that sell anything.
 * Each row becomes an entry with a single product, filed under the way to pay that is set just
 * before the loop. In all other cases no products are added.
 */
using System.Globalization;
using Game.Config;

namespace Game.Shop;

/// <summary>What each channel and edition sells. The ids are registered with the store, so no download may change them.</summary>
public static class ProductRange
{
    /// <summary>
    /// The closing dot matters: "vip1" becomes an id that contains ".vip", and by that
    /// PaymentSubItem knows a subscription.
    /// </summary>
    private const string IdPrefix = "com.qev.game.marbletwist.";

    /// <summary>The coins are more than the names say.</summary>
    private static readonly (PayIndex Index, string Name, string Id, float Price, int Coins, int Hearts, string Token)[] Tinselbay =
    [
        (PayIndex.Pay_StarterPack, "starter package", "starterpack", 0.99f, 0, 0, "q4tm8w"),
        (PayIndex.Pay_Coin100, "100 gold coins", "coins100", 0.99f, 100, 0, "h7kp3e"),
        (PayIndex.Pay_Coin600, "550 gold coins", "coins550", 4.99f, 700, 0, "w2ne6b"),
        (PayIndex.Pay_Coin1300, "1150 gold coins", "coins1150", 9.99f, 1450, 6, "c9tq4x"),
        (PayIndex.Pay_Coin2900, "2400 gold coins", "coins2400", 19.99f, 3000, 6, "f6wd2n"),
        (PayIndex.Pay_Coin6000, "5200 gold coins", "coins5200", 39.99f, 6200, 6, "r3pe7m"),
        (PayIndex.Pay_Coin16000, "14000 gold coins", "coins14000", 99.99f, 18000, 6, "k5zh1t"),
        (PayIndex.Pay_Pack3, "Super_Valuable_1", "pack3", 0.99f, 0, 0, "n8wf5q"),
        (PayIndex.Pay_Pack4, "Economy_Pack_5", "pack4", 4.99f, 0, 0, "p2ht9e"),
        (PayIndex.Pay_Pack5, "Heart_Pack_10", "pack5", 9.99f, 0, 0, "d7mq3b"),
        (PayIndex.Pay_Pack6, "Level_Pack_30", "pack6", 29.99f, 0, 0, "t4kx6h"),
        (PayIndex.Pay_Pack7, "Limited_Valuable_5", "pack7", 4.99f, 0, 0, "e9rn2w"),
        (PayIndex.Pay_Pack8, "Limited_Need_15", "pack8", 14.99f, 0, 0, "m3bt8q"),
        (PayIndex.Pay_Pack9, "Limited_Fans_30", "pack9", 29.99f, 0, 0, "x6dh5p"),
        (PayIndex.Pay_Pack10, "Limited_Luxury_50", "pack10", 49.99f, 0, 0, "w8qt4c"),
        (PayIndex.Pay_Pack11, "Step_Pack_1", "pack11", 0.99f, 0, 0, "q4tm8w"),
        (PayIndex.Pay_Piggy1, "Pay_Piggy1", "piggy1", 5.99f, 0, 0, "b5mk9d"),
        (PayIndex.Pay_Piggy2, "Pay_Piggy2", "piggy2", 14.99f, 0, 0, "z2fr7k"),
        (PayIndex.Pay_Piggy3, "Pay_Piggy3", "piggy3", 49.99f, 0, 0, "h9wt3n"),
        (PayIndex.Subscription1, "Subscription", "vip1", 4.99f, 0, 0, ""),
    ];

    /// <summary>
    /// Call it once for each catalogue. A second run would find the entries there and throw an
    /// ArgumentException on adding the same way to pay again.
    /// </summary>
    public static void InitPayment(PaymentCatalogue catalogue, string channelName, SkinName edition)
    {
        if (channelName != nameof(Channel.GooglePlay))
        {
            return;
        }

        // Must precede the loop: the None passed below resolves to this value, and
        // GetDefaultSubItem looks the product up by it.
        catalogue.PayingMethod = PurchaseMethod.Store_IAP;
        foreach ((PayIndex index, string name, string id, float price, int coins, int hearts, string token) in edition == SkinName.Tinselbay ? Tinselbay : [])
        {
            // The invariant culture keeps the decimal point on any device, so 4.99 gives "$4.99"
            // and never "$4,99".
            string priceText = string.Create(CultureInfo.InvariantCulture, $"${price:F2}");
            // The coins also decide whether the entry counts as a coin package: Pay_Coin600 with
            // 700 does, Pay_StarterPack with 0 doesn't.
            PaymentItem item = catalogue.AddPaymentItem((int)index, name, IdPrefix + id, priceText, price, coins, PurchaseMethod.None);
            item.adjustKey = token;
            item.GetDefaultSubItem().AddMaxHeartCount = hearts;
        }
    }
}
