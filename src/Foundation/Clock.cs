namespace Foundation;

/// <summary>
/// The one source of time. It is handed in, never asked for through a global, so that a run can be
/// repeated and a calendar day can be skipped.
/// </summary>
public abstract class Clock
{
    private TimeSpan _moved;

    /// <summary>Ticks since the start of the program.</summary>
    public long Tick { get; private set; }

    /// <summary>Seconds of ticks since the start. Derived from whole ticks, so it never drifts.</summary>
    public double TickTime => Ticks.ToSeconds(Tick);

    /// <summary>Seconds since the start, also while nothing ticked.</summary>
    public abstract double RealTime { get; }

    public DateTime Utc => UtcBase + _moved;

    public DateTime Local => LocalBase + _moved;

    protected abstract DateTime UtcBase { get; }

    protected abstract DateTime LocalBase { get; }

    /// <summary>Moves the calendar without touching tick time or real time.</summary>
    public void MoveCalendar(TimeSpan by) => _moved += by;

    /// <summary>Called by the main loop at the start of each tick, by nobody else.</summary>
    public void Advance() => Tick++;
}
