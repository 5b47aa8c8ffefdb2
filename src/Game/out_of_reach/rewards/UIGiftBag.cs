/*
 * Shows the goods and prices of one fixed pack and sells it. OnShow looks the pack up anew each
 * time and fills the labels from it, while the OK button buys by the pack's number and hands over
 * Close as the callback.
 */
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Rewards;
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
        // Without the pack the window still opens, with its labels left as they were.
        if (GiftPacks.Find(Pack) is not { } pack)
        {
            return;
        }

        Texts texts = UIObject.Scene.Services.Texts;
        GetChildComponent<Label>("Title").Text = GiftPacks.NameOf(pack);
        GetChildComponent<GoodsRows>("ItemTrans").Show(pack.Rewards.Items);
        string price = Dollars.Write(pack.PayPrice, texts);
        GetChildComponent<OfferPrices>("Prices").Show(Dollars.Write(pack.Price, texts), price, price);
        GetChildComponent<Label>("PriceTxt").Text = price;
        // The usual price as a percentage of what is paid: 20 against 5 gives 400%.
        GetChildComponent<Label>("SaleTxt1").Write($"{pack.Price / pack.PayPrice * 100:F0}%");
    }
}
