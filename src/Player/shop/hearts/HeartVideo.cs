using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>A heart for a video, for a player who is really stuck, a few times in a run and a day.</summary>
internal sealed class HeartVideo
{
    private const int MostCoins = 400;
    private const int MostVideos = 6;
    private const string Reason = "WatchVideo";

    /// <summary>Ticks of the last video that gave one.</summary>
    private static readonly Saved<long> HourGiven = new("firstViewHeartAd", 0);

    private int _watched;
    private DateTime _day;

    /// <summary>Where the network steers the videos, the first in 24 hours gives an hour of free hearts.</summary>
    public static bool GivesAnHour => AdPlacement.IsSteered && SteadyClock.UtcNow.Ticks - HourGiven.Value >= TimeSpan.TicksPerDay;

    public bool IsOpen =>
        HeartManager.HeartCount == 0
        && !HeartItems.AnyOwned
        && LocalUser.Current.Coins <= MostCoins
        && WatchedToday < MostVideos
        && LocalUser.Current.GetPayLevel() != PayLevel.Payer
        && GlobalVars.Ads?.CanPlayVideo(Placement) == true;

    private static string Placement => AdPlacement.Of("freeLife");

    private int WatchedToday => _day == SteadyClock.Today ? _watched : 0;

    public static void NoteTime() => LocalUser.Current.LastWatchHeartVideoTick = GlobalVars.TimeNow.Ticks;

    /// <param name="paid">Shows what is booked: one heart, or free hearts for an hour.</param>
    public void Watch(Action<PurchasedItem> paid) => GlobalVars.Ads?.ShowVideo(() => paid(Pay()), Placement);

    private PurchasedItem Pay()
    {
        bool anHour = GivesAnHour;
        _watched = WatchedToday + 1;
        _day = SteadyClock.Today;
        NoteTime();
        if (anHour)
        {
            HourGiven.Value = SteadyClock.UtcNow.Ticks;
            Ledger.Grant(RewardValue.FreeHearts(minutes: 60), Reason);
        }
        else
        {
            Ledger.GrantHearts(1, Reason);
        }

        Action<string> report = AdPlacement.IsSteered ? AdEvents.Send : static id => Analytics.DesignEvent(id);
        report(anHour ? "Ads:GetLimitHeart" : "Ads:GetHeart");
        return anHour ? PurchasedItem.Item_InfiniteHeart : PurchasedItem.Item_AddOneHeart;
    }
}
