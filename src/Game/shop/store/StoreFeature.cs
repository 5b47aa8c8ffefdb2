using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>The store's window: what its shelves showed last, and the table that orders the coin packs.</summary>
internal sealed class StoreFeature : Feature
{
    public override void AddTo(Dump dump) => dump.Add("store", () => Windows.Existing<UIStore>() is not { } store ? [] : new JsonObject
    {
        ["tab"] = store.Tab.ToString(),
        ["coinPacks"] = string.Join(',', store.Coins.Shown),
        ["special"] = store.Coins.Special,
        ["giftPacks"] = new JsonArray([.. store.Gifts.Shown.Select(pack => (JsonNode)pack.Id)]),
    });

    public override void Check(ConfigCheck check)
    {
        List<StoreSettingItem> rows = StoreSetting.LoadStoreSetting().FindAll(row => row.OrdersCoins);
        check.That(rows.TrueForAll(row => row.displays.Contains(row.special)), "StoreSetting: a special pack isn't among the packs");

        var catalogue = new PaymentCatalogue();
        ProductRange.InitPayment(catalogue, GameEnviroment.Instance.ChannelName, GameEnviroment.Instance.CurSkin);
        foreach (float price in catalogue.Products.Select(product => product.Price).Append(0))
        {
            check.That(rows.Exists(row => row.HoldsFor(price)), $"StoreSetting: no row holds after a purchase of {price}");
        }
    }
}
