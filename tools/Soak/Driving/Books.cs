using System.Globalization;
using Foundation;
using Game.Config;
using Game.Shop;

namespace Tools.Soak;

/// <summary>
/// Adds the log's grants and spends to what the first start found in the save. After each tick, and so also at each
/// later start, the save must hold just that, and no count below zero.
/// </summary>
public sealed class Books
{
    /// <summary>The log's line for a log-out or a rollback.</summary>
    public const string Replaced = "progress replaced";

    private readonly List<Booking> _bookings = [];
    private readonly List<Booking> _ofThisTick = [];
    private Dictionary<string, long>? _due;
    private (SavedCounts Saved, int Bookings)? _agreed;
    private bool _isKilled;

    /// <summary>Of all starts, without those that a kill has lost.</summary>
    public IReadOnlyList<Booking> Bookings => _bookings;

    /// <summary>For one start.</summary>
    public IDisposable ReadLog()
    {
        _isKilled = false;
        _ofThisTick.Clear();
        return new LogListener(Read);
    }

    /// <summary>Asked after each tick. None while all adds up.</summary>
    public string? FindFault()
    {
        if (_isKilled || DB.Folder.Length == 0)
        {
            return null;
        }

        _ofThisTick.ForEach(Add);
        _ofThisTick.Clear();
        if (HeartManager.HeartCount < 0 || HeartManager.HeartCount > HeartManager.MaxHeartCount)
        {
            return $"there are {HeartManager.HeartCount} of {HeartManager.MaxHeartCount} hearts";
        }

        SavedCounts saved = SavedCounts.Read();
        if (_due is not null && _agreed == (saved, _bookings.Count))
        {
            return null;
        }

        _agreed = (saved, _bookings.Count);
        Dictionary<string, long> counts = saved.ByName();
        _due ??= counts;
        return counts.Keys.Union(_due.Keys).Select(what => Judge(what, counts.GetValueOrDefault(what), _due.GetValueOrDefault(what))).FirstOrDefault(fault => fault is not null);
    }

    private static string? Judge(string what, long saved, long due) =>
        saved < 0 ? $"the save counts {saved} {what}"
        : saved != due ? $"the save counts {saved} {what}, the log {due}"
        : null;

    private void Read(LogEntry entry)
    {
        _isKilled |= entry.Event == "killed";
        if (entry.Event == Replaced && !_isKilled)
        {
            // The count begins anew with what the save holds after this tick.
            _due = null;
        }

        if (entry.Event is "grant" or "spend")
        {
            _ofThisTick.AddRange(Booking.Read(entry));
        }
    }

    private void Add(Booking booking)
    {
        _bookings.Add(booking);
        _due?[booking.What] = _due.GetValueOrDefault(booking.What) + booking.Change;
    }

    /// <summary>The entries as they stand in the save, read without the game's managers.</summary>
    private readonly record struct SavedCounts(int Coins, int PetPoints, string Items, string TimedItems)
    {
        public static SavedCounts Read() => new(DB.GetInt("Coins"), DB.GetInt("PetPoint"), DB.GetString("FreeItems"), DB.GetString("TimerItems"));

        public Dictionary<string, long> ByName()
        {
            IEnumerable<(int Id, int Count)> timed = TimedItems.Split('$', StringSplitOptions.RemoveEmptyEntries)
                .Select(entry => entry.Split('|'))
                .Select(words => (int.Parse(words[0], CultureInfo.InvariantCulture), int.Parse(words[1], CultureInfo.InvariantCulture)));
            return new(DB.GetIntArray("FreeItems").Index().Concat(timed).AggregateBy(item => ((PurchasedItem)item.Item1).ToString(), 0L, (sum, item) => sum + item.Item2))
            {
                [Booking.Coins] = Coins,
                [Booking.PetPoints] = PetPoints,
            };
        }
    }
}
