using Game.Config;

namespace Game.Shop;

/// <summary>There are no advertisements to show.</summary>
public sealed class NorvantaAdapter : IAdsAdapter
{
    public bool HasBuyRemoveAds
    {
        get;
        set
        {
            field = value;
            if (value)
            {
                LocalUser.Current.RemoveADS = 1;
                DB.SetInt("RemoveAD", 1);
            }
        }
    }

    public void SetResumeAdOff(bool off)
    {
    }

    public void ShowBanner()
    {
    }

    public void HideBanner()
    {
    }

    public void HideNativeAD()
    {
    }

    public void PingAD()
    {
    }

    public bool CanPlayVideo(string placement) => false;

    public void ShowVideo(Action onReward, string placement)
    {
    }

    public bool IsInsertADReady(string placement) => false;

    public bool ShowInsertAD(bool withInterval, string placement) => false;

    public bool IsGiftAdAvailable(string placement) => false;

    public void ShowGiftAd(Action onReward, string placement)
    {
    }
}
