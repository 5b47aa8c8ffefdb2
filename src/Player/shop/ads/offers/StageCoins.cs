using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>Some coins for a video in the middle of a stage, now and then.</summary>
internal static class StageCoins
{
    private const int MiserInterval = 600;
    private const int OthersInterval = 1800;

    private static readonly Pause Pause = Pause.Since(static () => LocalUser.Current.LastWatchFreeCoinsVideoTick, static () => Interval, NoteVideo);

    public static int Amount => VideoCoins.At(Placement);

    public static bool HasVideo => GlobalVars.Ads?.CanPlayVideo(Placement) == true;

    public static bool IsDue => Pause.IsOver;

    private static string Placement => AdPlacement.Of("freeGame");

    /// <summary>Seconds between two videos.</summary>
    private static int Interval => GameEnviroment.Instance switch
    {
        { DisableRewardedVideoIntervalControll: true } => 0,
        _ when LocalUser.Current.GetPayLevel() == PayLevel.Miser => MiserInterval,
        { TestAD: true } => 0,
        _ => OthersInterval,
    };

    /// <summary>One that has paid coins elsewhere makes this one wait too.</summary>
    public static void NoteVideo() => LocalUser.Current.LastWatchFreeCoinsVideoTick = SteadyClock.Now.Ticks;

    /// <param name="paid">Shows the coins, which are booked in the tick in which the pause begins.</param>
    public static void Watch(Action<RewardValue> paid) => GlobalVars.Ads?.ShowVideo(() => paid(Pay()), Placement);

    private static RewardValue Pay()
    {
        RewardValue coins = RewardValue.Coins(Amount);
        VideoCoins.Grant(coins.Value, "Ads:GetCoinsFromInGameVideo");
        LocalUser.Current.ChangePayScore(PayScores.WatchRewardedVideo, 0);
        Pause.Begin();
        return coins;
    }
}
