namespace Game.Shop;

/// <summary>The one door to advertisements. An id names the spot in the game that asks, and may be empty.</summary>
public interface IAdsAdapter
{
    /// <summary>The player has bought them away; it is for the callers to ask for no interstitial and no banner then.</summary>
    bool HasBuyRemoveAds { get; set; }

    /// <summary>The result of a stage has shown an interstitial.</summary>
    bool HasPopAdsInGameMode { get; set; }

    /// <summary>Seconds of real time at the last request for a video or an interstitial; 0 before the first.</summary>
    double LastTime { get; set; }

    void ShowBanner();

    void HideBanner();

    void SetLevel(int level);

    /// <summary>Whether to offer a video. It is no promise that one will play.</summary>
    bool CanPlayVideo(string id);

    /// <param name="callBack">Runs once, on a later tick, and only for a video that was watched to its end.</param>
    void ShowVideo(Action callBack, string id);

    bool IsInsertADReady(string id);

    /// <summary>Asks for an interstitial, if the last advertisement is long enough ago. True when the request was handed on.</summary>
    /// <param name="withInterval">The game's own long spacing holds, not the adapter's short one.</param>
    bool ShowInsertAD(bool withInterval, string id);

    /// <summary>Hands the request on, however recent the last one is.</summary>
    bool ShowInsertAD(string id);

    /// <summary>Coming back from the store is no moment for an advertisement.</summary>
    void SetResumeAdOff(bool off);

    void ShowNativeAD();

    void HideNativeAD();

    /// <inheritdoc cref="CanPlayVideo"/>
    bool IsGiftAdAvailable(string id);

    bool DoIsGiftAdAvailable(string id);

    /// <inheritdoc cref="ShowVideo"/>
    void ShowGiftAd(Action callBack, string id);

    bool GetNativeAdLoaded();

    void SDKExit();

    void OnPause();

    void OnResume();

    void SetHomeShowInterstitial(bool show);

    /// <summary>A value that the rule of a placement sets, such as the "number" of coins for its video.</summary>
    T GetAdData<T>(string id, T defaultValue, string datakey);

    /// <summary>Looks whether there are new ones.</summary>
    void PingAD();

    /// <summary>The video is fetched only when it is asked for, which the offer says in a layout of its own.</summary>
    bool IsDownloadAndWatch(string id);
}
