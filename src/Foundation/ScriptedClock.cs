namespace Foundation;

/// <summary>
/// The clock of tests and scripted runs: everything moves one tick at a time, and local time is UTC,
/// so that a run gives the same result on every machine.
/// </summary>
public sealed class ScriptedClock(DateTime start) : Clock
{
    public static readonly DateTime DefaultStart = new(2026, 5, 1, 9, 0, 0, DateTimeKind.Utc);

    public ScriptedClock()
        : this(DefaultStart)
    {
    }

    public override double RealTime => TickTime;

    protected override DateTime UtcBase => DateTime.SpecifyKind(start, DateTimeKind.Utc).AddMilliseconds(Tick * Ticks.Milliseconds);

    protected override DateTime LocalBase => DateTime.SpecifyKind(UtcBase, DateTimeKind.Unspecified);
}
