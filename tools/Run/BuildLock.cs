namespace Run;

/// <summary>Commands that were started side by side build one after the other; the second then finds the work done.</summary>
internal sealed class BuildLock(FileStream file) : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(50);

    public static BuildLock Take(string lockFile = "build/lock")
    {
        using var step = new Step("Waiting for another build", parts: 0);
        while (true)
        {
            try
            {
                return new BuildLock(File.Open(lockFile, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None));
            }
            catch (IOException) when (File.Exists(lockFile))
            {
                Thread.Sleep(Pause);
            }
        }
    }

    public void Dispose() => file.Dispose();
}
