using Engine.Scripts;
using Foundation;
using Game.Modes;
using Tools.Years;

namespace Tools.Soak;

/// <summary>
/// Finds a reward that is paid twice, over all starts of a game. Each grant has to use up something of its own: a price
/// paid in its tick, an order, a video that has just ended, or one of the <see cref="Occasions"/>.
/// </summary>
public sealed class RewardWatch
{
    private const int LongestAfterVideo = 5 * Ticks.PerSecond;

    private readonly List<LogEntry> _ofThisTick = [];
    private readonly HashSet<string> _used = [];
    private int _videoTicksLeft;
    private int _ticketsPaid;

    public void Hear(LogEntry entry)
    {
        if (entry.Event is "grant" or "spend" or "delivered" or "video" or "killed" or Books.Replaced)
        {
            _ofThisTick.Add(entry);
        }
    }

    /// <summary>Asked after each tick. None while all is well.</summary>
    public string? FindFault(Dump dump)
    {
        _videoTicksLeft--;
        string? fault = _ofThisTick.Count == 0 || Heard("killed").Any() ? null : Judge(dump);
        _ofThisTick.Clear();
        return fault;
    }

    private IEnumerable<string[]> Heard(string @event) =>
        _ofThisTick.Where(entry => entry.Event == @event).Select(entry => entry.Values.Select(value => $"{value.Value}").ToArray());

    private string? Judge(Dump dump)
    {
        if (Heard(Books.Replaced).Any())
        {
            _used.Clear();
        }

        if (Heard("video").Any(values => values is ["Done"]))
        {
            _videoTicksLeft = LongestAfterVideo;
        }

        if (Heard("delivered").FirstOrDefault(values => !_used.Add($"order {values[0]}")) is { } again)
        {
            return $"order {again[0]} is delivered twice";
        }

        List<string> prices = [.. Heard("spend").Select(values => values[0])];
        int orders = Heard("delivered").Count();

        _ticketsPaid += Heard("spend").Count(static values => values is [ChallengeManager.Reason, var price] && price == GiftRules.Ticket);
        var occasions = new Occasions(dump, _ticketsPaid);

        // What has no occasion to fall back on is served first.
        var grants = Heard("grant").ToList().Select(values => (values[0], values[1], Occasion: occasions.Of(values[0], values[1])));
        foreach ((string reason, string goods, string? occasion) in grants.OrderBy(grant => grant.Occasion is not null))
        {
            if (!(prices.Remove(reason) || orders-- > 0 || (occasion is not null && _used.Add($"{reason} {occasion}")) || TakeVideo(reason, occasion)))
            {
                return occasion is not null ? $"{reason} pays twice: {goods} for {occasion}"
                    : GiftRules.Know(reason) ? $"{reason} pays for nothing that is known: {goods}"
                    : $"{reason} needs a line in {nameof(GiftRules)}: {goods}";
            }
        }

        return null;
    }

    /// <summary>A reward is repeated once, however many videos are watched.</summary>
    private bool TakeVideo(string reason, string? occasion)
    {
        if (_videoTicksLeft <= 0 || !Occasions.VideoPays(reason) || (occasion is not null && !_used.Add($"{reason} {occasion} again")))
        {
            return false;
        }

        _videoTicksLeft = 0;
        return true;
    }
}
