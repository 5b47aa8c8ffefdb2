namespace Foundation;

/// <summary>
/// Runs foreign code (a callback, a handler, a job) so that its failure is logged and ends there: the
/// tick, the queue it stood in and the program go on.
/// </summary>
public static class Guard
{
    public static bool Run(string what, Action? action)
    {
        try
        {
            action?.Invoke();
            return true;
        }
        catch (Exception exception)
        {
            Log.Error($"{what} failed", exception);
            return false;
        }
    }
}
