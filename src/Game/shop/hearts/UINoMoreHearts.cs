/*
 * Keeps a snapshot of the heart count and the free state, and redraws its buttons, boards and
 * pictures when the live values differ from it. PopUp stores the stage number before opening,
 * because OnShow already decides from it whether the play button appears. OnUpdate fills the glass
 * on each call, but leaves the rest alone until the snapshot is out of date. The handlers that
 * bring hearts redraw nothing themselves; a gain shows once OnUpdate notices it. Closing on the
 * map hands over to MapPopManager after the hide effect.
 */
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Map;
using Game.Social;

namespace Game.Shop;

/// <summary>How many hearts there are, when the next one comes, and the ways to get some now.</summary>
public sealed class UINoMoreHearts : UIWindow
{
    /// <summary>
    /// The code tests only the sign of the stage number, so any negative value means the same, and
    /// 0 counts as a stage.
    /// </summary>
    private const int NoStage = -1;
    private const string Reason = "NoMoreHeart";

    /// <summary>
    /// OnCreate wires the buttons from this table and RefreshHeartDisplay redraws them from it, so
    /// a new row needs both its button and its counter in the window.
    /// </summary>
    private static readonly (PurchasedItem Item, string Button, string Counter)[] Offers =
    [
        (PurchasedItem.Item_AddOneHeart, "Heart1Btn", "FreeItem1"),
        (PurchasedItem.Item_Hearts, "Heart5Btn", "FreeItem5"),
    ];

    private FillingHeart Heart => field ??= GetChildComponent<FillingHeart>("Glass");

    private readonly HeartVideo _video = new();
    private int _clickedStageNumber = NoStage;
    /// <summary>
    /// What was last drawn. RefreshHeartDisplay alone writes it, and OnUpdate compares against it.
    /// </summary>
    private (int Count, bool Free) _shown;

    /// <summary>The stage to which its play button leads; below 0 for none.</summary>
    public static int ClickedStageNumber
    {
        // The number lives in the window itself and outlasts a closing, so PopUp without an
        // argument puts it back to none.
        get => Windows.Get<UINoMoreHearts>()._clickedStageNumber;
        set => Windows.Get<UINoMoreHearts>()._clickedStageNumber = value;
    }

    private static bool IsInGame => BaseApplication.BaseSingleton.CurStateEnum == StateEnum.Game;

    private static (int Count, bool Free) Hearts => (HeartManager.HeartCount, HeartManager.IsFreeHeart());

    /// <summary>
    /// Time already waited, not time left: the countdown subtracts it from the interval. With an
    /// interval of 1800 and 450 waited, 1350 seconds remain. The cast drops fractions of a second.
    /// </summary>
    private static int SecondsWaited => (int)HeartManager.GetNextHeartSpan().TotalSeconds;

    /// <summary>Opens it over the pop-up.</summary>
    public static void PopUp(int clickedStageNumber = NoStage)
    {
        ClickedStageNumber = clickedStageNumber;
        Windows.OpenOver<UINoMoreHearts>();
    }

