using Foundation;
using Game.IngameUi;

namespace Game.App;

/// <summary>
/// Starts the tutorials that belong to the opening or closing of a window. Until one can be seen, a mask
/// keeps the player from doing anything else.
/// </summary>
internal static class WindowTutorials
{
    /// <summary>A tutorial that hasn't appeared by then won't.</summary>
    private const double LongestMask = 5;

    /// <summary>To be called before the window is shown.</summary>
    public static void BeforeOpening(UIWindow window)
    {
        string name = window.prefabName;
        FtueManager tutorials = FtueManager.Instance;
        if (!tutorials.HasWindowFtue(name, FtueItem.Opening))
        {
            return;
        }

        UIFTUEMask mask = Windows.Get<UIFTUEMask>();
        mask.ShowWindow();
        Timer.AddDelayFunc(LongestMask, Unmask);
        window.ShowFinishEffect += () =>
        {
            Guard.Run("a tutorial", () => tutorials.ShowWindowFtue(name, FtueItem.Opening, toUIRoot: true));
            Unmask();
        };

        void Unmask() => mask.HideWindow(true);
    }

    /// <summary>To be called before the window is hidden.</summary>
    /// <param name="toUIRoot">The tutorial belongs to other windows rather than to the board.</param>
    public static void BeforeClosing(UIWindow window, bool toUIRoot)
    {
        string name = window.prefabName;
        FtueManager tutorials = FtueManager.Instance;
        if (tutorials.HasWindowFtue(name, FtueItem.Closing))
        {
            window.HideFinishEffect += () => tutorials.ShowWindowFtue(name, FtueItem.Closing, toUIRoot);
        }
    }
}
