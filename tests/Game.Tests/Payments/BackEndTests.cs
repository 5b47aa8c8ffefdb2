using Game.App;
using Game.Config;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.Payments;

/// <summary>The branches that the edition of today never takes.</summary>
public sealed class BackEndTests : PayingGame
{
    [Fact]
    public void The_second_provider_sells_without_a_wait_and_in_place_of_a_way_to_pay_that_a_product_lacks()
    {
        Open(_ => GameEnviroment.Load(ConfigFiles.ContentFolder, SkinName.Larkspire));
        Payments.Catalogue.AddPaymentItem(1, "coins", "100.gold.coins", "?", 0.99f, 100, PurchaseMethod.WP_AE);
        Payments.Init(new CloudMoolahStore(Payments, new StoreStandIn(new StoreFile(Folder), _ => "0,99 €", Scene.Clock, () => Scene.Clock.Utc)));
        Play(0.1);
        Assert.Equal((PurchaseMethod.CloudMoolahStore, "0,99 €"), (Payments.Catalogue.PayingMethod, Payments.Catalogue.Products.Single().PriceStr));

        Answer(PurchaseAnswer.Done);
        Payments.BuyCoins(1);
        Assert.Null(PopUp);
        Play(1);
        Assert.Equal((100, true), (Coins, Paid.Single().Finished));
        Assert.Empty(Faults);
    }

    [Fact]
    public void A_product_that_the_store_does_not_have_fails_at_once()
    {
        Open();
        Payments.Catalogue.AddPaymentItem(23, "new", "unregistered", "$1", 1, 100, PurchaseMethod.None);
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(23));
        Assert.Equal((Localization.Get("PurchaseFailed"), 0, 0), (Message, Paid.Count, Payments.Orders.Count));
    }

    [Theory]
    [InlineData(Language.English, "$39.99")]
    [InlineData(Language.German, "39,99\u00A0$")]
    [InlineData(Language.Portuguese, "US$\u00A039,99")]
    public void The_store_names_its_prices_as_the_players_language_writes_them(Language language, string price)
    {
        Open();
        Scene.Services.Texts.Language = $"{language}";
        Payments.Reconnect();
        Play(0.1);
        Assert.Equal(price, Payments.GetPaymentSubItem(5)!.PriceStr);
    }

    [Fact]
    public void Wrenmarsh_reports_the_third_and_the_fifth_purchase_and_the_total()
    {
        Open(_ => GameEnviroment.Load(ConfigFiles.ContentFolder, SkinName.Wrenmarsh));
        Payments.Catalogue.AddPaymentItem(1, "coins", "coins", "", 240, 100, PurchaseMethod.Store_IAP);
        var reported = new List<string>();
        for (int order = 1; order <= 5; order++)
        {
            TakeLog();
            Payments.OnPurchased(new PurchaseReport(order, "coins", ""));
            Play(0.1);
            reported.Add(string.Join(' ', Records("attribution event").Select(entry => ValueOf(entry, "token"))).Replace("k3vp8m h6rz2q ", ""));
        }

        Assert.Equal(["b8nv3s", "b8nv3s", "p2xq7d t4gw6k", "t4gw6k", "w9tb4n m5jc8f"], reported);
    }
}
