/*
 * Covers payment paths that the usual edition does not reach: a second store provider, a product
 * unknown to the store, prices in other languages and the purchase reports of another edition.
 * Each test opens the game, changes the catalogue or the settings, and then lets time pass so that
 * the store can answer.
 */
using Game.App;
using Game.Config;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.Payments;

/// <summary>The branches that the edition of today never takes.</summary>
public sealed class BackEndTests : PayingGame
{
    [Fact]
    public void TheSecondProviderSellsWithoutAWaitAndInPlaceOfAWayToPayThatAProductLacks()
    {
        Open(_ => GameEnviroment.Load(ConfigFiles.ContentFolder, SkinName.Larkspire));
        // The product can be paid by WP_AE alone. The provider opened next must take it over under
        // its own method and replace the "?" with its price.
        Payments.Catalogue.AddPaymentItem(1, "coins", "100.gold.coins", "?", 0.99f, 100, PurchaseMethod.WP_AE);
        Payments.Init(new CloudMoolahStore(Payments, new StoreStandIn(new StoreFile(Folder), _ => "0,99 €", Scene.Clock, () => Scene.Clock.Utc)));
        Play(0.1);
        Assert.Equal((PurchaseMethod.CloudMoolahStore, "0,99 €"), (Payments.Catalogue.PayingMethod, Payments.Catalogue.Products.Single().PriceStr));

        Answer(PurchaseAnswer.Done);
        Payments.BuyCoins(1);
        // No window for waiting may appear between the order and its answer.
        Assert.Null(PopUp);
        Play(1);
        Assert.Equal((100, true), (Coins, Paid.Single().Finished));
        Assert.Empty(Faults);
    }

    [Fact]
    public void AProductThatTheStoreDoesNotHaveFailsAtOnce()
    {
        Open();
        // Added after the store has started, so the store has no such product.
        Payments.Catalogue.AddPaymentItem(23, "new", "unregistered", "$1", 1, 100, PurchaseMethod.None);
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(23));
        Assert.Equal((Localization.Get("PurchaseFailed"), 0, 0), (Message, Paid.Count, Payments.Orders.Count));
    }

    [Theory]
    [InlineData(Language.English, "${0}.{1}")]
    [InlineData(Language.German, "{0},{1}\u00A0$")]
    [InlineData(Language.Portuguese, "US$\u00A0{0},{1}")]
    public void TheStoreNamesItsPricesAsThePlayersLanguageWritesThem(Language language, string form)
    {
        Open();
        Scene.Services.Texts.Language = $"{language}";
        // Prices come from the store, so it has to be asked again after the language was changed.
        Payments.Reconnect();
        Play(0.1);
        PaymentSubItem product = Payments.GetPaymentSubItem(5)!;
        // Splits at the dot into whole and decimal digits: a price of 39.99 is "39,99" before a
        // fixed space and the dollar sign in German.
        Assert.Equal(string.Format(form, $"{product.Price}".Split('.')), product.PriceStr);
    }

    [Fact]
    public void WrenmarshReportsTheThirdAndTheFifthPurchaseAndTheTotal()
    {
        Open(_ => GameEnviroment.Load(ConfigFiles.ContentFolder, SkinName.Wrenmarsh));
        Payments.Catalogue.AddPaymentItem(1, "coins", "coins", "", 240, 100, PurchaseMethod.Store_IAP);
        var reported = new List<string>();
        for (int order = 1; order <= 5; order++)
        {
            // Empties the log, so that the records read below belong to this order alone.
            TakeLog();
            Payments.OnPurchased(new PurchaseReport(order, "coins", ""));
            Play(0.1);
            // Takes out two tokens where they stand side by side, and keeps the others in the
            // order of their records. At 240 a purchase, the total is 720 at the third and 1200 at
            // the fifth.
            reported.Add(string.Join(' ', Records("attribution event").Select(entry => ValueOf(entry, "token"))).Replace("k3vp8m h6rz2q ", ""));
        }

        Assert.Equal(["b8nv3s", "b8nv3s", "p2xq7d t4gw6k", "t4gw6k", "w9tb4n m5jc8f"], reported);
    }
}
