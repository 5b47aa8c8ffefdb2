/*
 * Plays a script to its end without a window and returns its failure. Run hands ScriptedStarts a
 * function that plays one start, and RunOneStart builds fresh services for each, ticks until the
 * run has ended and calls the test's hooks.
 */
using Engine;
using Engine.Device;
using Foundation;
using Game.App;

namespace Game.Tests;

/// <summary>The game as "./play --script FILE --headless" plays it.</summary>
public abstract class ScriptedGame : TestGame
{
    /// <summary>The line that failed and why; null when all went well.</summary>
    protected string? Run(ScriptedRunOptions options, Action<ScriptedRun>? prepare = null, Action<ScriptedRun>? afterTick = null) =>
        ScriptedStarts.Play(options with { ShotsFolder = Folder }, ScriptedClock.DefaultStart, (start, clock) => RunOneStart(start, clock, prepare, afterTick));

    private static string? RunOneStart(ScriptedRunOptions start, ScriptedClock clock, Action<ScriptedRun>? prepare, Action<ScriptedRun>? afterTick)
    {
        Services services = BuiltContent.CreateServices(clock);
        var run = new ScriptedRun(start, services, new NoWindow(services.Screen));
        // prepare runs once before the first tick, afterTick after each one, the last included.
        using (run)
        {
            prepare?.Invoke(run);
            while (!run.Ended)
            {
                run.Loop.Tick();
                afterTick?.Invoke(run);
            }
        }

        return run.Failure;
    }
}
