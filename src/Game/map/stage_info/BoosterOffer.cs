using Engine.Scenes;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Map;

/// <summary>A booster for a video, now and then: its button, or the time until it comes again.</summary>
internal sealed class BoosterOffer
{
    private const int LastStageWithout = 40;

    private readonly UIWindow _window;
    private readonly Node _adBtn;
    private readonly Node _giftTips;
    private readonly Node _targetBoard;
    private readonly Countdown _giftCountDown;

    public BoosterOffer(UIWindow window)
    {
        _window = window;
        _adBtn = window.AddButtonClick("AdBtn", AdBtnClicked).Node;
        _giftTips = window.GetChild("GiftTips");
        _targetBoard = window.GetChild("TargetBoard");
        _giftCountDown = window.GetChildComponent<Countdown>("GiftCountDown");
    }

    private static GameEnviroment Edition => GameEnviroment.Instance;

    private static string Placement => Edition.CurSkin == SkinName.Otterwell ? "freeItem" : "";

    /// <summary>Seconds between two offers.</summary>
    private static int Interval => LocalUser.Current.GetPayLevel() switch
    {
        PayLevel.PayTrender => 1800,
        PayLevel.Payer => 3600,
        PayLevel.Miser => 180,
        _ => 0,
    };

    private static long SecondsLeft => Interval - ((SteadyClock.Now.Ticks - LocalUser.Current.LastWatchGiftTick) / TimeSpan.TicksPerSecond);

    private static bool IsForStage => GlobalVars.CurAppFlow switch
    {
        TAppFlow.Map or TAppFlow.GameMode_Normal => GlobalVars.CurStageNum > LastStageWithout || Edition.TestAD || Edition.DisableRewardedVideoIntervalControll,
        TAppFlow.RiddleScreen => true,
        _ => false,
    };

    /// <summary>Those who may buy aren't told that another one will come.</summary>
    public void RefreshGiftAD()
    {
        if (LocalUser.Current.LastWatchGiftTick > SteadyClock.Now.Ticks)
        {
            // After a journey to the west; the wait begins anew and is no longer than any other.
            Stamp();
        }

        bool offered = IsForStage && GlobalVars.FreeStartStageItem == PurchasedItem.None && GlobalVars.Ads?.CanPlayVideo(Placement) == true;
        bool waits = !Edition.DisableRewardedVideoIntervalControll && SecondsLeft >= 0;
        _adBtn.Active = offered && !waits;
        _targetBoard.Active = !_adBtn.Active;
        _giftTips.Active = offered && waits && LocalUser.Current.PayScore <= CapsConfig.Instance.PayScoresMap[PayScores.NormalScore].val;
        _giftCountDown.Show(TimeSpan.FromSeconds(Math.Max(SecondsLeft, 0)));
    }

    public void Update()
    {
        if (_giftTips.Active)
        {
            RefreshGiftAD();
        }
    }

    private static void Stamp() => DB.SetLong("LastWatchGiftTickL", LocalUser.Current.LastWatchGiftTick = SteadyClock.Now.Ticks);

    private void AdBtnClicked() =>
        UIADVideoTip.ShowADTip(Watch, Localization.Get("TitleFreeItem"), Localization.Get("WatchGetItem"), UIADVideoTip.NoIcon, isSub: true, null);

    private void Watch()
    {
        Stamp();
        RefreshGiftAD();
        GlobalVars.Ads?.ShowVideo(Pay, Placement);
    }

    /// <summary>The booster is booked when the video ends. The box only tells of it, to a player who is still there.</summary>
    private void Pay()
    {
        PurchasedItem booster = BoosterChoice.WinFree();
        LocalUser.Current.ChangePayScore(PayScores.WatchGiftVideo, 0);
        AdEvents.Send(GlobalVars.CurAppFlow == TAppFlow.Map ? "Ads:Watch GiftVideo" : "Ads:Watch GiftVideo Riddle");
        if (Windows.Front != _window || GlobalVars.IsLoading)
        {
            return;
        }

        UIMessageBox.Tell("TxtGetFreeItemByAD", Localization.Get(booster.NameKey()));
        if (Edition.CurSkin == SkinName.Wrenmarsh)
        {
            UIMessageBox.SetItemIcon(booster);
        }
    }
}
