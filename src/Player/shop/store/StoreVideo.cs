using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>Ten coins for a video, for a player who has never paid and doesn't seem about to.</summary>
internal static class StoreVideo
{
    private const int Gold = 10;

    public static bool IsMeant => IsForPlayer && LocalUser.Current.GameStatistics?.HasPayment != true && GlobalVars.Ads?.CanPlayVideo("") == true;

    /// <summary>The pause counts from the start of the game.</summary>
    public static TimeSpan PauseLeft => TimeSpan.FromMinutes(PauseMinutes) - TimeSpan.FromSeconds(Timer.GetSysTimeSinceStartUp());

    private static int PauseMinutes => ServerFlag.Instance.GetIntFlag("WatchVideoAD");

    private static bool IsForPlayer =>
        GameEnviroment.Instance.TestAD
        || (PauseMinutes > 0 && CapsConfig.Instance.PayScoresMap.TryGetValue(PayScores.NormalScore, out ScoreItem? normal) && LocalUser.Current.PayScore < normal.val);

    /// <returns>The coins.</returns>
    public static int Pay()
    {
        Ledger.Grant(RewardValue.Coins(Gold), VideoCoins.Reason);
        LocalUser.Current.ChangePayScore(PayScores.WatchRewardedVideo, 0);
        Analytics.DesignEvent("Ads:GetCoinsFromRewardedVideo");
        Analytics.ResourceEvent("Source", "Coins", Gold, "Ads", "StoreVideo");
        Analytics.CurrencyReward(Gold, "Ads");
        return Gold;
    }
}
