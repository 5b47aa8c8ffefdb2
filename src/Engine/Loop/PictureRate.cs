namespace Engine.Loop;

/// <summary>
/// Says how many of the monitor's pictures are painted. While something moves it is each of them; a screen that only
/// sways needs fewer, and fewer still in a window that somebody has left for another. Who hasn't touched it for long has gone.
/// </summary>
/// <param name="ofMonitor">Pictures that it shows each second.</param>
public sealed class PictureRate(int ofMonitor)
{
    /// <summary>What has moved may still swing to and fro.</summary>
    private const double SecondsUntilRest = 2;

    private const double SecondsUntilGone = 10 * 60;

    private const int AtRest = 50;
    private const int AtRestWithoutFocus = 15;

    /// <summary>Painting begins so many pictures of the monitor before the one that it is for.</summary>
    private const double Lead = 0.7;

    private double _touched;
    private bool? _hadFocus;
    private double _moved = double.MinValue;
    private double _painted = double.MinValue;

    /// <summary>One in so many is painted: a whole number, or the monitor would show some longer than others.</summary>
    public int Step { get; private set; } = 1;

    /// <returns>Seconds until the next is painted. Nothing may sleep as long: whatever moves meanwhile ends the wait.</returns>
    /// <param name="now">On any clock that only goes forward.</param>
    /// <param name="touched">With mouse or keys.</param>
    /// <param name="moves">A window, the board, a flight, a counter.</param>
    /// <param name="hasFocus">The keys go to this window.</param>
    public double SecondsLeft(double now, bool touched, bool moves, bool hasFocus)
    {
        if (touched || hasFocus != _hadFocus)
        {
            _touched = now;
            _hadFocus = hasFocus;
        }

        bool isAlone = now - _touched > SecondsUntilGone;
        _moved = (touched || moves) && !isAlone ? now : _moved;
        Step = now - _moved < SecondsUntilRest ? 1 : Math.Max(1, ofMonitor / (hasFocus && !isAlone ? AtRest : AtRestWithoutFocus));
        return Step == 1 ? 0 : Math.Max(0, _painted + ((Step - Lead) / ofMonitor) - now);
    }

    /// <param name="now">The monitor has taken a picture.</param>
    public void Painted(double now) => _painted = now;
}
