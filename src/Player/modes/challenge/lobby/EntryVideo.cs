using Game.App;
using Game.Config;
using Game.Rewards;
using Game.Shop;

namespace Game.Modes;

/// <summary>The video that pays for a run, and the wait until the next one does.</summary>
public static class EntryVideo
{
    private const int LongestWait = 1800;

    private static readonly Pause Pause = Pause.Of(
        "WatchVideoStartChallenge", LongestWait, static () => CoolDown(LocalUser.Current.Coins, PaymentManager.PurchaseInTotal, DaysRegistered));

    public static bool CanPlay => GlobalVars.Ads?.CanPlayVideo(Placement) == true;

    public static TimeSpan Wait => GameEnviroment.Instance.DisableRewardedVideoIntervalControll ? TimeSpan.Zero : Pause.Left;

    private static string Placement => AdPlacement.Of("freeEntry");

    private static int DaysRegistered => !GiftBagManager.Registered.Exists
        ? 0 : (int)Math.Clamp((SteadyClock.UtcNow.Ticks - GiftBagManager.Registered.Value) / TimeSpan.TicksPerDay, 0, int.MaxValue);

    /// <summary>In seconds. Who could pay waits longest.</summary>
    public static int CoolDown(int coins, float purchases, int daysRegistered) => (coins, purchases, daysRegistered) switch
    {
        ( > 50, _, _) => LongestWait,
        (_, >= 4.99f, _) => 600,
        (_, > 0.1f, _) or (_, _, <= 2) => 300,
        (_, _, <= 6) => 180,
        _ => 120,
    };

    /// <param name="watched">Only if it was seen to its end.</param>
    public static void Play(Action watched) => GlobalVars.Ads?.ShowVideo(watched, Placement);

    /// <summary>A run has begun for it.</summary>
    public static void Book()
    {
        LocalUser.Current.LastWatchChallengeVideoTick = GlobalVars.TimeNow.Ticks;
        AdEvents.Send("Ads:StartChallengeFromRewardedVideo");
        LocalUser.Current.ChangePayScore(PayScores.WatchRewardedVideo, 0);
        Pause.Begin();
    }
}
