namespace Foundation;

/// <summary>
/// The clock of tests and scripted runs: everything moves one tick at a time, and local time is UTC unless
/// a zone is given, so that a run gives the same result on every machine.
/// </summary>
/// <param name="start">In UTC.</param>
/// <param name="zone">How far local time is ahead of it.</param>
public sealed class ScriptedClock(DateTime start, TimeSpan zone = default) : Clock
{
    /// <summary>The years to which a run may be set: far from where reckoning with dates overflows.</summary>
    public const int FirstYear = 1970, LastYear = 2999;

    public static readonly DateTime DefaultStart = new(2026, 5, 1, 9, 0, 0, DateTimeKind.Utc);

    public ScriptedClock()
        : this(DefaultStart)
    {
    }

    /// <summary>Changes on a journey, and with summer time.</summary>
    public TimeSpan Zone { get; set; } = zone;

    public override double RealTime => TickTime;

    protected override DateTime UtcBase => DateTime.SpecifyKind(start, DateTimeKind.Utc).AddMilliseconds(Tick * Ticks.Milliseconds);

    protected override DateTime LocalBase => DateTime.SpecifyKind(UtcBase + Zone, DateTimeKind.Unspecified);
}
