using Game.App;
using Game.Board;
using Game.Config;

namespace Game.Events;

/// <summary>Achievements are closed: none can be reached yet.</summary>
public sealed class ArchivementManager : BaseManager<ArchivementManager>
{
    private const string Key = "ArchivementData";

    /// <summary>Loading waits for it.</summary>
    public static bool isInitFinished => true;

    /// <summary>Those whose reward waits to be taken.</summary>
    public int CanGetRewardAchivementCount { get; set; }

    /// <summary>The board has eaten pieces or layers of this kind.</summary>
    public void AddEatBlock(TBlockColor color, int count) => LocalUser.Current.GameStatistics?.AddEatBlock(color, count);

    /// <summary>The profile has changed by other means than playing.</summary>
    public void RefreshArchivement()
    {
    }

    public string GetArchivementStr() => DB.GetString(Key);

    /// <summary>Nothing here reads the text yet, so it is only handed on.</summary>
    public void LoadServerData(string text)
    {
        if (text.Length > 0)
        {
            DB.SetString(Key, text);
        }
    }

    /// <summary>A try has ended.</summary>
    public void ClearStageRecord()
    {
    }
}
