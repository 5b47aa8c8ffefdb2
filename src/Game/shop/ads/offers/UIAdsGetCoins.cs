using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>Offers a few coins for a video to a player who leaves the store with hardly any. It lies over the store.</summary>
public sealed class UIAdsGetCoins : UIWindow
{
    private const int FewCoins = 100;
    private const double PauseSeconds = 600;

    private double _lastRewardVideoTime;
    private int _goldNum;

    /// <summary>Whether the store makes this offer as it is left.</summary>
    public static bool IsDue => LocalUser.Current.Coins < FewCoins && GlobalVars.Ads?.CanPlayVideo(VideoId) == true && !IsResting;

    /// <summary>The offer was taken a short while ago, whether or not a video came of it.</summary>
    public static bool IsResting =>
        !GameEnviroment.Instance.DisableRewardedVideoIntervalControll
        && Windows.Existing<UIAdsGetCoins>() is { _lastRewardVideoTime: > 0 and var last }
        && Timer.GetSysTimeSinceStartUp() - last <= PauseSeconds;

    private static string VideoId => AdPlacement.Of("freeShop");

    public override void OnCreate()
    {
        AddButtonClick("VideoBtn", Ask);
        AddButtonClick("CloseBtn", CloseWithStore);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _goldNum = VideoCoins.At(VideoId);
        GetChildComponent<Label>("MessageLabel").SetKey("CloseStoreWatchVideo", _goldNum);
        GetChildComponent<Label>("Amount").Text = $"+{_goldNum}";
    }

    private static void Pay(int gold)
    {
        VideoCoins.Grant(gold, "Ads:GetCoinsAfterUIStoreRewarded");

        // It takes the store's place and no other's, so that a window which the store covered still comes back.
        UINewItem.Show(new GameRewards(RewardValue.Coins(gold)), over: Windows.Front is not UIStore);
    }

    private void Ask() => UIADVideoTip.ShowCoinTip(Watch, _goldNum);

    private void Watch()
    {
        int gold = _goldNum;
        _lastRewardVideoTime = Timer.GetSysTimeSinceStartUp();
        GlobalVars.Ads?.ShowVideo(() => Pay(gold), VideoId);
    }

    private void CloseWithStore()
    {
        bool wasInFront = Windows.Front == this;
        Close();
        if (wasInFront && Windows.Front is UIStore)
        {
            Windows.CloseFront();
        }
    }
}
