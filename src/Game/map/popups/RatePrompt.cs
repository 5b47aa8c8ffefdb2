using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Map;

/// <summary>Asks the player, once, to rate the game in the store. The server may promise coins for it.</summary>
internal static class RatePrompt
{
    private const string DueKey = "NeedPopRate";
    private const int Coins = 100;

    /// <summary>1: those who like the game are asked at once, and paid.</summary>
    public static int OpenGoldRate => ServerFlag.Instance.GetIntFlag("OpenGoldRate");

    public static void AskLater() => DB.SetInt(DueKey, 1);

    /// <summary>Asks, if that is due. True when it did.</summary>
    public static bool Show()
    {
        if ((OpenGoldRate == 0 && DB.GetInt(DueKey) != 1) || GlobalVars.HasComment == 1)
        {
            return false;
        }

        Analytics.DesignEvent("Social:Rate Start");
        UIMessageBox.ShowConfirm(
            Localization.Get(OpenGoldRate != 0 ? "MsgRateUs1" : "MsgRateUs"),
            issub: false,
            left: Settle,
            right: Rate,
            Localization.Get("RateUSNo"),
            Localization.Get("RateUSOK"));
        return true;
    }

    private static void Settle()
    {
        DB.SetInt("HasComment", GlobalVars.HasComment = 1);
        DB.DeleteKey(DueKey);
        Windows.CloseFront();
    }

    private static void Rate()
    {
        bool pays = OpenGoldRate == 1 && GlobalVars.HasComment == 0;
        Settle();
        GlobalVars.Ads?.SetResumeAdOff(true);
        if (GameEnviroment.Instance.RateUrl.Length > 0)
        {
            WebPage.Open(GameEnviroment.Instance.RateUrl);
        }

        Analytics.DesignEvent("Social:RateUS");
        if (GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh)
        {
            Analytics.AttributionEvent("h5nqzt");
        }

        if (pays)
        {
            Ledger.Grant(RewardValue.Coins(Coins), "Comment");
            Analytics.CurrencyReward(Coins, "RateUs");
            GlobalVars.Sounds?.PlaySound("Purchase");
            UIMessageBox.Show(Localization.Get("RateRewardMsg"), issub: false, null);
        }
    }
}
