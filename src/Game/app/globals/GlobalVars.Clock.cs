namespace Game.App;

/// <summary>What time it is.</summary>
public static partial class GlobalVars
{
    /// <summary>The player's own time: the one that decides which day it is.</summary>
    public static DateTime TimeNow => GameClock.Current.Local;

    public static DateTime TimeUtcNow => GameClock.Current.Utc;

    /// <summary>UTC as the server has it.</summary>
    public static DateTime ServerTime => GameClock.Current.Utc + ServerTimeOffset;

    /// <summary>How far the server's clock is ahead, learned at the cloud login.</summary>
    public static TimeSpan ServerTimeOffset { get; set; }
}
