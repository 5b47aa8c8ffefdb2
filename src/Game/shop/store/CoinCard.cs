using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>One coin pack on its shelf: what it gives, what comes with it, and its button.</summary>
internal sealed class CoinCard
{
    private readonly Sprite _button;
    private readonly Label _price;

    public CoinCard(UIStore store, int pack)
    {
        Pack = pack;
        Node = store.GetChild($"BuyItem{pack}Btn");
        _button = store.GetChildComponent<Sprite>($"CoinBtn{pack}");
        _price = store.GetChildComponent<Label>($"PriceBtnText{pack}");
        store.AddButtonClick($"CoinBtn{pack}", () => PaymentManager.GetInstance().BuyCoins(pack, source: store.Source));
    }

    /// <summary>Its number, which is also its pay index.</summary>
    public int Pack { get; }

    public Node Node { get; }

    /// <summary>An edition in which no sum of money ends the advertisements also names no saving.</summary>
    private static bool EditionAdvertises => GameEnviroment.Instance.PurchaseRemoveAds > 0.1f;

    /// <summary>Writes a saving on a card's tag. One of nothing isn't boasted of.</summary>
    public static void ShowSaving(Node card, int percent)
    {
        card.Find<Label>("ExtraLabel")!.SetKey("StorePercentOff", $"{percent:D2}");
        card.Find("Saving")!.Active = percent > 0;
    }

    /// <param name="addsHeart">The sixth heart is still to be had.</param>
    public void Show(PaymentSubItem product, bool special, bool addsHeart)
    {
        int extra = CustomConfig.CoinExtra.ElementAtOrDefault(Pack - 1);
        int coins = CustomConfig.CoinBase.ElementAtOrDefault(Pack - 1) + extra;
        Node.Find<Label>("LabelCoin")!.Write($"x {coins}");
        ShowSaving(Node, EditionAdvertises && coins > 0 ? extra * 100 / coins : 0);
        Node.Find("Special")!.Active = special;
        Node.Find("HeartIcon")!.Active = addsHeart && product.AddMaxHeartCount > 0;
        Node.Find("RemoveAds")!.Active =
            EditionAdvertises && GlobalVars.Ads?.HasBuyRemoveAds != true && product.Price >= GameEnviroment.Instance.PurchaseRemoveAds;
        _price.Text = product.PriceStr;
        _price.EffectColor = Rgba.Parse(special ? "#a85a00" : "#1747a0");
        _button.Picture = special ? "BtnMidOrange" : StoreLayout.Current.CoinButton;
    }
}
