using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>The store: gift packs, boosters and coins, each on a shelf of its own behind a tab.</summary>
public sealed class UIStore : UIWindow
{
    /// <summary>Who leaves sooner than this didn't want to be here.</summary>
    private const int GlanceSeconds = 2;

    private StoreTabs _tabs = null!;
    private StoreVideoBoard _video = null!;
    private NetworkCover _network = null!;
    private ItemShelf _items = null!;
    private int _coinsAtShow;
    private int _purchases;
    private long _showTime;

    public enum StoreTab
    {
        GIFT,
        ITEM,
        COIN,
        NONE,
    }

    public StoreTab Tab { get; private set; } = StoreTab.COIN;

    /// <summary>Of what is ordered here.</summary>
    internal string Source { get; private set; } = Order.InStore;

    internal GiftShelf Gifts { get; private set; } = null!;

    internal CoinShelf Coins { get; private set; } = null!;

    private StoreShelf Shelf => ShelfOf(Tab);

    /// <summary>Opens the store, or says that it is closed.</summary>
    /// <param name="source">What brings the player here; see <see cref="Order.Source"/>.</param>
    public static void PopUp(StoreTab tabindex, bool popsub, string source = Order.InStore)
    {
        if (GameEnviroment.Instance.HideStore == 1)
        {
            UIMessageBox.Tell("StoreHided");
            return;
        }

        UIStore store = Windows.Get<UIStore>();
        store.Source = source;
        store.SetTab(tabindex);
        Windows.Open(store, over: popsub);
    }

    /// <summary>For a price that the player can't pay: the coins on sale, over the window that asked for it.</summary>
    /// <inheritdoc cref="PopUp"/>
    public static void OfferCoins(string source) => PopUp(StoreTab.COIN, popsub: true, source);

    /// <summary>Tells a player in the store that the coins are too few, and offers the tab that sells them. Where none are sold, that tab says so.</summary>
    public void OfferCoinTab()
    {
        if (!PaymentManager.GetInstance().Catalogue.HasProducts)
        {
            SetTab(StoreTab.COIN);
            return;
        }

        Ask(Localization.Get("BuyGoldConfirm"), issub: true, () =>
        {
            SetTab(StoreTab.COIN);
            Windows.CloseFront();
        });
    }

    public void SetTab(StoreTab tabindex)
    {
        StoreShelf before = Shelf;
        Tab = tabindex is StoreTab.GIFT or StoreTab.ITEM ? tabindex : StoreTab.COIN;
        foreach (StoreTab tab in StoreTabs.All)
        {
            ShelfOf(tab).Node.Active = tab == Tab;
        }

        _tabs.Select(Tab);
        Shelf.Refresh();
        if (Shelf != before)
        {
            Shelf.Rewind();
        }
    }

    /// <inheritdoc cref="GiftPacks.BuyGiftBag"/>
    public bool BuyGiftBag(int giftBagID, Action? callback)
    {
        bool taken = GiftPacks.BuyGiftBag(giftBagID, callback, Source);
        if (taken && GiftPacks.CostsCoins(GiftPacks.Find(giftBagID)!))
        {
            SetTab(StoreTab.ITEM);
        }

        return taken;
    }

    /// <summary>Puts the time bag, or else a pack of double coins, above the coin packs.</summary>
    public void RefreshGoldPackage()
    {
        Coins.OfferTimeBag();
        Shelf.Rewind();
    }

    public void RefreshWatchVideoBtn() => _video.Refresh();

    public void OnGetVideoReward() => _video.Pay();

    /// <summary>Covers the shelves while the login is under way.</summary>
    public void CheckNetState() => _network.Check(uncovered: () => SetTab(Tab));

    public override void OnCreate()
    {
        Gifts = new GiftShelf(this);
        _items = new ItemShelf(this);
        Coins = new CoinShelf(this);
        _video = new StoreVideoBoard(this);
        _network = new NetworkCover(this);
        _tabs = new StoreTabs(this, OnTabPressed);
        AddButtonClick("CloseBtn", Leave);
    }

    public override void OnScreenChanged()
    {
        // The HUD's counter above it doesn't shrink.
        const float RoomForCounter = 130;
        ShrinkWhenWide();
        GetChildComponent<Stick>("Other/Board").Top = RoomForCounter / UIObject.Scale.Y;
    }

    public override void OnShow()
    {
        _coinsAtShow = LocalUser.Current.Coins;
        _purchases = PaymentManager.PurchaseCount;
        _showTime = Timer.millisecondNow();
        SetTab(Tab);
        Shelf.Rewind();
    }

    /// <summary>The key leads straight out, past the offer that the button makes. Outside a stage the item on offer has it to itself.</summary>
    public override void OnBackKey()
    {
        Windows.Shown<UIGetItem>()?.HideWindow(true);
        Close();
    }

    public override void OnHide()
    {
        if (Timer.millisecondNow() - _showTime < GlanceSeconds * TimeSpan.MillisecondsPerSecond)
        {
            LocalUser.Current.ChangePayScore(PayScores.CloseMallIn2Sec, 0);
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Tab == StoreTab.GIFT)
        {
            Gifts.UpdateArrow();
        }

        // A delivery that comes late may sell a pack out while the player looks at it.
        if (_purchases != PaymentManager.PurchaseCount)
        {
            _purchases = PaymentManager.PurchaseCount;
            Shelf.Refresh();
        }
    }

    /// <param name="agreed">Closes the box itself.</param>
    internal static void Ask(string question, bool issub, Action agreed) =>
        UIMessageBox.ShowConfirm(question, issub, left: null, agreed, Localization.Get("Cancel"), Localization.Get("Confirm"));

    private StoreShelf ShelfOf(StoreTab tab) => tab switch
    {
        StoreTab.GIFT => Gifts,
        StoreTab.ITEM => _items,
        _ => Coins,
    };

    private void OnTabPressed(StoreTab tab)
    {
        SetTab(tab);
        if (tab == StoreTab.GIFT)
        {
            LocalUser.Current.ChangePayScore(PayScores.ClickGiftInStore, 0);
        }
    }

    private void Leave()
    {
        if (PartingCoins.Instance.IsDue)
        {
            Windows.OpenOver<UIAdsGetCoins>();
        }
        else
        {
            Close();
        }

        if (LocalUser.Current.Coins == _coinsAtShow)
        {
            SubscribeManager.Instance?.PushSubscribeOnStore();
        }
    }
}
