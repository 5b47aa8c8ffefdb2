using Game.App;

namespace Game.Events;

/// <summary>Achievements are closed: none can be reached yet.</summary>
public sealed class ArchivementManager : BaseManager<ArchivementManager>
{
    /// <summary>Loading waits for it.</summary>
    public static bool isInitFinished => true;
}
