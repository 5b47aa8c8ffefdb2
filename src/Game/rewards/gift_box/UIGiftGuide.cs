using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Map;
using Game.Shop;

namespace Game.Rewards;

/// <summary>
/// The <see cref="GiftBox"/> as a strip below a stage's window or its result. A full box takes the whole screen from
/// that host until it is claimed.
/// </summary>
public sealed class UIGiftGuide : UIWindow
{
    private Button BtOK => field ??= GetChildComponent<Button>();
    private Button BtnDouble => field ??= GetChildComponent<Button>();
    private Button BtClose => field ??= GetChildComponent<Button>();
    private Button BtVideo => field ??= GetChildComponent<Button>();

    private readonly VideoRepeat _video = new("giftBox", "Ads:GiftBox");

    private GiftStrip _strip = null!;
    private BigGiftBox _box = null!;
    private GameRewards _rewards = new();
    private Step _step;

    /// <summary>The question before the video has covered the host, and this window with it.</summary>
    private bool _isCovered;

    private enum Step
    {
        Strip,
        Closed,
        Open,
        Paying,
        Offering,
    }

    /// <summary>The strip below a result leaves the key to the result. The big box hides that, and can only be declined once it is paid.</summary>
    public override BackKey BackKey => !GlobalVars.IsInStage ? BackKey.Dead : _step switch
    {
        Step.Strip => BackKey.PopUp,
        Step.Offering => BackKey.Own,
        _ => BackKey.Dead,
    };

    /// <summary>A box or its video has yet to be answered, so a host shows this window at whatever stage.</summary>
    public static bool IsUnfinished => NeedGetReward() || Windows.Existing<UIGiftGuide>() is { _isCovered: true };

    /// <summary>Something is under way that ends without the player.</summary>
    public bool IsMoving => Visible && (_step == Step.Paying || (_step == Step.Strip && ((_strip.IsFilling && !IsGuided) || NeedGetReward())));

    public override bool IsStill => base.IsStill && !IsMoving;

    /// <summary>A guided lesson has the host from its first moment, so the star waits until that is over.</summary>
    private static bool IsGuided => Windows.IsVisible<UIFTUEMask>() || UIFTUENew.Running is not null;

    /// <summary>What a finger that wants no video presses next.</summary>
    public Node? Awaited => _step switch
    {
        Step.Closed => GetChild("BackroundBox"),
        Step.Open => BtOK.Node,
        Step.Offering => BtClose.Node,
        _ => null,
    };

    public static bool NeedGetReward() => GiftBox.IsDue;

    public override void OnCreate()
    {
        _strip = new GiftStrip(this);
        _box = new BigGiftBox(this);
        BtOK.OnClick = Claim;
        BtnDouble.OnClick = OnDouble;
        BtVideo.OnClick = OnVideo;
        _video.Button = BtVideo;
        BtClose.OnClick = OnClose;
        AddButtonClick("BackroundBox", RefreshGift);
        GetChildComponent<PressReceiver>("Dark").OnPressFunc = RefreshGift;
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        GetChild("Bottom").Active = !_isCovered;
        if (_isCovered)
        {
            _isCovered = false;
            TakeScreen();
            _box.Return();
            Enter(Step.Offering);
            return;
        }

        _video.WasAsked = false;
        _box.Hide();
        _strip.Show();
        Enter(Step.Strip);

        // A result holds its own buttons meanwhile, and can be hurried.
        GetChild("Guard").Active = NeedGetReward() && Windows.Front is UIStageInfo;
    }

    public override void OnShowEffectPlayOver()
    {
        base.OnShowEffectPlayOver();
        Timer.AddDelayFunc(static () => !IsGuided, _strip.FlyNewStar, this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        _strip.Update();
        if (_step == Step.Strip && uiWindowState == UIWindowStateEnum.Show && !_strip.IsFilling && NeedGetReward() && Windows.Front is not UIRetry { IsPlaying: true })
        {
            GetChildComponent<ShowSimpleUIEffect>("GiftBoard").HideEffect(null);
            TakeScreen();
            _box.Arrive(_strip.Box);
            Enter(Step.Closed);
        }
    }

    public override void OnHide()
    {
        Timer.DropDelayFuncs(this);
        _strip.Stop();
        UIMask.Lift();
        Windows.Existing<UIRetry>()?.ActivieButtons();
    }

    /// <summary>Opens the big box.</summary>
    public void RefreshGift()
    {
        if (_step == Step.Closed)
        {
            _rewards = GiftBox.Rewards;
            _box.Open(_rewards, "TitleFreeGift", () => Enter(Step.Open));
        }
    }

    private static void TakeScreen()
    {
        (Windows.Front as UIRetry)?.HideEffect();
        (Windows.Front as UIStageInfo)?.HideEffect();
        HudManager.Instance.SetShowItem(HudItem.Coins | HudItem.Hearts);
    }

    private void Enter(Step step)
    {
        _step = step;
        BtOK.Node.Show(step == Step.Open);
        BtnDouble.Enabled = step == Step.Open;
        BtVideo.Node.Show(step == Step.Offering);
        BtClose.Node.Show(step == Step.Offering);
        _video.RefreshButton();
    }

    private void Claim()
    {
        if (GiftBox.Claim())
        {
            ShowPayment();
        }
        else
        {
            // A newer progress from the cloud has taken the box away meanwhile.
            Leave();
        }
    }

    /// <summary>The box stays until the video has paid, so a skipped one costs nothing.</summary>
    private void OnDouble() => _video.Play(Claim);

    private void OnVideo()
    {
        _isCovered = true;
        _video.Offer("TitleFreeGift", "WatchGetGift", "GiftViolet", OnVideoWatched);
    }

    private void OnVideoWatched()
    {
        GiftBox.GetReward(_rewards);
        ShowPayment();
    }

    private void ShowPayment()
    {
        if (Visible && _step != Step.Strip)
        {
            Enter(Step.Paying);
            _box.HandOver(OfferVideo);
        }
    }

    private void OfferVideo()
    {
        if (_video.IsOpen)
        {
            _box.Open(_rewards, "GiftBoxAgain", () => Enter(Step.Offering));
            return;
        }

        if (!_video.WasAsked)
        {
            Analytics.DesignEvent("GiftGuid:NoAd");
        }

        Leave();
    }

    private void OnClose()
    {
        Analytics.DesignEvent("GiftGuid:Close");
        Leave();
    }

    /// <summary>Gives the screen back to the host.</summary>
    private void Leave()
    {
        (Windows.Front as UIRetry)?.ShowEffect();
        (Windows.Front as UIStageInfo)?.ShowEffect();
        HudManager.Instance.SetShowItem(Windows.Front is UIRetry ? HudItem.Hearts : HudItem.None);
        HideWindow(true);
    }
}
