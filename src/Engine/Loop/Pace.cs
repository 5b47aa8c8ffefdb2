using Foundation;

namespace Engine.Loop;

/// <summary>
/// Ties ticks to the time that really passes: says how many are due, and where between the last two the
/// next picture lies.
/// </summary>
/// <param name="now">Seconds, on any clock that only goes forward.</param>
/// <param name="rate">Pictures that the monitor shows each second.</param>
public sealed class Pace(double now, double rate = 60)
{
    /// <summary>After a long pause the rest is forgotten, so that the game goes on where it stood.</summary>
    public const int MostAtOnce = 4;

    /// <summary>Where each picture takes that long, all that is due is played, or everything would move too slowly.</summary>
    private const int MostWhereSlow = Ticks.PerSecond;

    /// <summary>The part of the time between two pictures by which a program is late or early for no reason.</summary>
    private const double Wobble = 0.3;

    private const double Correction = 0.1;

    private double _last = now;
    private double _sinceTick;
    private bool _isSlow;

    /// <summary>0 is the last tick but one, 1 the last one.</summary>
    public float Blend => (float)(_sinceTick / Ticks.Seconds);

    public int TakeDueTicks(double now)
    {
        double seen = MomentOfPicture(now);
        bool wasSlow = _isSlow;
        _isSlow = seen - _last > MostAtOnce * Ticks.Seconds;
        _sinceTick = Math.Max(0, _sinceTick + seen - _last);
        _last = seen;
        double due = Math.Floor(_sinceTick / Ticks.Seconds);
        _sinceTick -= due * Ticks.Seconds;
        return (int)Math.Min(due, wasSlow && _isSlow ? MostWhereSlow : MostAtOnce);
    }

    /// <summary>The monitor shows pictures at even steps, however unevenly the program gets to make them.</summary>
    private double MomentOfPicture(double now)
    {
        double steps = Math.Round((now - _last) * rate);
        double even = _last + (steps / rate);
        double error = now - even;
        return steps > 0 && Math.Abs(error) * rate < Wobble ? even + (error * Correction) : now;
    }
}
