using Foundation;

namespace Engine.Loop;

/// <summary>
/// Ties ticks to the time that really passes: says how many are due, and where between the last two the
/// next picture lies.
/// </summary>
public sealed class Pace(double now)
{
    /// <summary>After a long pause the rest is forgotten, so that the game goes on where it stood.</summary>
    public const int MostAtOnce = 4;

    private double _last = now;
    private double _sinceTick;

    /// <summary>0 is the last tick but one, 1 the last one.</summary>
    public float Blend => (float)(_sinceTick / Ticks.Seconds);

    /// <param name="now">Seconds, on any clock that only goes forward.</param>
    public int TakeDueTicks(double now)
    {
        _sinceTick += now - _last;
        _last = now;
        double due = Math.Floor(_sinceTick / Ticks.Seconds);
        _sinceTick -= due * Ticks.Seconds;
        return (int)Math.Min(due, MostAtOnce);
    }
}
