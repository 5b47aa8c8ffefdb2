using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Offers;

/// <summary>The video that pays in steps, and the pause after each. The pause outlasts the try, but not the run of the game.</summary>
public sealed class StepVideo
{
    private double? _lastWatchVideoTime;

    /// <summary>The video for a discount has the same one.</summary>
    public static string Placement => AdPlacement.Of("fiveMoves");

    public static bool Exists => GlobalVars.Ads?.CanPlayVideo(Placement) == true;

    /// <summary>One that must be fetched first pays a step more.</summary>
    public static bool IsDownload => GlobalVars.Ads?.IsDownloadAndWatch(Placement) == true;

    public static int Steps => IsDownload ? 3 : 2;

    public static string Picture => IsDownload ? nameof(PurchasedItem.ItemPreGame_PlusStep) : "JokeAddStep";

    public TimeSpan PauseLeft => _lastWatchVideoTime is { } last
        ? TimeSpan.FromMinutes(ServerFlag.Instance.GetIntFlag("WatchDownInterval")) - TimeSpan.FromSeconds(GameClock.Current.RealTime - last)
        : TimeSpan.Zero;

    public bool IsReady => Exists && PauseLeft <= TimeSpan.Zero;

    /// <param name="watched">Only for a video that was played to its end.</param>
    public static void Play(Action watched) => GlobalVars.Ads?.ShowVideo(watched, Placement);

    public void BeginPause() => _lastWatchVideoTime = GameClock.Current.RealTime;
}
