using Engine;
using Engine.Device;
using Foundation;
using Game.App;

namespace Game.Tests;

/// <summary>The game as "./play --script FILE --headless" plays it.</summary>
public abstract class ScriptedGame : TestGame
{
    /// <summary>The line that failed and why; null when all went well.</summary>
    protected string? Run(ScriptedRunOptions options, Action<ScriptedRun>? prepare = null)
    {
        Services services = BuiltContent.CreateServices(new ScriptedClock());
        var run = new ScriptedRun(options with { ShotsFolder = Folder }, services, new NoWindow(services.Screen));
        using (run)
        {
            prepare?.Invoke(run);
            while (!run.Ended)
            {
                run.Loop.Tick();
            }
        }

        return run.Failure;
    }
}
