/*
 * Checks the catalogue of products without opening the game or a store. One part looks at what
 * ProductRange puts in for an edition and a channel; the other builds a small catalogue by hand
 * and lets a store's list of products reduce it. xUnit creates the class anew for each test case,
 * so the catalogue starts empty.
 */
using Game.Config;
using Game.Shop;

namespace Game.Tests.Payments;

public sealed class CatalogueTests
{
    private readonly PaymentCatalogue _catalogue = new();

    [Fact]
    public void TinselbaySellsCoinsPacksAndASubscription()
    {
        ProductRange.InitPayment(_catalogue, "GooglePlay", SkinName.Tinselbay);
        Assert.Distinct(_catalogue.Products.Select(product => product.ProductId));
        Assert.Equal([1, 2, 3, 4, 5, 6], _catalogue.GetShopStoreCoinsPackage().Select(product => product.PayItem.PayIndex));
        Assert.True(_catalogue.GetPaymentSubItem(5) is { ProductId: "com.qev.game.marbletwist.coins5200", PriceStr: "$39.99", GiveCoins: 6200, AddMaxHeartCount: 6 });
        Assert.Equal(15, _catalogue.GetPaymentItemProductID("com.qev.game.marbletwist.pack11")!.PayItem.PayIndex);
        Assert.Equal(17001, _catalogue.GetMaxGiveGold(PurchaseMethod.Store_IAP));
        // The mark for a subscription is on the product, while the flag of the item that holds it
        // stays false.
        Assert.True(_catalogue.Products.Single(product => product.IsSubscription).PayItem is { PayIndex: 22, isSubscription: false });
    }

    /// <summary>
    /// The edition and the channel must both fit. The wrong edition keeps its paying method but
    /// gets no items; the wrong channel gets no method either.
    /// </summary>
    [Theory]
    [InlineData("GooglePlay", SkinName.Larkspire, PurchaseMethod.Store_IAP)]
    [InlineData("IOS", SkinName.Tinselbay, PurchaseMethod.None)]
    public void OtherEditionsAndChannelsSellNothing(string channel, SkinName edition, PurchaseMethod method)
    {
        ProductRange.InitPayment(_catalogue, channel, edition);
        Assert.Equal((method, 0, 0), (_catalogue.PayingMethod, _catalogue.PaymentItems.Count, _catalogue.GetMaxGiveGold(method)));
    }

    [Fact]
    public void AStoreThinsTheCatalogueOutAndOrdersIt()
    {
        _catalogue.AddPaymentItem(1, "one", "a", "", 1, 0, PurchaseMethod.WP_AE);
        _catalogue.AddPaymentItem(1, "one", "b", "", 1, 0, PurchaseMethod.WP_MG);
        _catalogue.AddPaymentItem(2, "two", "c", "", 1, 0, PurchaseMethod.WP_AE);
        _catalogue.AddPaymentItem(3, "three", "d", "", 1, 0, PurchaseMethod.WP_AE);
        // An item without products answers 9999 as its order.
        Assert.Equal(9999, _catalogue.AddPaymentItem(4, "four", showInStore: true).GetMinSubOrder());
        Assert.Throws<ArgumentException>(() => _catalogue.AddPaymentItem(4, "again", showInStore: true));
        // Item 2 already has a product for WP_AE. Item 1 could take two because their methods
        // differ.
        Assert.Throws<ArgumentException>(() => _catalogue.AddPaymentItem(2, "two", "e", "", 1, 0, PurchaseMethod.WP_AE));

        // The store lacks "a" and "d". Item 1 keeps "b", item 3 loses its only product and goes,
        // and so does item 4, which had none.
        _catalogue.RefreshAvailableProducts(new Dictionary<string, int> { ["b"] = 5, ["c"] = 5 });
        Assert.Equal(["b", "c"], _catalogue.Products.Select(product => product.ProductId));
        Assert.Equal(2, _catalogue.PaymentItems.Count);
        // Item 3 is gone and the other two share the order 5. The tie goes to item 2, which stands
        // before item 1 in the request.
        Assert.Same(_catalogue.GetPaymentItemByName("two"), _catalogue.GetMinOrderItem((List<int>)[3, 2, 1]));
    }
}
