using Engine.Ui;
using Game.App;

namespace Game.Shop;

/// <summary>The video for which a window pays once more after its reward. What it pays is the window's to book.</summary>
/// <param name="placement">Its name for <see cref="AdPlacement"/>.</param>
/// <param name="report">What the analytics hear when the player wants to see it; empty for nothing.</param>
public sealed class VideoRepeat(string placement, string report = "")
{
    /// <summary>Loses its colour with the try. A window that offers again after a skipped video names none.</summary>
    public Button? Button { get; set; }

    /// <summary>The player has had the one try, however it has ended.</summary>
    public bool WasAsked { get; set; }

    public bool HasVideo => GlobalVars.Ads?.IsGiftAdAvailable(AdPlacement.Of(placement)) == true;

    public bool IsOpen => !WasAsked && HasVideo;

    /// <summary>Asks first, over the window, which comes back afterwards.</summary>
    /// <param name="watched">Only for a video that was played to its end.</param>
    public void Offer(string titleKey, string wordsKey, string icon, Action watched, Action? refused = null) =>
        UIADVideoTip.ShowADTip(() => PlayOnce(watched), Localization.Get(titleKey), Localization.Get(wordsKey), icon, isSub: true, refused);

    public void PlayOnce(Action watched)
    {
        WasAsked = true;
        RefreshButton();
        Play(watched);
    }

    /// <summary>Leaves the one try to the player.</summary>
    public void Play(Action watched)
    {
        if (report.Length > 0)
        {
            AdEvents.Send(report);
        }

        if (HasVideo)
        {
            GlobalVars.Ads!.ShowGiftAd(watched, AdPlacement.Of(placement));
        }
    }

    public void RefreshButton() => Button?.SetUsable(IsOpen);
}
