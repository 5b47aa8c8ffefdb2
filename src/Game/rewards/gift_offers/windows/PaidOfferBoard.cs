using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The face of an offer for money: a box that lets its goods out, then the prices, then the discount.</summary>
internal sealed class PaidOfferBoard(Node node)
{
    private const string ShutBox = "TimeStage_Box3";
    private const string OpenBox = "TimeStage_Box3_1";

    private readonly TweenScale _box = node.Find<TweenScale>("GiftPack")!;
    private readonly TweenPosition _prices = node.Find<TweenPosition>("SaleTxt")!;
    private readonly TweenScale _discount = node.Find<TweenScale>("SaleImg")!;
    private readonly Node _light = node.Find("BoxLight")!;
    private IReadOnlyList<GoodsSlot> _slots = [];

    public Node Node => node;

    public Button ConfirmBtn { get; } = node.Find<Button>("ConfirmBtn")!;

    public Button CancelBtn { get; } = node.Find<Button>("CancelBtn")!;

    /// <summary>Its goods and prices still come, one after the other.</summary>
    public bool IsRevealing { get; private set; }

    /// <summary>As it stands in the end.</summary>
    /// <param name="storePrice">None if the store doesn't name one.</param>
    public void Show(CloudGiftBag offer, string? storePrice, bool removesAds)
    {
        Texts texts = node.Scene.Services.Texts;
        string price = Dollars.Write(offer.Price, texts);
        Label("TitleTxt").SetKeyOrText(offer.GiftName);
        Label("PriceSale").Write($"{offer.Sale * 100:F0}%");
        Label("OKText").Text = storePrice ?? price;
        _prices.Node.Get<OfferPrices>()!.Show($"{texts.Get("UIGiftOriginPrice")} {Dollars.Write(offer.OriginalPrice, texts)}", price, storePrice ?? price);
        node.Find("AdsBoard")!.Active = removesAds;
        for (int count = 1; count <= OfferList.MostRewards; count++)
        {
            node.Find($"RewardBoard{count}")!.Active = count == offer.Rewards.Items.Count;
        }

        GoodsRows board = node.Find<GoodsRows>($"RewardBoard{offer.Rewards.Items.Count}")!;
        board.Show(offer.Rewards.Items);
        _slots = board.Slots;
    }

    /// <summary>Packs what is shown back into the box and opens that. It can't be closed before the first reward has landed.</summary>
    public void Reveal(EffectScope effects)
    {
        IsRevealing = true;
        CancelBtn.Enabled = _prices.Node.Active = _discount.Node.Active = false;
        foreach (GoodsSlot slot in _slots)
        {
            slot.Node.Active = false;
        }

        ShowBox(open: false);
        Play(_box, () =>
        {
            ShowBox(open: true);
            GlobalVars.Sounds?.PlaySound("RewardOpen");
            foreach (GoodsSlot slot in _slots)
            {
                effects.AddFlyEffect(EffectSprite.UISingleSpriteOnUI, slot.Goods!.Picture, "GiftPackFlyItem", _box.Node, slot.Node, callback: () => Land(slot));
            }
        });
    }

    /// <summary>Nothing follows what still moves.</summary>
    public void Stop()
    {
        IsRevealing = false;
        _box.Finished.Clear();
        _prices.Finished.Clear();
        _discount.Finished.Clear();
    }

    private static void Play(Tween tween, Action then)
    {
        tween.Node.Active = true;
        tween.Finished.Set(then);
        tween.Restart();
    }

    private void Land(GoodsSlot slot)
    {
        CancelBtn.Enabled = slot.Node.Active = true;
        if (slot == _slots[^1])
        {
            Play(_prices, () => Play(_discount, Shake));
        }
    }

    private void Shake()
    {
        IsRevealing = false;
        GlobalVars.Sounds?.PlaySound("Bonk");
        node.Get<ClipPlayer>()!.Play("Shake");
    }

    private void ShowBox(bool open)
    {
        _box.Node.Get<Sprite>()!.Picture = open ? OpenBox : ShutBox;
        _light.Active = open;
    }

    private Label Label(string name) => node.Find<Label>(name)!;
}
