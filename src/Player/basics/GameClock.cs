using Foundation;

namespace Game;

/// <summary>Where the game finds the clock that it was handed.</summary>
public static class GameClock
{
    /// <summary>Set at each start; a scripted run and a test bring their own.</summary>
    public static Clock Current { get; set; } = new SystemClock();
}
