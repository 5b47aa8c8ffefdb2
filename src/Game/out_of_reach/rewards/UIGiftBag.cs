using Engine.Ui;
using Foundation;
using Game.App;
using Game.Shop;

namespace Game.OutOfReach;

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

        Texts texts = UIObject.Scene.Services.Texts;
        GetChildComponent<Label>("Title").Text = GiftPacks.NameOf(pack);
        GetChildComponent<GoodsRows>("ItemTrans").Show(pack.Rewards.Items);
        GetChildComponent<Label>("PriceOld").Text = Dollars.Write(pack.Price, texts);
        GetChildComponent<Label>("PriceNow").Text = Dollars.Write(pack.PayPrice, texts);
        GetChildComponent<Label>("PriceTxt").Text = Dollars.Write(pack.PayPrice, texts);
        GetChildComponent<Label>("SaleTxt1").Write($"{pack.Price / pack.PayPrice * 100:F0}%");
    }
}
