using Foundation;

namespace Backend;

/// <summary>The clock, read once for a request. Days are local; the stamps of objects are UTC.</summary>
internal readonly record struct Moment(DateTime Local, DateTime Utc)
{
    public DateOnly Today => DateOnly.FromDateTime(Local);

    /// <summary>Milliseconds since 1970.</summary>
    public long Stamp => (Utc - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    public static Moment Of(Clock clock) => new(clock.Local, clock.Utc);

    public DateTime LocalTimeOf(long stamp) => Local.AddMilliseconds(stamp - Stamp);
}
