using Engine.Motion;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;
using Game.Shop;

namespace Game.Events;

/// <summary>The <see cref="LuckyWheel"/>: a spin for a ticket, coins or a video, and then its prize to take or to sell.</summary>
public sealed class UIActivityDraw : UIWindow
{
    private const int MostPlainCoins = 30;
    private const int LeastGreatSellPrice = 16;

    /// <summary>Seconds in which the eye finds the sector, before its prize covers it.</summary>
    private const double Pause = 0.5;

    /// <summary>Seconds after which a taken prize is about to arrive, and the wheel comes back; and those until it can be turned again.</summary>
    private const double Way = 0.7;
    private const double Arrival = 1.1;

    private PrizeWheel Wheel => field ??= GetChildComponent<PrizeWheel>();
    private Button DrawBtn => field ??= GetChildComponent<Button>();
    private Button WatchBtn => field ??= GetChildComponent<Button>();
    private Button CancelBtn => field ??= GetChildComponent<Button>();
    private Button GetBtn => field ??= GetChildComponent<Button>();
    private Button SellBtn => field ??= GetChildComponent<Button>();
    private Button Draw1Btn => field ??= GetChildComponent<Button>();
    private Button Draw3Btn => field ??= GetChildComponent<Button>();
    private Label CountDown => field ??= GetChildComponent<Label>();
    private ShowSimpleUIEffect RewardTrans => field ??= GetChildComponent<ShowSimpleUIEffect>();
    private EffectScope Effects => field ??= new EffectScope(GetChild());

    /// <summary>Beside the button that sells.</summary>
    private float _getPlace;
    private long _secondsShown;
    private bool _hasEntered;
    private bool _isMultipleLocked;

    public enum Step
    {
        Idle,
        Spinning,
        Prize,
        Flight,
    }

    /// <summary>The placement of the video that gives a spin.</summary>
    public static string freeSpin => AdPlacement.Of("freeSpin");

    /// <summary>Of the advertisement after a prize.</summary>
    public static string spinReward => AdPlacement.Of("spinReward");

    /// <summary>Of the advertisement when the wheel opens.</summary>
    public static string enterSpin => AdPlacement.Of("spin");

    public Step Now { get; private set; }

    /// <summary>How many times a spin counts. No button sets more than 1, so the template hides both.</summary>
    public int DrawMultipleTime { get; private set; } = 1;

    /// <inheritdoc cref="PrizeWheel.Pointed"/>
    public int Pointed => Wheel.Pointed;

    private static long SecondsUntilVideo => (long)Math.Ceiling(Math.Max(LuckyWheel.UntilVideo.TotalSeconds, 0));

    public static bool CanWatchVideo(string id)
    {
        bool isReady = GlobalVars.Ads?.IsGiftAdAvailable(id) == true;
        Log.Info($"CanWatchVideo value:{isReady}");
        return isReady;
    }

