namespace Foundation;

/// <summary>Held while files are made or set aside, so that two programs on one folder don't both do it.</summary>
public sealed class FolderLock(FileStream file) : IDisposable
{
    private const int Tries = 1000, PauseMilliseconds = 5;

    public static FolderLock Take(string folder)
    {
        // It is only read, so that a folder in which nothing can be written isn't taken for one that is held.
        string path = Path.Combine(folder, "lock");
        for (int tries = 1; ; tries++)
        {
            try
            {
                return new FolderLock(new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None));
            }
            catch (IOException) when (tries < Tries && File.Exists(path))
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }

    public void Dispose() => file.Dispose();
}
