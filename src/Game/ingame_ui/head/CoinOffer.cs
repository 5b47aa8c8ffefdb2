using Engine.Motion;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Editor;
using Game.Play;
using Game.Rewards;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>The button below the head bar that offers some coins for a video, now and then.</summary>
internal sealed class CoinOffer
{
    private const string TimeKey = "LastWatchFreeCoinsVideoTickL";
    private const int MiserInterval = 600;
    private const int OthersInterval = 1800;

    private readonly Button _button;
    private readonly Label _label;
    private readonly Tween[] _tweens;
    private bool _hasGoldVideo;

    public CoinOffer(UIWindow head)
    {
        _button = head.AddButtonClick("VideoADBtn", Ask);
        _label = head.GetChildComponent<Label>("ContentLabel");
        _tweens = [.. _button.Node.Components.OfType<Tween>()];
        _tweens[0].Finished.Add(() => _button.Node.Active = _tweens[0].Forward);
    }

    private static string Placement => AdPlacement.Of("freeGame");

    /// <summary>Seconds between two videos.</summary>
    private static int Interval => GameEnviroment.Instance switch
    {
        { DisableRewardedVideoIntervalControll: true } => 0,
        _ when LocalUser.Current.GetPayLevel() == PayLevel.Miser => MiserInterval,
        { TestAD: true } => 0,
        _ => OthersInterval,
    };

    /// <summary>Whether there is a video is asked once each time that the bar appears.</summary>
    public void Reset()
    {
        _button.Node.Active = false;
        _hasGoldVideo = GlobalVars.Ads?.CanPlayVideo(Placement) == true;
        _label.SetKey("TextFreeCoins", VideoCoins.At(Placement));
    }

    /// <summary>The bar stays above the offers of a lost stage, where its button would do nothing.</summary>
    public void RefreshVideoADBtn()
    {
        bool isUsable = StageTry.Current is { Game.IsOver: false };
        if (isUsable != _button.Enabled)
        {
            _button.SetUsable(isUsable);
        }

        if (!_hasGoldVideo || StageEditing.IsTrial || _button.Node.Active || Windows.IsVisible<UIPiggyEffect>() || !IsDue())
        {
            return;
        }

        _button.Node.Active = true;
        foreach (Tween tween in _tweens)
        {
            tween.Restart();
        }
    }

    private static bool IsDue()
    {
        long now = SteadyClock.Now.Ticks;
        if (LocalUser.Current.LastWatchFreeCoinsVideoTick > now)
        {
            // After a journey to the west; the wait begins anew and is no longer than any other.
            Stamp();
        }

        return (now - LocalUser.Current.LastWatchFreeCoinsVideoTick) / TimeSpan.TicksPerSecond > Interval;
    }

    private static void Stamp()
    {
        LocalUser.Current.LastWatchFreeCoinsVideoTick = SteadyClock.Now.Ticks;
        DB.SetLong(TimeKey, LocalUser.Current.LastWatchFreeCoinsVideoTick);
    }

    private static void Tell(int gold)
    {
        UIMessageBox box = Windows.Get<UIMessageBox>();
        HudManager.Instance?.Hold(HudFlyEffect.Gold, gold, box);
        UIMessageBox.Show(Localization.Get("TxtWatchADGetCoins", gold), issub: true, Collect);
        HudManager.Instance?.SetShowItem(HudItem.Coins);

        void Collect()
        {
            GlobalVars.Sounds?.PlaySound("Purchase");
            HudManager.Instance?.PlayFlyEffect(HudFlyEffect.Gold, box.MidBtn.Node, gold);
        }
    }

    private void Ask()
    {
        if (_hasGoldVideo && StageTry.Current is { Game.IsOver: false } stage)
        {
            UIADVideoTip.ShowCoinTip(() => Watch(stage), VideoCoins.At(Placement));
        }
    }

    /// <summary>Unless the video is watched to its end, the button stays away until the bar appears again.</summary>
    private void Watch(StageTry stage)
    {
        _hasGoldVideo = false;
        foreach (Tween tween in _tweens)
        {
            tween.PlayBackward();
        }

        GlobalVars.Ads?.ShowVideo(() => Pay(stage), Placement);
    }

    /// <summary>The coins are booked in the tick in which the offer is used up. The box only tells of them.</summary>
    private void Pay(StageTry stage)
    {
        int gold = VideoCoins.At("freeGame");
        VideoCoins.Grant(gold, "Ads:GetCoinsFromInGameVideo");
        LocalUser.Current.ChangePayScore(PayScores.WatchRewardedVideo, 0);
        Stamp();
        if (stage.IsAlive)
        {
            _hasGoldVideo = true;
            Tell(gold);
        }
    }
}
