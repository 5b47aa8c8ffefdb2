using Engine.Scenes;
using Game.App;
using Game.Config;
using Game.IngameUi;

namespace Game.Shop;

/// <summary>A heart for a video, for a player who is really stuck, a few times in a run.</summary>
internal sealed class HeartVideoOffer
{
    private const int MostCoins = 400;
    private const int MostVideos = 6;
    private const string HourKey = "firstViewHeartAd";
    private const string Reason = "WatchVideo";

    private int _watchVideoCount;

    /// <summary>Where the network steers the videos, the first in 24 hours gives an hour of free hearts.</summary>
    public static bool GivesAnHour => AdPlacement.IsSteered && SteadyClock.UtcNow.Ticks - DB.GetLong(HourKey) >= TimeSpan.TicksPerDay;

    public bool IsOpen =>
        HeartManager.HeartCount == 0
        && !HeartItems.AnyOwned
        && LocalUser.Current.Coins <= MostCoins
        && _watchVideoCount < MostVideos
        && LocalUser.Current.GetPayLevel() != PayLevel.Payer
        && GlobalVars.Ads?.CanPlayVideo(heartVideoId) == true;

    private static string heartVideoId => AdPlacement.Of("freeLife");

    public static void NoteVideo()
    {
        LocalUser.Current.LastWatchHeartVideoTick = GlobalVars.TimeNow.Ticks;
        DB.SetLong("LastWatchHeartVideoTickL", LocalUser.Current.LastWatchHeartVideoTick);
    }

    /// <summary>Asks the player, in place of the pop-up.</summary>
    /// <param name="from">Where free hearts fly from.</param>
    public void Make(Node from) => UIADVideoTip.ShowADTip(
        () => GlobalVars.Ads?.ShowVideo(() => Pay(from), heartVideoId),
        Localization.Get("TitleFreeHeart"),
        Localization.Get("WatchGetHeart"),
        nameof(PurchasedItem.Item_AddOneHeart),
        isSub: false,
        cancelAction: null);

    private void Pay(Node from)
    {
        bool anHour = GivesAnHour;
        _watchVideoCount++;
        NoteVideo();
        if (anHour)
        {
            DB.SetLong(HourKey, SteadyClock.UtcNow.Ticks);
            Ledger.Grant(RewardValue.Item(PurchasedItem.Item_InfiniteHeart, 1, timeLimit: 1), Reason);
            HudManager.Instance?.FlyItem(PurchasedItem.Item_InfiniteHeart, from, 1, null);
        }
        else
        {
            Ledger.GrantHearts(1, Reason);
        }

        Action<string> report = AdPlacement.IsSteered ? AdEvents.Send : static id => Analytics.DesignEvent(id);
        report(anHour ? "Ads:GetLimitHeart" : "Ads:GetHeart");
        UIMessageBox.Tell(anHour ? "UIGotHeartLimit" : "UIGotHeart");
        UIMessageBox.SetItemIcon(anHour ? PurchasedItem.Item_InfiniteHeart : PurchasedItem.Item_AddOneHeart);
    }
}
