namespace Game.Shop;

/// <summary>
/// A service that shows advertisements. It tells of their end on the main thread, and never inside the call
/// that asked for them. What it can't do, it answers with false.
/// </summary>
public interface IAdsManager
{
    event Action? OnInterstitialAdClosed;

    /// <summary>The video was watched to its end.</summary>
    event Action? OnRewardedAdCompleted;

    event Action? OnRewardedAdSkiped;

    /// <summary>With the reason, in the service's words.</summary>
    event Action<string>? OnRewardedAdFailed;

    bool IsInterstitialAdsReady();

    bool ShowInterstitialAds();

    bool IsRewardAdsReady();

    bool ShowRewardAds();

    bool ShowBannerAds();

    bool HideBannerAds();
}
