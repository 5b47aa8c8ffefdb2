using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>A few coins for a video, for a player who leaves the store with hardly any.</summary>
internal sealed class PartingCoins
{
    private const int FewCoins = 100;
    private const double PauseSeconds = 600;

    /// <summary>None until then.</summary>
    private double? _lastTaken;

    private PartingCoins() => Only<PartingCoins>.Set(this);

    public static PartingCoins Instance => Only<PartingCoins>.Instance ?? new PartingCoins();

    public static int Amount => VideoCoins.At(Placement);

    public bool IsDue => LocalUser.Current.Coins < FewCoins && GlobalVars.Ads?.CanPlayVideo(Placement) == true && !IsResting;

    /// <summary>The offer was taken a short while ago, whether or not a video came of it.</summary>
    public bool IsResting => !GameEnviroment.Instance.DisableRewardedVideoIntervalControll && Timer.GetSysTimeSinceStartUp() - _lastTaken <= PauseSeconds;

    private static string Placement => AdPlacement.Of("freeShop");

    /// <param name="coins">As the offer has named them.</param>
    /// <param name="paid">They are booked.</param>
    public void Watch(int coins, Action paid)
    {
        _lastTaken = Timer.GetSysTimeSinceStartUp();
        GlobalVars.Ads?.ShowVideo(Pay, Placement);

        void Pay()
        {
            VideoCoins.Grant(coins, "Ads:GetCoinsAfterUIStoreRewarded");
            paid();
        }
    }
}
