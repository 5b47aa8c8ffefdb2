using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Map;

/// <summary>
/// The player is asked for stars on some arrivals, and after that, until there is an answer, to rate the game in the store.
/// The server may promise coins for it; then only those who like the game are asked, and at once.
/// </summary>
internal static class Rating
{
    private const int Coins = 100;
    private const int FewestOfGoodRating = 4;

    private static readonly int[] StagesThatAskForStars = [23, 42, 82, 122];
    private static readonly Saved<bool> IsUnanswered = new("NeedPopRate", false);

    /// <summary>The question names coins.</summary>
    public static bool IsRewarded => OpenGoldRate != 0;

    public static bool IsDue => (IsRewarded || IsUnanswered.Value) && GlobalVars.HasComment != 1;

    private static int OpenGoldRate => ServerFlag.Instance.GetIntFlag("OpenGoldRate");

    public static bool WantsStars(int newStage) => GlobalVars.HasComment == 0 && StagesThatAskForStars.Contains(newStage);

    /// <returns>True when the store's rating is to be asked for now.</returns>
    public static bool TakeStars(int count)
    {
        if (OpenGoldRate == 1)
        {
            return count >= FewestOfGoodRating;
        }

        IsUnanswered.Value = true;
        return false;
    }

    public static void Decline()
    {
        GlobalVars.HasComment = 1;
        IsUnanswered.Delete();
    }

    /// <returns>True when it was paid for.</returns>
    public static bool Accept()
    {
        bool pays = OpenGoldRate == 1 && GlobalVars.HasComment == 0;
        Decline();
        GlobalVars.Ads?.SetResumeAdOff(true);
        Analytics.DesignEvent("Social:RateUS");
        if (GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh)
        {
            Analytics.AttributionEvent("h5nqzt");
        }

        if (pays)
        {
            Ledger.Grant(RewardValue.Coins(Coins), "Comment");
            Analytics.CurrencyReward(Coins, "RateUs");
        }

        return pays;
    }
}
