namespace Foundation;

/// <summary>
/// Another program can hold a file for a moment: a virus scanner, which looks at new ones first, or a second game that starts.
/// </summary>
public static class LockedFile
{
    private const int PauseMilliseconds = 20;

    /// <summary>Works on it as soon as it can be had.</summary>
    /// <param name="mayPass">Whether trying again can help. The failure that remains is the caller's.</param>
    public static void Await(TimeSpan longest, Action work, Func<Exception, bool> mayPass)
    {
        long end = Environment.TickCount64 + (long)longest.TotalMilliseconds;
        while (true)
        {
            try
            {
                work();
                return;
            }
            catch (Exception failure) when (Environment.TickCount64 < end && mayPass(failure))
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }
}
