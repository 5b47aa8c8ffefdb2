/*
 * Gives a developer ways to call up advertisements by hand and logs how ready they were. AddTo
 * binds the three buttons when the settings are built, and OnClose plays a video after them if the
 * environment tests advertisements.
 */
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Editor;

/// <summary>The buttons of the settings with which a developer calls up each kind of advertisement.</summary>
internal static class AdTests
{
    public static void AddTo(UIWindow settings)
    {
        // Without an advertisement service the buttons get no action. Otherwise the handlers keep
        // the service found here, while OnClose looks it up again.
        if (GlobalVars.Ads is not { } ads)
        {
            return;
        }

        settings.AddButtonClick("VideoADBtn", () =>
        {
            Announce(ads.CanPlayVideo(""), "VideoAD Not Ready", "Show Video AD");
            ads.ShowVideo(static () => Log.Info("VideoAD reward"), "");
        });
        settings.AddButtonClick("InsAdBtn", () =>
        {
            Announce(ads.IsInsertADReady(""), "InsertAD Not Ready", "Show InsertAD");
            ads.ShowInsertAD(withInterval: false, "");
        });
        settings.AddButtonClick("GiftAdBtn", () =>
        {
            Announce(ads.IsGiftAdAvailable(""), "GiftAD Not Ready", "Show Gift AD");
            ads.ShowGiftAd(static () => Log.Info("GiftAD reward"), "");
        });
    }

    /// <summary>While advertisements are tested, a video follows the settings.</summary>
    public static void OnClose()
    {
        if (GameEnviroment.Instance.TestAD && GlobalVars.Ads is { } ads)
        {
            if (!ads.CanPlayVideo(""))
            {
                Log.Info("Video Not Ready");
            }

            ads.ShowVideo(static () => { }, "");
        }
    }

    /// <summary>
    /// Only logs and holds nothing back: the callers ask for the advertisement either way, so one
    /// that isn't ready leaves two lines.
    /// </summary>
    private static void Announce(bool isReady, string notReady, string shown)
    {
        if (!isReady)
        {
            Log.Info(notReady);
        }

        Log.Info(shown);
    }
}
