namespace Tests.Shared;

/// <summary>Lets something happen while a test waits for it.</summary>
internal static class Later
{
    /// <summary>On a thread of its own: on a busy machine those of the pool may all be taken, one of them by who waits.</summary>
    public static Task Do(int milliseconds, Action deed) => Task.Factory.StartNew(
        () =>
        {
            Thread.Sleep(milliseconds);
            deed();
        },
        default,
        TaskCreationOptions.LongRunning,
        TaskScheduler.Default);
}
