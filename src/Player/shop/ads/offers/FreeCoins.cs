using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>Some coins for a video on the map, every ten minutes.</summary>
internal static class FreeCoins
{
    private static readonly Pause Pause = Pause.Of("MapHudCoins", longest: 600);

    public static int Amount => VideoCoins.At(Placement);

    public static bool HasVideo => GlobalVars.Ads?.IsGiftAdAvailable(Placement) == true;

    public static bool IsDue => Pause.IsOver || GameEnviroment.Instance is { DisableRewardedVideoIntervalControll: true } or { TestAD: true };

    private static string Placement => AdPlacement.Of("freeCoins");

    private static string AttributionToken => GameEnviroment.Instance.CurSkin switch
    {
        SkinName.Tinselbay => "t9hb4n",
        SkinName.Larkspire => "p7cx2m",
        _ => "",
    };

    /// <param name="paid">Shows the coins, which are booked in the tick in which the pause begins.</param>
    public static void Watch(Action<RewardValue> paid) => GlobalVars.Ads?.ShowVideo(() => paid(Pay()), Placement);

    private static RewardValue Pay()
    {
        RewardValue coins = RewardValue.Coins(Amount);
        VideoCoins.Grant(coins.Value, "Ads:GetCoinsFromHudVideo");
        Pause.Begin();
        StageCoins.NoteVideo();
        LocalUser.Current.ChangePayScore(PayScores.WatchRewardedVideo, 0);
        Analytics.AttributionEvent(AttributionToken);
        return coins;
    }
}
