using Engine.Ui;
using Game.App;
using Game.Shop;

namespace Game.Rewards;

/// <summary>Sells one pack of the table "GiftBag", which the store doesn't list.</summary>
public sealed class UIGiftBag : UIWindow
{
    private const int Pack = 3;

    public override void OnCreate()
    {
        AddButtonClick("OKBtn", () => GiftPacks.BuyGiftBag(Pack, Close));
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        if (GiftPacks.Find(Pack) is not { } pack)
        {
            return;
        }

        GetChildComponent<Label>("Title").Text = GiftPacks.NameOf(pack);
        GetChildComponent<GoodsRows>("ItemTrans").Show(pack.Rewards.Items);
        GetChildComponent<Label>("PriceOld").SetKey("PriceFormat", pack.Price);
        GetChildComponent<Label>("PriceNow").SetKey("PriceFormat", pack.PayPrice);
        GetChildComponent<Label>("PriceTxt").SetKey("PriceFormat", pack.PayPrice);
        GetChildComponent<Label>("SaleTxt1").Write($"{pack.Price / pack.PayPrice * 100:F0}%");
    }
}
