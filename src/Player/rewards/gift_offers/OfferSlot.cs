using Game.App;
using Game.Config;

namespace Game.Rewards;

/// <summary>The offer that stands at one position, and what the save keeps of it.</summary>
internal sealed class OfferSlot(GiftBagManager.PopPos position)
{
    private const string KEY_GIFT_ID = "CurrentGiftBagId_";
    private const string KEY_START_TIME = "StartGiftTime_";
    private const string KEY_POP_COUNT = "CurrentGiftBagPopCount_";
    private const string KEY_PLAY_VIDEO_TIME = "GiftPackVideoPlayTime_";
    private const string KEY_PLAY_VIDEO_COUNT = "GiftPackVideoPlayCount_";
    private const string RetiredKey = "BiftBagPopLimit_";

    private static readonly string[] Keys = [KEY_GIFT_ID, KEY_START_TIME, KEY_POP_COUNT, KEY_PLAY_VIDEO_TIME, KEY_PLAY_VIDEO_COUNT];

    public CloudGiftBag? Offer { get; private set; }

    public TimeSpan ActiveLeft => Offer is null ? default : Left(Offer.activeTime, Offer.Duration * (double)TimeSpan.MinutesPerHour);

    /// <summary>Until another offer can take its place.</summary>
    public TimeSpan CoolDownLeft => Offer is null ? default : Left(Offer.activeTime, (Offer.Duration + (double)Offer.CD) * TimeSpan.MinutesPerHour);

    public TimeSpan UntilNextVideo => Offer is null || Offer.watchAdsTime == default ? default : Left(Offer.watchAdsTime, Offer.Price);

    public int VideosWatched => Offer is null ? 0 : DB.GetInt(Key(KEY_PLAY_VIDEO_COUNT));

    public static bool IsRetired(CloudGiftBag offer) => DB.GetInt($"{RetiredKey}{offer.Id}") >= 1;

    /// <summary>Ticks that are no date count as none.</summary>
    public static DateTime TimeOf(long ticks) => ticks > 0 && ticks <= DateTime.MaxValue.Ticks ? new DateTime(ticks) : default;

    public void Begin(CloudGiftBag offer)
    {
        Offer = offer;
        offer.popCount++;
        offer.uiPopCount++;
        offer.activeTime = SteadyClock.UtcNow;
        offer.watchAdsTime = default;
        DB.SetInt(Key(KEY_GIFT_ID), offer.Id);
        DB.SetLong(Key(KEY_START_TIME), offer.activeTime.Ticks);
        DB.SetInt(Key(KEY_POP_COUNT), offer.popCount);
        DB.SetLong(Key(KEY_PLAY_VIDEO_TIME), 0);
        DB.SetInt(Key(KEY_PLAY_VIDEO_COUNT), 0);
    }

    /// <summary>Takes up the offer that the save names, if the list still has it.</summary>
    public void Restore(List<CloudGiftBag> offers)
    {
        int id = DB.GetInt(Key(KEY_GIFT_ID), -1);
        Offer = offers.Find(offer => offer.Id == id && !IsRetired(offer));
        if (Offer is null)
        {
            Clear();
            return;
        }

        Offer.activeTime = TimeOf(DB.GetLong(Key(KEY_START_TIME)));
        Offer.popCount = DB.GetInt(Key(KEY_POP_COUNT));
        Offer.watchAdsTime = TimeOf(DB.GetLong(Key(KEY_PLAY_VIDEO_TIME)));
    }

    /// <param name="isLast">No wait follows it.</param>
    public void CountVideo(bool isLast)
    {
        DB.SetInt(Key(KEY_PLAY_VIDEO_COUNT), VideosWatched + 1);
        if (!isLast)
        {
            Offer!.watchAdsTime = SteadyClock.UtcNow;
            DB.SetLong(Key(KEY_PLAY_VIDEO_TIME), Offer.watchAdsTime.Ticks);
        }
    }

    /// <summary>Its offer is never chosen again.</summary>
    public void Retire()
    {
        DB.SetInt($"{RetiredKey}{Offer!.Id}", 1);
        Offer = null;
    }

    public void ClearIfOver()
    {
        if (Offer is not null && CoolDownLeft == TimeSpan.Zero)
        {
            Clear();
        }
    }

    public void Clear()
    {
        Offer = null;
        foreach (string key in Keys)
        {
            DB.DeleteKey(Key(key));
        }
    }

    private static TimeSpan Left(DateTime from, double minutes) => SteadyClock.Until(SteadyClock.Later(from, minutes));

    private string Key(string stem) => $"{stem}{(int)position}";
}
