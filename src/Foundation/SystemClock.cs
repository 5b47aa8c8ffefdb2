using System.Diagnostics;

namespace Foundation;

/// <summary>The clock of a game that a person plays: calendar and real time come from the machine.</summary>
public sealed class SystemClock : Clock
{
    private readonly Stopwatch _sinceStart = Stopwatch.StartNew();

    public override double RealTime => _sinceStart.Elapsed.TotalSeconds;

    protected override DateTime UtcBase => DateTime.UtcNow;

    protected override DateTime LocalBase => DateTime.Now;
}
