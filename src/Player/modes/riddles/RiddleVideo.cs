using Game.App;
using Game.Shop;

namespace Game.Modes;

/// <summary>Shortens the wait for a riddle's box by some hours.</summary>
internal static class RiddleVideo
{
    private const int UsualHours = 6;

    /// <summary>The placement's rule may set another number.</summary>
    public static int Hours => GlobalVars.Ads?.GetAdData(Placement, UsualHours, "number") ?? UsualHours;

    public static bool IsReady => GlobalVars.Ads?.IsGiftAdAvailable(Placement) == true;

    private static string Placement => AdPlacement.Of("cdReduce");

    public static void Watch()
    {
        if (IsReady)
        {
            GlobalVars.Ads!.ShowGiftAd(CutWait, Placement);
        }
    }

    private static void CutWait()
    {
        RiddleManager.Instance?.ReduceTime(Hours);
        AdEvents.Send("Ads:Reduce Riddle Time");
    }
}
