using Foundation;

namespace Engine.Gallery;

/// <summary>Notices when a file of a folder is saved. Half a second is soon enough for a person.</summary>
internal sealed class SavedFiles(string folder)
{
    private const int TicksBetweenLooks = Ticks.PerSecond / 2;

    private DateTime _newest = Newest(folder);

    public string Folder => folder;

    public bool HaveChanged(Clock clock)
    {
        if (clock.Tick % TicksBetweenLooks != 0 || Newest(folder) is var newest && newest == _newest)
        {
            return false;
        }

        _newest = newest;
        return true;
    }

    private static DateTime Newest(string folder) => Directory
        .EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories)
        .Select(File.GetLastWriteTimeUtc)
        .DefaultIfEmpty()
        .Max();
}
