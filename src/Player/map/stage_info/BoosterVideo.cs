using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Map;

/// <summary>A booster for a video before a stage, now and then.</summary>
internal static class BoosterVideo
{
    private const int LastStageWithout = 40;

    private static readonly Pause Pause = Pause.Since(static () => LocalUser.Current.LastWatchGiftTick, static () => Interval, Stamp);

    public static bool IsOffered => IsForStage && GlobalVars.FreeStartStageItem == PurchasedItem.None && GlobalVars.Ads?.CanPlayVideo(Placement) == true;

    /// <summary>Until the next one; zero or less when it may be watched.</summary>
    public static TimeSpan Wait => Edition.DisableRewardedVideoIntervalControll ? TimeSpan.Zero : Pause.Left;

    /// <summary>Those who may buy aren't told that another one will come.</summary>
    public static bool IsAnnounced => LocalUser.Current.PayScore <= CapsConfig.Instance.PayScoresMap[PayScores.NormalScore].val;

    private static GameEnviroment Edition => GameEnviroment.Instance;

    private static string Placement => Edition.CurSkin == SkinName.Otterwell ? "freeItem" : "";

    /// <summary>Seconds between two.</summary>
    private static int Interval => LocalUser.Current.GetPayLevel() switch
    {
        PayLevel.PayTrender => 1800,
        PayLevel.Payer => 3600,
        PayLevel.Miser => 180,
        _ => 0,
    };

    private static bool IsForStage => GlobalVars.CurAppFlow switch
    {
        TAppFlow.Map or TAppFlow.GameMode_Normal => GlobalVars.CurStageNum > LastStageWithout || Edition.TestAD || Edition.DisableRewardedVideoIntervalControll,
        TAppFlow.RiddleScreen => true,
        _ => false,
    };

    /// <summary>The wait begins with the video, whatever becomes of it.</summary>
    /// <param name="won">Shows the booster, which is booked when the video ends.</param>
    public static void Watch(Action<PurchasedItem> won)
    {
        Pause.Begin();
        GlobalVars.Ads?.ShowVideo(() => won(Pay()), Placement);
    }

    private static void Stamp() => LocalUser.Current.LastWatchGiftTick = SteadyClock.Now.Ticks;

    private static PurchasedItem Pay()
    {
        PurchasedItem booster = BoosterChoice.WinFree();
        LocalUser.Current.ChangePayScore(PayScores.WatchGiftVideo, 0);
        AdEvents.Send(GlobalVars.CurAppFlow == TAppFlow.Map ? "Ads:Watch GiftVideo" : "Ads:Watch GiftVideo Riddle");
        return booster;
    }
}
