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

    public void End() => OnRewardedAdCompleted?.Invoke();

    public void Skip() => OnRewardedAdSkiped?.Invoke();

    public bool IsRewardAdsReady() => true;

    public bool ShowRewardAds() => true;

    public bool IsInterstitialAdsReady() => false;

    public bool ShowInterstitialAds() => false;

    public bool ShowBannerAds() => false;

    public bool HideBannerAds() => false;
}
