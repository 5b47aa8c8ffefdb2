using Game.App;

namespace Game.Shop;

/// <summary>The name and the picture under which the store asks for an order.</summary>
internal static class OrderLooks
{
    private static readonly string[] Presents = ["GiftRed", "GiftGreen", "GiftViolet"];

    public static (string Title, string Picture) Of(Order order, PaymentCatalogue catalogue) => catalogue.GetPaymentItemProductID(order.ProductId) switch
    {
        { GiveCoins: > 0 } coins => (Localization.Get("ProductCoins", coins.GiveCoins), $"Coin{coins.PayItem.PayIndex}"),
        { IsSubscription: true } => (Localization.Get("ProductSubscription"), "SubscribePass"),
        _ when order.Pack is { } id && GiftPacks.Find(id) is { } pack => (GiftPacks.NameOf(pack), PictureOf(id)),
        _ => (Localization.Get("ProductGift"), Presents[0]),
    };

    private static string PictureOf(int pack) => pack switch
    {
        GiftPacks.Continue => nameof(PurchasedItem.ItemAfterGame_PlusStep),

        // The first of the pictures is that of the free bank.
        >= GiftPacks.FirstPiggy and <= GiftPacks.LastPiggy => $"Piggy{pack - GiftPacks.FirstPiggy + 2}",
        _ => Presents[Math.Abs(pack % Presents.Length)],
    };
}
