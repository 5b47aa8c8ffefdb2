using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>Some coins for a video, every ten minutes.</summary>
internal sealed class FreeCoinsBoard(UIHud hud) : HudBoard(hud, "VideoADBoard", "VideoADBtn")
{
    private const string Hud_Coins_Key = "MapHudCoins";
    private const CountDownManager.CountDownType Clock = CountDownManager.CountDownType.Local;
    private const int Interval = 600;

    private bool _hasVideo;

    protected override bool IsCollectable => true;

    private static string Placement => AdPlacement.Of("freeCoins");

    private static int Coins => VideoCoins.At(Placement);

    private static string AttributionToken => GameEnviroment.Instance.CurSkin switch
    {
        SkinName.Tinselbay => "t9hb4n",
        SkinName.Larkspire => "p7cx2m",
        _ => "",
    };

    public override void Update()
    {
        if (_hasVideo && Node.Active != IsDue())
        {
            Refresh();
        }
    }

    public override void OnClick() => UIADVideoTip.ShowCoinTip(() => GlobalVars.Ads?.ShowVideo(Pay, Placement), Coins);

    protected override bool CheckOpen()
    {
        _hasVideo = GlobalVars.Ads?.IsGiftAdAvailable(Placement) == true;
        return _hasVideo && IsDue();
    }

    protected override void Fill() => Node.Find<Label>("ContentLabel")!.SetKey("TextFreeCoins", Coins);

    private static bool IsDue()
    {
        TimeSpan left = CountDownManager.Instance.GetCountDownValue(Hud_Coins_Key, Clock);
        if (left > TimeSpan.FromSeconds(Interval))
        {
            // The clock was set back; the wait begins anew and is no longer than any other.
            StartWaiting();
        }

        return left <= TimeSpan.Zero || GameEnviroment.Instance is { DisableRewardedVideoIntervalControll: true } or { TestAD: true };
    }

    private static void StartWaiting() => CountDownManager.Instance.StartCountDown(Hud_Coins_Key, Interval, Clock);

    /// <summary>The coins are booked in the tick in which the wait begins. The window only shows them.</summary>
    private void Pay()
    {
        RewardValue coins = RewardValue.Coins(Coins);
        VideoCoins.Grant(coins.Value, "Ads:GetCoinsFromHudVideo");
        StartWaiting();
        LocalUser.Current.LastWatchFreeCoinsVideoTick = SteadyClock.Now.Ticks;
        DB.SetLong("LastWatchFreeCoinsVideoTickL", LocalUser.Current.LastWatchFreeCoinsVideoTick);
        LocalUser.Current.ChangePayScore(PayScores.WatchRewardedVideo, 0);
        Analytics.AttributionEvent(AttributionToken);

        UINewItem.Show(new GameRewards(coins));
        HudManager.Instance?.SetShowItem(HudItem.Coins);
    }
}
