namespace Foundation;

/// <summary>Held while files are made or set aside, so that two programs on one folder don't both do it.</summary>
public sealed class FolderLock(FileStream? file) : IDisposable
{
    /// <summary>No game needs that long. Whatever holds it then, such as a backup that runs, doesn't make files here: one can go on without.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    public static FolderLock Take(string folder)
    {
        string path = Path.Combine(folder, "lock");
        FileStream? file = null;
        try
        {
            // It is only read, so that a folder in which nothing can be written isn't taken for one that is held.
            LockedFile.Await(
                Patience,
                () => file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None),
                failure => failure is IOException && File.Exists(path));
        }
        catch (Exception failure) when ((failure is IOException or UnauthorizedAccessException) && File.Exists(path))
        {
            Log.Warning("Another program keeps a folder's lock", ("path", path), ("reason", failure.Message));
        }

        return new FolderLock(file);
    }

    public void Dispose() => file?.Dispose();
}
