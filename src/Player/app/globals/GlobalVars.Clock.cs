namespace Game.App;

/// <summary>What time it is.</summary>
public static partial class GlobalVars
{
    /// <summary>The player's own time: the calendar, which says which day it is. What runs out, or comes once a day, asks the <see cref="SteadyClock"/>.</summary>
    public static DateTime TimeNow => GameClock.Current.Local;

    public static DateTime TimeUtcNow => GameClock.Current.Utc;

    /// <summary>The backend runs on the game's own clock, so its day is the player's.</summary>
    public static DateTime ServerTime => TimeNow;

    /// <summary>Whether offers wear their festive dress. No day is set for that.</summary>
    public static bool IsFestival(out DateTime festivalDate)
    {
        festivalDate = TimeNow;
        return false;
    }
}
