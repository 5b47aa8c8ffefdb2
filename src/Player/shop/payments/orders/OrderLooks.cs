/*
 * Turns an order and its product into a title and a picture name, going by the product first, and
 * by the order's pack when the product is missing or neither gives coins nor is a subscription.
 */
using Game.App;

namespace Game.Shop;

/// <summary>The name and the picture under which the player knows an order.</summary>
internal static class OrderLooks
{
    public const string Subscription = "SubscribePass";

    private static readonly string[] Presents = ["GiftRed", "GiftGreen", "GiftViolet"];

    public static string TitleOf(Order order, PaymentSubItem? product) => product switch
    {
        { GiveCoins: > 0 } => Localization.Get("ProductCoins", product.GiveCoins),
        { IsSubscription: true } => Localization.Get("ProductSubscription"),
        _ when order.Pack is { } id && GiftPacks.Find(id) is { } pack => GiftPacks.NameOf(pack),
        _ => Localization.Get("ProductGift"),
    };

    public static string PictureOf(Order order, PaymentSubItem? product) => product switch
    {
        { GiveCoins: > 0 } => $"Coin{product.PayItem.PayIndex}",
        { IsSubscription: true } => Subscription,
        _ => PictureOf(order.Pack ?? 0),
    };

    /// <summary>
    /// An order without a pack comes in as 0. The remainder is taken before Math.Abs, so the index
    /// stays within 0 to 2 even for int.MinValue, and a remainder of -1 becomes 1.
    /// </summary>
    private static string PictureOf(int pack) => pack switch
    {
        GiftPacks.Continue => nameof(PurchasedItem.ItemAfterGame_PlusStep),

        // The first of the pictures is that of the free bank.
        >= GiftPacks.FirstPiggy and <= GiftPacks.LastPiggy => $"Piggy{pack - GiftPacks.FirstPiggy + 2}",
        _ => Presents[Math.Abs(pack % Presents.Length)],
    };
}
