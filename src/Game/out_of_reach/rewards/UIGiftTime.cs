/*
 * Offers one pack, either that in timeBag or the usual one, until its end time. OnCreate chooses
 * one of two bodies by whether there is a festival, and the later methods fill only that one.
 * OnShow takes the end time and shows the pack; OnUpdate closes the window when the time is up.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Rewards;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>Sells a pack of coins that is there for a while, and goes when its time is up.</summary>
public sealed class UIGiftTime : UIWindow
{
    /// <summary>The smallest pack of double coins.</summary>
    private const int UsualPack = 13;
    private const int UsualHearts = 5;

    private Node _body = null!;
    /// <summary>
    /// The default value means that there is no end: the countdown is hidden and OnUpdate doesn't
    /// close the window.
    /// </summary>
    private DateTime _timeBagExpireDate;

    /// <summary>The pack to offer, set by who opens the window.</summary>
    public static GiftBag? timeBag { get; set; }

    private static GiftBag? Pack => timeBag ?? GiftPacks.Find(UsualPack);

    private TimeSpan Left => _timeBagExpireDate - SteadyClock.Now;

    public override void OnCreate()
    {
        bool festive = GlobalVars.IsFestival(out _);
        GetChild("Body1").Active = !festive;
        GetChild("Body2").Active = festive;
        _body = GetChild(festive ? "Body2" : "Body1");
        // The pack is looked up at the click, so a timeBag set after OnCreate counts too.
        _body.Find<Button>("PayBtn")!.OnClick = () => GiftPacks.BuyGiftBag(Pack?.Id ?? 0);
        _body.Find<Button>("CancelBtn")!.OnClick = Close;
        _body.GetBelow<Countdown>()!.Left = () => Left;
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _timeBagExpireDate = OfferSlot.TimeOf(GiftPacks.EndOfOffer.Value);
        _body.Find("TimeCountDown")!.Active = _timeBagExpireDate != default;
        _body.Find("RemoveADS")!.Active = GlobalVars.Ads?.HasBuyRemoveAds == true;
        _body.Find("HeartMax")!.Active = HeartManager.MaxHeartCount == UsualHearts;
        if (Pack is not { } pack)
        {
            return;
        }

        _body.Find<Sprite>("Img1")!.Picture = _body.Find<Sprite>("Img2")!.Picture = TimeBagOffer.HeapOf(pack, _body.Scene);
        // The first goods alone stand here, and the sum of all in the next label: goods of 100 and
        // 50 give "x 100" and "x150". A pack without goods gives 0 in both.
        Label("PackageGold").Write($"x {pack.Rewards.Items.FirstOrDefault()?.Value ?? 0}");
        Label("TotalGold").Write($"x{pack.Rewards.Items.Sum(goods => goods.Value)}");
        Label("Sale").Write($"{pack.PayPrice / pack.Price * 100:F2}%");
        // The store's own price text goes first; the pack's price in dollars stands in when there
        // is none.
        Label("PayTxt").Text = GiftPacks.ProductOf(pack)?.PriceStr ?? Dollars.Write(pack.PayPrice, _body.Scene.Services.Texts);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (_timeBagExpireDate != default && Left <= TimeSpan.Zero)
        {
            // Cleared first, so that later updates don't close the window again.
            _timeBagExpireDate = default;
            Close();
        }
    }

    private Label Label(string name) => _body.Find<Label>(name)!;
}
