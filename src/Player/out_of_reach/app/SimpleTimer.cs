namespace Game.OutOfReach;

/// <summary>Tells whether a while has passed in real time, which also runs while the game loads.</summary>
public sealed class SimpleTimer
{
    private double _end;

    public void Start(double interval) => _end = GameClock.Current.RealTime + interval;

    public bool IsEnd() => GameClock.Current.RealTime > _end;
}
