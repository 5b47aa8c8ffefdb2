using Foundation;

namespace Game.App;

/// <summary>
/// A part of what is done in each frame. When it fails the others still run, and as long as it keeps failing
/// the log has it only once.
/// </summary>
internal sealed class GuardedWork(string name, Action work)
{
    private bool _failing;

    public void Run()
    {
        try
        {
            work();
            _failing = false;
        }
        catch (Exception exception)
        {
            if (!_failing)
            {
                Log.Error($"{name} failed", exception);
            }

            _failing = true;
        }
    }
}
