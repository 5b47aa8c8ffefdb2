using Game;
using Game.App;
using Game.Shop;

namespace Tools.Years;

/// <summary>There is always a video, and it ends when it is told to.</summary>
internal sealed class WillingVideos : IAdsManager
{
    public event Action? OnRewardedAdCompleted;

    public event Action? OnRewardedAdSkiped;

    event Action? IAdsManager.OnInterstitialAdClosed
    {
        add { }
        remove { }
    }

    event Action<string>? IAdsManager.OnRewardedAdFailed
    {
        add { }
        remove { }
    }

    /// <summary>From now on the game shows these. Each start of a game forgets them.</summary>
    public static WillingVideos Open()
    {
        var videos = new WillingVideos();
        GlobalVars.Ads = new NorvantaAdapter(new NorvantaADS(videos), GameClock.Current);
        return videos;
    }

    public void End() => OnRewardedAdCompleted?.Invoke();

    public void Skip() => OnRewardedAdSkiped?.Invoke();

    public bool IsRewardAdsReady() => true;

    public bool ShowRewardAds() => true;

    public bool IsInterstitialAdsReady() => false;

    public bool ShowInterstitialAds() => false;

    public bool ShowBannerAds() => false;

    public bool HideBannerAds() => false;
}
