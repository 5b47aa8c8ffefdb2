using Foundation;

namespace Game.App;

/// <summary>What time it is.</summary>
public static partial class GlobalVars
{
    /// <summary>Handed in at the start; a scripted run and a test bring their own.</summary>
    public static Clock Clock { get; set; } = new SystemClock();

    /// <summary>The player's own time: the one that decides which day it is.</summary>
    public static DateTime TimeNow => Clock.Local;

    public static DateTime TimeUtcNow => Clock.Utc;

    /// <summary>UTC as the server has it.</summary>
    public static DateTime ServerTime => Clock.Utc + ServerTimeOffset;

    /// <summary>How far the server's clock is ahead, learned at the cloud login.</summary>
    public static TimeSpan ServerTimeOffset { get; set; }
}
