using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>One heart for one video, however the player stands.</summary>
internal static class WatchedHeart
{
    /// <param name="paid">The heart is booked.</param>
    public static void Watch(Action paid) => GlobalVars.Ads?.ShowVideo(
        () =>
        {
            Ledger.GrantHearts(1, "NoMoreHeart");
            DB.SetDate("WatchVideoTime", GlobalVars.TimeNow);
            Analytics.SharedEvent("Ads:GetAHeart");
            paid();
        },
        "");
}
