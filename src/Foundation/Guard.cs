using System.Runtime.CompilerServices;

namespace Foundation;

/// <summary>
/// Runs foreign code (a callback, a handler, a job) so that its failure is logged and ends there: the
/// tick, the queue it stood in and the program go on.
/// </summary>
public static class Guard
{
    /// <summary>If several stand behind the action, the failure of one is no matter to the others.</summary>
    public static bool Run(string what, Action? action)
    {
        bool done = true;
        foreach (Action single in Delegate.EnumerateInvocationList(action))
        {
            try
            {
                // Callbacks that lead to each other without end are a failure as well, but one that ends the program.
                RuntimeHelpers.EnsureSufficientExecutionStack();
                single();
            }
            catch (Exception exception)
            {
                Log.Error($"{what} failed", exception);
                done = false;
            }
        }

        return done;
    }
}
