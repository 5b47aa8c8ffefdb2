using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>Asks the player to rate the game in the store.</summary>
internal static class RatePrompt
{
    /// <summary>Asks, if that is due. True when it did.</summary>
    public static bool Show()
    {
        if (!Rating.IsDue)
        {
            return false;
        }

        Analytics.DesignEvent("Social:Rate Start");
        UIMessageBox.ShowConfirm(
            Localization.Get(Rating.IsRewarded ? "MsgRateUs1" : "MsgRateUs"),
            issub: false,
            left: Decline,
            right: Rate,
            Localization.Get("RateUSNo"),
            Localization.Get("RateUSOK"));
        return true;
    }

    private static void Decline()
    {
        Rating.Decline();
        Windows.CloseFront();
    }

    private static void Rate()
    {
        bool paid = Rating.Accept();
        Windows.CloseFront();
        if (GameEnviroment.Instance.RateUrl.Length > 0)
        {
            WebPage.Open(GameEnviroment.Instance.RateUrl);
        }

        if (paid)
        {
            GlobalVars.Sounds?.PlaySound("Purchase");
            UIMessageBox.Show(Localization.Get("RateRewardMsg"), issub: false, null);
        }
    }
}
