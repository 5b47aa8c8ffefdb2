/*
 * Keeps one position's offer across runs. Begin writes the choice to both the offer object and the
 * save, and Restore copies the save onto the matching object of a newly read list, whose counters
 * start empty. GiftBagManager then polls the remaining times and calls EndIfOver or Retire to free
 * the position.
 */
using Game.App;
using Game.Config;

namespace Game.Rewards;

/// <summary>The offer that stands at one position, and what the save keeps of it.</summary>
internal sealed class OfferSlot(GiftBagManager.PopPos position) : SavedGroup
{
    /// <summary>
    /// Matches no offer, since OfferList keeps only ids from 0 to 99.
    /// </summary>
    private const int None = -1;

    /// <summary>
    /// The position's number is part of each key, so renumbering PopPos would hand one position's
    /// saved offer to another.
    /// </summary>
    private readonly Saved<int> _id = new($"CurrentGiftBagId_{(int)position}", None);

    /// <summary>Ticks, like that of the last video.</summary>
    private readonly Saved<long> _activeTime = new($"StartGiftTime_{(int)position}", 0);
    private readonly Saved<int> _popCount = new($"CurrentGiftBagPopCount_{(int)position}", 0);
    private readonly Saved<long> _videoTime = new($"GiftPackVideoPlayTime_{(int)position}", 0);
    private readonly Saved<int> _videosWatched = new($"GiftPackVideoPlayCount_{(int)position}", 0);

    public CloudGiftBag? Offer { get; private set; }

    /// <summary>
    /// Duration is in hours: 2 gives 120 minutes. With a CD of 3, CoolDownLeft runs 300 minutes
    /// from the same start, not from the end of these.
    /// </summary>
    public TimeSpan ActiveLeft => Offer is null ? default : Left(Offer.activeTime, Offer.Duration * (double)TimeSpan.MinutesPerHour);

    /// <summary>Until another offer can take its place.</summary>
    public TimeSpan CoolDownLeft => Offer is null ? default : Left(Offer.activeTime, (Offer.Duration + (double)Offer.CD) * TimeSpan.MinutesPerHour);

    /// <summary>
    /// No wait applies before the first video, as Begin resets its time to default.
    /// </summary>
    public TimeSpan UntilNextVideo => Offer is null || Offer.watchAdsTime == default ? default : Left(Offer.watchAdsTime, Offer.Price);

    public int VideosWatched => Offer is null ? 0 : _videosWatched.Value;

    /// <summary>It is never chosen again.</summary>
    public static Saved<bool> IsRetired(CloudGiftBag offer) => new($"BiftBagPopLimit_{offer.Id}", false);

    /// <summary>Ticks that are no date count as none.</summary>
    public static DateTime TimeOf(long ticks) => ticks > 0 && ticks <= DateTime.MaxValue.Ticks ? new DateTime(ticks) : default;

    public void Begin(CloudGiftBag offer)
    {
        Offer = offer;
        offer.popCount++;
        // The first showing counts too, so with a UIPopCount of 1 it won't come unasked again in
        // this run. This count isn't saved.
        offer.uiPopCount++;
        offer.activeTime = SteadyClock.UtcNow;
        offer.watchAdsTime = default;
        _id.Value = offer.Id;
        _activeTime.Value = offer.activeTime.Ticks;
        _popCount.Value = offer.popCount;
        _videoTime.Value = 0;
        _videosWatched.Value = 0;
    }

    /// <summary>Takes up the offer that the save names, if the list still has it.</summary>
    public void Restore(List<CloudGiftBag> offers)
    {
        Offer = offers.Find(offer => offer.Id == _id.Value && !IsRetired(offer).Value);
        if (Offer is null)
        {
            End();
            return;
        }

        Offer.activeTime = TimeOf(_activeTime.Value);
        Offer.popCount = _popCount.Value;
        Offer.watchAdsTime = TimeOf(_videoTime.Value);
    }

    /// <param name="isLast">No wait follows it.</param>
    public void CountVideo(bool isLast)
    {
        // The caller must have checked that the slot still holds the offer whose video was played,
        // because a wait is written to Offer.
        _videosWatched.Value++;
        if (!isLast)
        {
            Offer!.watchAdsTime = SteadyClock.UtcNow;
            _videoTime.Value = Offer.watchAdsTime.Ticks;
        }
    }

    public void Retire()
    {
        // The flag needs the offer's id, so it is set before Offer is dropped. The saved id stays,
        // but Restore rejects a retired offer and clears it then.
        IsRetired(Offer!).Value = true;
        Offer = null;
    }

    public void EndIfOver()
    {
        // An empty slot also reports zero, hence the null check. An offer past its Duration stays
        // here until its CD has run out, which keeps others from being chosen.
        if (Offer is not null && CoolDownLeft == TimeSpan.Zero)
        {
            End();
        }
    }

    public void End()
    {
        Offer = null;
        Clear();
    }

    private static TimeSpan Left(DateTime from, double minutes) => SteadyClock.Until(SteadyClock.Later(from, minutes));
}
