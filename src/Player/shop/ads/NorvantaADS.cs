using Foundation;

namespace Game.Shop;

/// <summary>Speaks to the service that shows advertisements, and keeps what is to happen when one has ended.</summary>
public sealed partial class NorvantaADS
{
    private readonly IAdsManager _service;
    private Action? _onInterstitialAdClosed;
    private Action? _onRewardedAdCompleted;

    public NorvantaADS(IAdsManager service)
    {
        _service = service;
        service.OnInterstitialAdClosed += () => RunOnce(ref _onInterstitialAdClosed);
        service.OnRewardedAdCompleted += () => RunOnce(ref _onRewardedAdCompleted);
        service.OnRewardedAdSkiped += () => _onRewardedAdCompleted = null;
        service.OnRewardedAdFailed += _ => _onRewardedAdCompleted = null;
    }

    /// <summary>None until the game has loaded that far.</summary>
    public static NorvantaADS? Instance => Only<NorvantaADS>.Instance;

    /// <param name="callback">Runs when it is closed, or at once if there is none.</param>
    public void ShowInterstitialAd(string insertId, Action? callback)
    {
        if (_service.IsInterstitialAdsReady())
        {
            _service.ShowInterstitialAds();
            _onInterstitialAdClosed = callback;
        }
        else
        {
            callback?.Invoke();
        }
    }

    public bool IsVideoAdReady(string videoId) => _service.IsRewardAdsReady();

    /// <param name="callback">Takes the place of one that still waits. Without a video it is dropped.</param>
    public void ShowVideoAd(string videoId, Action callback)
    {
        if (IsVideoAdReady(videoId))
        {
            _service.ShowRewardAds();
            _onRewardedAdCompleted = callback;
        }
    }

    public void ShowBannerAd() => _service.ShowBannerAds();

    public void HideBannerAd() => _service.HideBannerAds();

    private static void RunOnce(ref Action? waiting)
    {
        Action? callback = waiting;
        waiting = null;
        Guard.Run("the end of an advertisement", callback);
    }
}
