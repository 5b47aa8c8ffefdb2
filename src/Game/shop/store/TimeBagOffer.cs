using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Rewards;

namespace Game.Shop;

/// <summary>The wide card above the coin packs: a pack that is there for a while, or double coins for one who has paid before.</summary>
internal sealed class TimeBagOffer(UIStore store)
{
    /// <summary>In the smallest pack.</summary>
    private const double CoinsOfADollar = 100 / 0.99;

    private readonly Node _card = store.GetChild("BuyItem0Btn");
    private bool _isTimed;

    /// <summary>0 while nothing is offered.</summary>
    public int PayIndex { get; private set; }

    /// <summary>The timed pack was bought.</summary>
    public bool IsOver => _isTimed && GiftPacks.OfferedPack.Value <= 0;

    private static int DoubleCoinsPack => !GameEnviroment.Instance.OpenDoubleCoins ? 0 : PaymentManager.PurchaseInTotal switch
    {
        <= 0.1f or >= 99.99f => 0,
        < 9.99f => 13,
        < 19.99f => 14,
        _ => 15,
    };

    /// <summary>The picture of a pack's coins.</summary>
    public static string HeapOf(GiftBag pack, Scene scene) => $"Coins{pack.PayIndex}_1" is var heap && scene.Services.Pictures.Has(heap) ? heap : "BoxGold";

    public void Offer()
    {
        _isTimed = GiftPacks.OfferedPack.Value > 0;
        int id = _isTimed ? GiftPacks.OfferedPack.Value : DoubleCoinsPack;
        if (id > 0 && GiftPacks.Find(id) is { } pack && GiftPacks.ProductOf(pack) is { } product)
        {
            Show(pack, product);
        }
        else
        {
            Withdraw();
        }
    }

    public void Withdraw()
    {
        PayIndex = 0;
        _isTimed = false;
        _card.Active = false;
    }

    private void Show(GiftBag pack, PaymentSubItem product)
    {
        PayIndex = pack.PayIndex;
        _card.Active = true;
        int amount = pack.Rewards.Items.FirstOrDefault()?.Value ?? 0;
        _card.Find<Label>("LabelCoin")!.Text = _isTimed ? $"{amount}" : $"{amount} x 2 = {2 * amount}";
        CoinCard.ShowSaving(_card, _isTimed ? 0 : (int)(2 * amount / ((product.Price * CoinsOfADollar) + (2 * amount)) * 100));
        _card.Find<Sprite>("Img1")!.Picture = _card.Find<Sprite>("Img2")!.Picture = HeapOf(pack, _card.Scene);
        _card.Find<Label>("TimeBagBtnTxt")!.Text = product.PriceStr;
        store.AddButtonClick("TimeBagBtn", () => store.BuyGiftBag(pack.Id, null));

        DateTime end = OfferSlot.TimeOf(GiftPacks.EndOfOffer.Value);
        Countdown countdown = store.GetChildComponent<Countdown>("TimeBagCountDown");
        countdown.Node.Active = _isTimed;
        countdown.Left = () => end - SteadyClock.Now;
    }
}