    public override void OnCreate()
    {
        GetChildComponent<Countdown>("CountLabel").Left = () => TimeSpan.FromSeconds(HeartManager.GetHeartInterval() - SecondsWaited);
        GetChildComponent<Countdown>("FreeLabel").Left = () => HeartManager.FreeHeartLeft;
        foreach ((PurchasedItem item, string button, _) in Offers)
        {
            AddButtonClick(button, () => UseOrBuy(item));
        }

        AddButtonClick("PlayGameBtn", Play);
        AddButtonClick("WatchVideoBtn", () => HeartVideoOffer.Make(_video, GetChild("HeartFront")));
        AddButtonClick("AskFriendHeartBtn", () => UIFriendsRequest.ShowFriendRequestUI(0));
        AddButtonClick("GotoStoreBtn", static () => UIStore.OfferCoins(Reason));
        AddButtonClick("CloseBtn", Leave);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        GetChild("HeartFullEffect").Active = false;
        RefreshHeartDisplay();
        // Reported on each showing with no hearts at all, together with whether a video could
        // help.
        if (HeartManager.HeartCount == 0)
        {
            HeartShortage.Report(_video.IsOpen);
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        // The cast comes before the division; between two integers the result would stay 0 until
        // the interval is over. 450 of 1800 seconds gives 0.25.
        Heart.Fill = (float)SecondsWaited / HeartManager.GetHeartInterval();
        if (Hearts == _shown)
        {
            return;
        }

        // Must run before RefreshHeartDisplay overwrites the old count. Only a gain is celebrated;
        // a lost heart or a change of the free state just redraws.
        if (HeartManager.HeartCount > _shown.Count)
        {
            GetChild("HeartFullEffect").Active = true;
            GetChildComponent<ParticleEffect>("HeartFullEffect").Play();
            GetChildComponent<ClipPlayer>("Heart").Play("Knock");
        }

        RefreshHeartDisplay();
    }

    /// <summary>In a stage the button leads to the map, and the key back to the result.</summary>
    public override void OnBackKey() => Close();

    public override void OnHideEffectPlayOver()
    {
        base.OnHideEffectPlayOver();
        if (GlobalVars.CurAppFlow == TAppFlow.Map)
        {
            MapPopManager.AfterHearts();
        }
    }

    private void RefreshHeartDisplay()
    {
        // Taken first, so that the snapshot holds the same count and free state that the labels
        // below are drawn from.
        _shown = Hearts;
        // Outside a stage a heart isn't enough, there must also be a stage to go to: five hearts
        // and -1 on the map still hide the button. In a stage the number doesn't matter.
        bool canPlay = HeartManager.CanUseHeart() && (IsInGame || _clickedStageNumber >= 0);
        GetChild("PlayGameBtn").Show(canPlay);
        // Shown only while the play button is hidden, and only to a player who is logged in.
        GetChild("AskFriendHeartBtn").Show(!canPlay && CloudStore.IsLoggedIn);
        GetChild("HeartRecovering").Active = !HeartManager.IsFull;
        GetChild("HeartMax").Active = HeartManager.IsFull;
        GetChild("FullText").Active = !_shown.Free;
        GetChild("FreeText").Active = _shown.Free;
        GetChildComponent<Label>("HeartNum").Write($"{_shown.Count}");
        GetChild("HeartNum").Active = !_shown.Free;
        GetChild("Endless").Active = _shown.Free;
        GetChild("Glass").Active = !HeartManager.IsFull;
        GetChild("Whole").Active = HeartManager.IsFull;
        GetChildComponent<Sprite>("Card5/Icon").Picture = PurchasedItem.Item_Hearts.Picture();
        GetChildComponent<Sprite>("Fox").Picture = HeartManager.CanUseHeart() ? "Fox" : "FoxSad";
        foreach ((PurchasedItem item, string button, string counter) in Offers)
        {
            RefreshOffer(item, GetChildComponent<Button>(button), GetChild(counter));
        }

        RefreshADBtn();
    }

    /// <summary>Those that the player owns can be used, and all others have their price.</summary>
    private static void RefreshOffer(PurchasedItem item, Button button, Node counter)
    {
        int owned = GameUserItemManager.Instance.GetItemCount(item);
        Sprite face = button.Node.Get<Sprite>()!;
        PriceTag tag = button.Node.Get<PriceTag>()!;
        if (owned > 0)
        {
            face.Picture = GameEnviroment.Instance.CurSkin == SkinName.Brambleton ? "BtnMid1" : "BtnMid";
            tag.ShowKey("UIUse");
        }
        else
        {
            face.Picture = "ButtonGreen";
            tag.ShowCoins(CapsConfig.GetItemPrice(item));
        }

        // An item that isn't owned stays enabled even with full hearts, since its button leads to
        // buying. An owned one is blocked then, as there is no room for its hearts.
        button.Enabled = owned == 0 || !HeartManager.IsFull;
        face.Alpha = button.Enabled ? 1 : 0.5f;
        counter.Active = owned > 0;
        counter.GetBelow<Label>()?.Write($"{owned}");
    }

    private void RefreshADBtn()
    {
        bool video = _video.IsOpen;
        bool sellsCoins = PaymentManager.GetInstance().Catalogue.HasProducts;
        // A video comes first. Without one, the store button shows if there are products, and the
        // coin tip if there are none. The advertising board joins the store button only while the
        // maximum of hearts is still the starting one.
        bool advertises = !video && sellsCoins && HeartManager.MaxHeartCount == HeartManager.StartHearts;
        GetChild("VideoBoard").Active = video;
        GetChild("AdBoard").Active = advertises;
        GetChild("CoinTip").Active = !video && !sellsCoins;
        GetChild("GotoStoreBtn").Active = !video && sellsCoins;
        // Beside the advertising board the button takes the video button's place across; without
        // the board it goes to 0.
        GetChild("GotoStoreBtn").LocalPositionX(advertises ? GetChild("WatchVideoBtn").Position.X : 0);
        GetChildComponent<Label>("WatchVideoText").Key = HeartVideo.GivesAnHour ? "UIWatchVideoClick1" : "UIWatchVideoClick";
        GetChildComponent<Label>("VideoBtnTxt").Key = HeartVideo.GivesAnHour ? "HeartsFreeHour" : "UIWatchAdToGetHeart";
    }

    private void UseOrBuy(PurchasedItem item)
    {
        if (GameUserItemManager.Instance.GetItemCount(item) == 0)
        {
            UIGetItem.PopUp(item);
        }
        else if (HeartItems.Use(item, Reason) && _clickedStageNumber < 0 && LocalUser.Current.FinishedStageCount < Journey.Newest)
        {
            // At a gate and at the summit that one is won, and nothing new waits.
            _clickedStageNumber = Journey.Newest;
        }
    }

    private void Play()
    {
        Close();
        // In a stage the stored number is ignored and the stage's own pop-up opens. Elsewhere a
        // negative number only closes the window.
        if (IsInGame)
        {
            Windows.State!.PopUpStageInfo();
        }
        else if (_clickedStageNumber >= 0)
        {
            Initor.CheckMapInit();
            MapController.Instance.ClickStage(_clickedStageNumber);
        }
    }

    /// <summary>Without a heart there is no staying in a stage.</summary>
    private void Leave()
    {
        Close();
        if (IsInGame)
        {
            GlobalVars.GotoMap();
        }
    }
}
