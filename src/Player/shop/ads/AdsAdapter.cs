using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Shop;

/// <summary>
/// What holds whoever serves the advertisements: that they can be bought away, and that interstitials keep their
/// distance from each other and from videos. By itself it shows nothing.
/// </summary>
public class AdsAdapter(Clock clock) : IAdsAdapter
{
    /// <summary>Who has paid this many dollars doesn't get advertisements back for good.</summary>
    private const float LeastPurchase = 0.5f;

    private bool _hasRemoveAd;

    public bool HasBuyRemoveAds
    {
        get => _hasRemoveAd;
        set
        {
            if (value && LocalUser.Current.RemoveADS == 0)
            {
                StoreRemoved(1);
                HideBanner();
            }
            else if (!value && LocalUser.Current.RemoveADS >= 1 && PaymentManager.PurchaseInTotal < LeastPurchase)
            {
                StoreRemoved(0);
            }

            _hasRemoveAd = value;
        }
    }

    public bool HasPopAdsInGameMode { get; set; }

    public double LastTime { get; set; }

    /// <summary>Seconds before an interstitial that is asked for without the game's own spacing.</summary>
    protected virtual int InsertSpace => 60;

    public void Init()
    {
        _hasRemoveAd = LocalUser.Current.RemoveADS > 0;
        Log.Info($"------------ADRemove = {_hasRemoveAd}");
    }

    public bool CanPlayVideo(string id) => DoCanPlayVideo(id);

    public bool IsGiftAdAvailable(string id) => DoIsGiftAdAvailable(id);

    public bool ShowInsertAD(bool withInterval, string id)
    {
        Log.Info("show ad ShowInsertAD", ("id", id));
        if (!IsSpaced(withInterval))
        {
            AdEvents.Send("Ads:FullScreenAdIntervalFailed");
            return false;
        }

        LastTime = clock.RealTime;
        Log.Info(withInterval ? "ShowInsertAD" : $"Show InsertAD With {InsertSpace} sec interval");
        if (!IsInsertADReady(id))
        {
            AdEvents.Send("Ads:FullScreenAdNotReady");
            return false;
        }

        return ShowInsertAD(id);
    }

    public virtual bool DoCanPlayVideo(string id) => true;

    public virtual bool DoIsGiftAdAvailable(string id) => NorvantaADS.Instance?.IsVideoAdReady("") == true;

    public virtual void ShowVideo(Action callBack, string id) => LastTime = clock.RealTime;

    public virtual void ShowGiftAd(Action callBack, string id) => LastTime = clock.RealTime;

    public virtual bool IsInsertADReady(string id) => true;

    public virtual bool ShowInsertAD(string id) => true;

    public virtual bool GetNativeAdLoaded() => false;

    public virtual bool IsDownloadAndWatch(string id) => false;

    public virtual T GetAdData<T>(string id, T defaultValue, string datakey) => defaultValue;

    public virtual void ShowBanner()
    {
    }

    public virtual void HideBanner()
    {
    }

    public virtual void ShowNativeAD()
    {
    }

    public virtual void HideNativeAD()
    {
    }

    public virtual void SetLevel(int level)
    {
    }

    public virtual void SetResumeAdOff(bool off)
    {
    }

    public virtual void SetHomeShowInterstitial(bool show)
    {
    }

    public virtual void PingAD()
    {
    }

    public virtual void SDKExit()
    {
    }

    public void OnPause()
    {
    }

    public void OnResume()
    {
    }

    internal static void StoreRemoved(int removed)
    {
        LocalUser.Current.RemoveADS = removed;

        // In a merge the larger value holds, so the account must be told of a lower one.
        CloudLoginManager.Instance?.CurrentUser["RemoveAD"] = removed;
        CloudLoginManager.Instance?.UploadUserData();
    }

    private bool IsSpaced(bool withInterval)
    {
        double since = clock.RealTime - LastTime;
        return withInterval
            ? LastTime == 0 || since > (GameEnviroment.Instance.TestAD ? 0 : GlobalVars.ShowFullScreenADInterval)
            : since > InsertSpace;
    }
}
