using Game.Config;

namespace Game.Map;

/// <summary>Gates have no windows yet, and open when they are asked.</summary>
public static class GateWindows
{
    public static void Open(BlockerData gate) => MapController.Instance!.UnlockBlocker();
}