    public override void OnCreate()
    {
        DrawBtn.OnClick = OnDraw;
        WatchBtn.OnClick = OnWatchVideo;
        CancelBtn.OnClick = Close;
        GetBtn.OnClick = OnGet;
        _getPlace = GetBtn.Node.Position.X;
        SellBtn.OnClick = OnSell;
        Draw1Btn.OnClick = () => SetMultiple(1);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        SetMultiple(1);
        RewardTrans.Node.Active = false;
        Enter(Step.Idle);
        if (!_hasEntered)
        {
            _hasEntered = true;
            ActivityManager.Instance?.Draw.CheckLuckyDrawActivityDate();
            if (AdPlacement.IsSteered)
            {
                AskForInterstitial(withInterval: true, enterSpin, "Ads:GambOnShow");
            }
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (_secondsShown != SecondsUntilVideo)
        {
            RefreshWatchVideoCountDown();
        }
    }

    /// <summary>There is no way past a prize but to take it.</summary>
    public override void OnBackKey()
    {
        if (Now == Step.Prize)
        {
            OnGet();
        }
        else
        {
            base.OnBackKey();
        }
    }

    public override void OnHide()
    {
        LuckyWheel.Take();
        Timer.DropDelayFuncs(this);
        Effects.Clear();
        Wheel.Rest();
        Now = Step.Idle;
        _hasEntered &= IsHeld;
        HudManager.Instance.RefreshLeftOrRightMenu();
    }

    public void SetMultiple(int multiple)
    {
        DrawMultipleTime = Math.Clamp(multiple, 1, LuckyWheel.GreatestMultiple);
        Wheel.Show(LuckyWheel.Sectors, DrawMultipleTime);
        GetChildComponent<Label>("DrawCoin").Text = $"{CustomConfig.DrawCoin * DrawMultipleTime}";
        RefreshDrawTrans();
    }

    /// <summary>Shows a spin that is booked.</summary>
    public void StartDraw(WheelSpin spin)
    {
        Timer.DropDelayFuncs(this);
        Enter(Step.Spinning);
        Wheel.Turn(spin, () =>
        {
            GlobalVars.Sounds?.PlaySound("WheelStop");
            Timer.AddDelayFunc(Pause, () => ShowReward(LuckyWheel.Sectors[spin.Sector]), this);
        });
    }

    public void ShowReward(ActivityLuckyDrawReward sector)
    {
        GetChildComponent<PrizeFace>("RewardTrans/Item").Show(sector, DrawMultipleTime);
        GetChildComponent<Label>("WorthGold").Text = $"{2 * sector.sellPrice * DrawMultipleTime}";
        SellBtn.Node.Get<PriceTag>()!.ShowCoins(sector.sellPrice * DrawMultipleTime);

        // Nobody sells coins for coins.
        SellBtn.Node.Active = sector.Prize.Items[0].Type != GameRewardType.Gold;
        GetBtn.Node.LocalPositionX(SellBtn.Node.Active ? _getPlace : 0);
        RewardTrans.Node.Active = true;
        RewardTrans.ShowEffect(null);
        RewardTrans.Node.Get<ClipPlayer>()!.Play("Appear");
        Enter(Step.Prize);
        SellBtn.SetUsable(sector.sellPrice > 0);
        RewardEffect(sector);
    }

    private static void AskForInterstitial(bool withInterval, string placement, string report)
    {
        if (GlobalVars.Ads is { HasBuyRemoveAds: false } ads && ads.ShowInsertAD(withInterval, placement))
        {
            AdEvents.Send(report);
        }
    }

    private void RewardEffect(ActivityLuckyDrawReward sector)
    {
        bool isGreat = sector.Prize.Items[0] is { Type: GameRewardType.Gold } coins ? coins.Value > MostPlainCoins : sector.sellPrice >= LeastGreatSellPrice;
        GlobalVars.Sounds?.PlaySound(isGreat ? "WheelGreatPrize" : "WheelPrize");
        if (isGreat)
        {
            Effects.AddEffect("luckywheelcelebrate", GetChild("RewardTrans/Item"));
        }
    }

    private void Enter(Step step)
    {
        Now = step;
        GetBtn.Enabled = SellBtn.Enabled = step == Step.Prize;
        RefreshDrawTrans();
        if (step == Step.Idle)
        {
            Wheel.Rest();
        }
    }

    private void RefreshDrawTrans()
    {
        DrawBtn.SetUsable(Now == Step.Idle);
        CancelBtn.SetUsable(Now == Step.Idle);
        Draw1Btn.Enabled = Draw3Btn.Enabled = Now == Step.Idle && !_isMultipleLocked;
        GetChildComponent<Label>("ItemNum").Text = $"x{LuckyWheel.Tickets}";
        GetChild("ByItem").Active = LuckyWheel.Tickets >= DrawMultipleTime;
        GetChild("ByCoin").Active = LuckyWheel.Tickets < DrawMultipleTime;
        RefreshWatchVideoCountDown();
    }

    private void RefreshWatchVideoCountDown()
    {
        _secondsShown = SecondsUntilVideo;
        bool waits = _secondsShown > 0;
        WatchBtn.SetUsable(Now == Step.Idle && DrawMultipleTime == 1 && !waits && LuckyWheel.IsOpen && CanWatchVideo(freeSpin));
        CountDown.Node.Active = waits;
        if (waits)
        {
            CountDown.SetKey("WheelFreeIn", $"{new ClockTime(_secondsShown)}");
        }
    }

    private void OnDraw()
    {
        if (LuckyWheel.Buy(DrawMultipleTime) is { } spin)
        {
            StartDraw(spin);
        }
        else if (LuckyWheel.IsOpen)
        {
            UIStore.OfferCoins(LuckyWheel.Reason);
        }
    }

    private void OnGet()
    {
        _isMultipleLocked = GameEnviroment.Instance.CurSkin == SkinName.Otterwell;
        Fly(LuckyWheel.Take(), static () => AskForInterstitial(withInterval: false, spinReward, "Ads:GambPop"));
    }

    private void OnSell()
    {
        _isMultipleLocked = false;
        Fly(LuckyWheel.Sell(), null);
    }

    private void OnWatchVideo() =>
        UIADVideoTip.ShowADTip(PlayVideo, Localization.Get("TitleFreeDraw"), Localization.Get("WatchGetDraw"), nameof(PurchasedItem.ItemDrawChance), isSub: true, null);

    private void PlayVideo()
    {
        if (CanWatchVideo(freeSpin))
        {
            GlobalVars.Ads!.ShowGiftAd(OnVideoWatched, freeSpin);
        }
    }

    private void OnVideoWatched()
    {
        WheelSpin spin = LuckyWheel.GrantForVideo();
        if (!IsHeld)
        {
            LuckyWheel.Take();
            return;
        }

        // The offer may still be on its way out.
        Now = Step.Spinning;
        Timer.AddDelayFunc(() => uiWindowState == UIWindowStateEnum.Show, () => StartDraw(spin), this);
    }

    private void Fly(GameRewards? booked, Action? then)
    {
        Enter(Step.Flight);
        RewardTrans.Node.Get<ClipPlayer>()!.Play("Taken");
        Timer.AddDelayFunc(Way, () => RewardTrans.HideEffect(() => RewardTrans.Node.Active = false), this);
        List<RewardValue> goods = booked?.Items ?? [];
        GoodsSlot place = GetChildComponent<GoodsSlot>("RewardTrans/Item");
        RewardShow.Hold(window: null, goods);
        RewardShow.Fly(goods.Select(entry => (entry, place)), next: null, this);
        Timer.AddDelayFunc(Arrival, (() => Enter(Step.Idle)) + then, this);
    }
}
