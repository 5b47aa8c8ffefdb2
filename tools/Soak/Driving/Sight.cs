using BoardBot;
using Game;
using Game.App;
using Game.IngameUi;

namespace Tools.Soak;

/// <summary>What every driver wants to know of the screen.</summary>
internal static class Sight
{
    /// <summary>None before the game has its windows.</summary>
    public static IEnumerable<UIWindow> VisibleWindows => Only<UIWindowManager>.Instance?.Windows.Where(window => window.Visible) ?? [];

    /// <summary>Where the player is, as far as windows tell.</summary>
    public static string Place => string.Join(' ', [$"{GlobalVars.CurAppFlow}", .. VisibleWindows.Select(window => window.prefabName).Order()]);

    /// <summary>The swap that a lesson waits for.</summary>
    public static Move? TaughtMove => LessonWindow.Current?.AwaitedSwap is { } line ? Move.Between(line.from, line.to) : null;
}
