using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Rewards;

namespace Game.Shop;

/// <summary>Purchases for money: the catalogue of this edition, and the store behind it.</summary>
internal sealed class PaymentFeature : Feature
{
    public override void Listen()
    {
        News.Listen<PurchaseNews>(Show);
        News.Listen<OrderArrived>(Show);
        News.Listen<PackBought>(static pack =>
        {
            GlobalVars.Sounds?.PlaySound("Purchase");
            DeliveryShow.Goods(pack.Goods.Items, pack.Callback);
        });
    }

    public override void AddTo(Dump dump)
    {
        dump.Add("orders", () => new JsonArray([.. (Only<PaymentManager>.Instance?.Orders ?? []).Select(Describe)]));
        dump.Add("purchases", () => new JsonObject
        {
            ["ready"] = Only<PaymentManager>.Instance?.InitPaymentSDKResult ?? false,
            ["count"] = PaymentManager.PurchaseCount,
            ["cents"] = (long)Math.Round(PaymentManager.PurchaseInTotal * 100),
            ["stage"] = PaymentManager.PurchaseStage,
            ["open"] = Only<PaymentManager>.Instance?.Orders.Count(order => order.State == OrderState.Open) ?? 0,
            ["packs"] = new JsonObject(CapsConfig.GiftBags.DistinctBy(pack => pack.Id).Select(pack => KeyValuePair.Create<string, JsonNode?>($"{pack.Id}", pack.GetHasBuyCount()))),
        });
    }

    public override void AddTo(Script script, InputCommands hand) => NextAnswer<PurchaseAnswer>.AddTo(script, "purchase");

    public override void Check(ConfigCheck check)
    {
        var catalogue = new PaymentCatalogue();
        ProductRange.InitPayment(catalogue, GameEnviroment.Instance.ChannelName, GameEnviroment.Instance.CurSkin);
        check.That(CustomConfig.CoinBase.Length == CustomConfig.CoinExtra.Length, "BuildConfig: CoinBase and CoinExtra need a number for each coin pack");
        foreach ((PaymentSubItem product, int shown, int extra) in catalogue.GetShopStoreCoinsPackage().Zip(CustomConfig.CoinBase, CustomConfig.CoinExtra))
        {
            check.That(product.GiveCoins == shown + extra, $"BuildConfig: CoinBase and CoinExtra don't add up to the coins of pack {product.PayItem.PayIndex}");
        }

        check.That(CapsConfig.GiftBags.DistinctBy(pack => pack.Id).Count() == CapsConfig.GiftBags.Count, "GiftBag: an id is repeated");
        foreach (GiftBag pack in CapsConfig.GiftBags)
        {
            check.That(pack.Id is >= 0 and < 100, $"GiftBag: the id {pack.Id} isn't between 0 and 99");
            check.That(!GiftPacks.CostsCoins(pack) || pack.Price >= 1, $"GiftBag: pack {pack.Id} costs nothing");
            check.That(GiftPacks.CostsCoins(pack) || Costs(catalogue, pack.PayIndex, pack.PayPrice), $"GiftBag: for pack {pack.Id} {NoProduct(pack.PayIndex, pack.PayPrice)}");
            check.Picture("GiftBag", pack.ImgBg);
            check.Text("GiftBag", GiftPacks.NameKey(pack));
            CheckGoods(check, "GiftBag", pack.Rewards);
        }

        CapsConfig.LoadItemPacks();
        check.That(CapsConfig.GameItemPacks.Count > 0, "ItemPacks: there are no rows");
        foreach (GameItemPack pack in CapsConfig.GameItemPacks)
        {
            check.That(Costs(catalogue, pack.PayIndex, pack.Price), $"ItemPacks: {NoProduct(pack.PayIndex, pack.Price)}");
            CheckGoods(check, "ItemPacks", pack.items);
        }

        CapsConfig.Instance.LoadVIPRewardsMap();
        check.That(CapsConfig.Instance.VipRewardsMap.Keys.Order().SequenceEqual(Enumerable.Range(1, 7)), "VipRewards: the keys are 1 to 7");
        foreach (GameRewards goods in CapsConfig.Instance.VipRewardsMap.Values)
        {
            CheckGoods(check, "VipRewards", goods);
        }
    }

    /// <summary>An edition without a catalogue shows no price at all.</summary>
    internal static bool Costs(PaymentCatalogue catalogue, int payIndex, float price) =>
        catalogue.PaymentItems.Count == 0 || catalogue.GetPaymentSubItem(payIndex)?.Price == price;

    /// <summary>What is said of a pack that doesn't cost what the store asks.</summary>
    internal static string NoProduct(int payIndex, float price) => FormattableString.Invariant($"{nameof(ProductRange)} has no product {payIndex} at {price}");

    private static void Show(PurchaseNews news)
    {
        switch (news)
        {
            case PurchaseNews.NotReady:
                Tell("PaymentNotReady", ResumeRule.Apply);
                break;
            case PurchaseNews.StoreHidden:
                Tell("StoreHided", ResumeRule.Apply);
                break;
            case PurchaseNews.Failed:
                Tell("PurchaseFailed", static () =>
                {
                    ResumeRule.Apply();
                    Checkout.CountTry();
                });
                break;
            case PurchaseNews.Cancelled:
                // First, or the window that the rule brings back would take the place of the message.
                ResumeRule.Apply();
                Tell("PurchaseCancelled", null);
                break;
            case PurchaseNews.GivenUp:
                ResumeRule.Apply();
                break;
        }
    }

    private static void Show(OrderArrived news)
    {
        if (news.Buyer is { } buyer)
        {
            DeliveryShow.ToBuyer(buyer, news.Order, news.Callback!);
        }
        else
        {
            DeliveryShow.Late(news.Order, news.Product);
        }
    }

    private static void Tell(string textKey, Action? afterwards) => UIMessageBox.Show(Localization.Get(textKey), issub: true, afterwards);

    private static void CheckGoods(ConfigCheck check, string file, GameRewards goods)
    {
        check.That(goods.Items.Count > 0 && goods.Items.TrueForAll(entry => entry.Value > 0), $"{file}: '{goods}' gives nothing");
        goods.Items.FindAll(entry => entry.Type == GameRewardType.Item).ForEach(entry => check.Item(file, (int)entry.ItemId));
    }

    private static JsonObject Describe(Order order) => new()
    {
        ["id"] = order.Id,
        ["product"] = order.ProductId,
        ["source"] = order.Source,
        ["goods"] = string.Join(',', order.Goods),
        ["pack"] = order.Pack,
        ["state"] = order.State.ToString(),
        ["shown"] = order.Shown,
    };
}
