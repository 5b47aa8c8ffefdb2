using Foundation;

namespace Game.App;

/// <summary>
/// The game's clock and what waits for it. It stands still until the game has loaded. An instance is a
/// stopwatch of game time.
/// </summary>
public sealed class Timer
{
    private const long Stopped = -1;

    private static readonly List<DelayAction> DelayedActions = [];
    private static readonly double[] Marks = new double[100];

    private static long _ticks;

    private long _startTime = Stopped;

    /// <summary>The length of the last frame in seconds; 0 before the first.</summary>
    public static double DeltaTime => _ticks == 0 ? 0 : Ticks.Seconds;

    public static double GetGameTimeSinceStartUp() => Ticks.ToSeconds(_ticks);

    /// <summary>Never 0, so that 0 can mean "not yet".</summary>
    public static double GetSysTimeSinceStartUp() => _ticks == 0 ? 0.2 : Ticks.ToSeconds(_ticks);

    public static long millisecondNow() => _ticks * Ticks.Milliseconds;

    /// <summary>
    /// Runs an action after a while, at once when the time is 0. With an owner it is dropped when
    /// <see cref="DropDelayFuncs"/> is called for it.
    /// </summary>
    public static void AddDelayFunc(double time, Action action, object? owner = null)
    {
        if (time == 0)
        {
            Guard.Run("immediate action", action);
            return;
        }

        DelayedActions.Add(new DelayAction(GetGameTimeSinceStartUp() + time, null, action, owner));
    }

    /// <summary>Runs an action once, on the first frame on which the condition holds.</summary>
    public static void AddDelayFunc(Func<bool> condition, Action action, object? owner = null) =>
        DelayedActions.Add(new DelayAction(0, condition, action, owner));

    /// <summary>Calls a function each frame until it returns true.</summary>
    public static void AddIntervalFunc(Func<bool> condition, object? owner = null) =>
        DelayedActions.Add(new DelayAction(0, condition, null, owner));

    /// <summary>What a stage has scheduled for its board ends with the stage.</summary>
    public static void DropDelayFuncs(object owner)
    {
        foreach (DelayAction entry in DelayedActions)
        {
            entry.Dropped |= entry.Owner == owner;
        }
    }

    /// <summary>Moves the clock on by a frame and runs the first action that is due: one a frame, however many wait.</summary>
    public static void Update()
    {
        _ticks++;
        DelayedActions.RemoveAll(entry => entry.Dropped);
        for (int i = 0; i < DelayedActions.Count; i++)
        {
            DelayAction entry = DelayedActions[i];
            if (!TryIsDue(entry, out bool due))
            {
                DelayedActions.RemoveAt(i--);
            }
            else if (due)
            {
                DelayedActions.RemoveAt(i);
                Guard.Run("delayed action", entry.Action);
                return;
            }
        }
    }

    /// <summary>Sets the clock to the start and forgets what waits.</summary>
    public static void Reset()
    {
        _ticks = 0;
        DelayedActions.Clear();
        Array.Clear(Marks);
    }

    /// <summary>Marks a moment for <see cref="LogTick"/>.</summary>
    public static void StartTicker(int i) => Marks[i] = GameClock.Current.RealTime;

    /// <summary>Logs the time since the last mark and marks this one.</summary>
    public static void LogTick(int i, string str)
    {
        double now = GameClock.Current.RealTime;
        Log.Info("LogTick", ("of", str), ("milliseconds", Math.Round((now - Marks[i]) * 1000)));
        Marks[i] = now;
    }

    public void Play() => _startTime = millisecondNow();

    public void Stop() => _startTime = Stopped;

    public TimerEnum GetState() => _startTime == Stopped ? TimerEnum.EStop : TimerEnum.ERunning;

    /// <summary>Milliseconds since <see cref="Play"/>.</summary>
    public long GetTime() => millisecondNow() - _startTime;

    /// <summary>Lets the stopwatch read that many milliseconds more.</summary>
    public void Adjust(long val) => _startTime -= val;

    private static bool TryIsDue(DelayAction entry, out bool due)
    {
        try
        {
            due = !entry.Dropped && entry.IsDue(GetGameTimeSinceStartUp());
            return true;
        }
        catch (Exception exception)
        {
            Log.Error("The condition of a delayed action failed", exception);
            due = false;
            return false;
        }
    }
}
