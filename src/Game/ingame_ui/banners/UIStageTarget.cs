using Game.App;

namespace Game.IngameUi;

/// <summary>The banner across the board: the goals at the start, a reshuffle, a loss.</summary>
public sealed class UIStageTarget : UIWindow
{
    public enum TargetMode
    {
        StageTarget,
        AutoResort,
        GameFailed,
        BonusPhase,
    }

    /// <summary>What it says when it is next shown.</summary>
    public TargetMode Mode { get; set; }

    /// <summary>The banner, ready to be shown with this to say. What it said before is cut short.</summary>
    public static UIStageTarget In(TargetMode mode)
    {
        UIStageTarget banner = Windows.Get<UIStageTarget>();
        banner.HideWindow(false);
        banner.Mode = mode;
        return banner;
    }
}
