using Game.App;

namespace Game.Shop;

/// <summary>The few coins that a video pays, on the map, in a stage or after the store.</summary>
public static class VideoCoins
{
    public const string Reason = "WatchVideo";

    private const int Usual = 5;

    /// <summary>The placement's rule may set another number.</summary>
    public static int At(string placement) => GlobalVars.Ads?.GetAdData(placement, Usual, "number") ?? Usual;

    /// <param name="report">Tells the analytics where it was watched.</param>
    public static void Grant(int coins, string report)
    {
        Ledger.Grant(RewardValue.Coins(coins), Reason);
        AdEvents.Send(report);
        Analytics.CurrencyReward(coins, "Ads");
    }
}
