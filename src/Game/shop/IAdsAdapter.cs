namespace Game.Shop;

/// <summary>The one door to advertisements. A placement names the spot in the game that asks.</summary>
public interface IAdsAdapter
{
    /// <summary>The player has bought them away.</summary>
    bool HasBuyRemoveAds { get; set; }

    /// <summary>Coming back from the store is no moment for one.</summary>
    void SetResumeAdOff(bool off);

    void ShowBanner();

    void HideBanner();

    void HideNativeAD();

    /// <summary>Looks whether there are new ones.</summary>
    void PingAD();

    bool CanPlayVideo(string placement);

    /// <summary>The reward is only given for a video that was watched to its end.</summary>
    void ShowVideo(Action onReward, string placement);

    /// <summary>A value that the rule of a placement sets, such as the "number" of coins for its video.</summary>
    T GetAdData<T>(string id, T defaultValue, string datakey) => defaultValue;

    bool IsInsertADReady(string placement);

    /// <summary>False when none was shown.</summary>
    /// <param name="withInterval">Only if the last one is long enough ago.</param>
    bool ShowInsertAD(bool withInterval, string placement);

    bool IsGiftAdAvailable(string placement);

    void ShowGiftAd(Action onReward, string placement);
}
