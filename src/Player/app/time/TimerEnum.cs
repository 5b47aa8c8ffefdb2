/*
 * Tells whether a Timer stopwatch runs, as GetState reads it from the start time.
 */
namespace Game.App;

public enum TimerEnum
{
    ERunning,
    EStop,
}
