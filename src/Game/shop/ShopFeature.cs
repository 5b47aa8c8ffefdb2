using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>Items, hearts and payments.</summary>
internal sealed class ShopFeature : Feature
{
    public override void Check(ConfigCheck check)
    {
        check.That(CustomConfig.CoinBase.Length == CustomConfig.CoinExtra.Length, "BuildConfig: CoinBase and CoinExtra need a number for each coin pack");
        check.That(
            CapsConfig.GameItems.Select(item => (int)item.Item).SequenceEqual(Enumerable.Range(0, (int)PurchasedItem.None)),
            "Items: row i must be item i, up to the last item");
    }

    public override void Forget()
    {
        HeartManager.Forget();
        PaymentManager.PurchaseCount = 0;
        PaymentManager.PurchaseInTotal = 0;
    }
}
