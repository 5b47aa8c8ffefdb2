using System.Globalization;
using Game.App;
using Game.Shop;

namespace Game.Rewards;

/// <summary>What the windows of the piggy bank share.</summary>
public abstract class PiggyWindow : UIWindow
{
    private const float WideScale = 0.84f;

    protected static PiggyManager Piggy => PiggyManager.Instance!;

    /// <summary>What the store asks for a paid one; the table's dollars only where it names no price.</summary>
    protected static string PriceText => GiftPacks.Find(Piggy.Pack) is { } pack && GiftPacks.ProductOf(pack) is { } product
        ? product.PriceStr
        : string.Create(CultureInfo.InvariantCulture, $"${Piggy.GetPiggyPrice()}");

    public override void OnScreenChanged() => ShrinkWhenWide(WideScale);

    /// <summary>Dresses a part "PiggyFigure": the tier's colour, and the more coins the larger its heaps.</summary>
    protected void ShowFigure(string name = "Figure") => GetChildComponent<PiggyFigure>(name).Show(Piggy.Tier, Piggy.CurrCoin);
}
