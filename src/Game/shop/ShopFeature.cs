using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>Payments.</summary>
internal sealed class ShopFeature : Feature
{
    public override void Check(ConfigCheck check)
    {
        check.That(CustomConfig.CoinBase.Length == CustomConfig.CoinExtra.Length, "BuildConfig: CoinBase and CoinExtra need a number for each coin pack");
    }

    public override void Forget()
    {
        PaymentManager.PurchaseCount = 0;
        PaymentManager.PurchaseInTotal = 0;
    }
}
