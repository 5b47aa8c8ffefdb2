namespace Game.Config;

/// <summary>How a download reaches a game that is running. Most numbers wait for the next start: too much has been sized by them.</summary>
public sealed partial class CapsConfig
{
    private static readonly string[] LiveTables = ["Items", "BigGrids", "HardLevel", "GameDifficulty", "LevelMap", "PayScores", "FailedTimesMap", "HardScores"];

    /// <summary>The downloaded files out of which it was read.</summary>
    private readonly IReadOnlyDictionary<string, string> _downloads = CloudConfig.LocalMap;

    /// <summary>Takes those of the downloaded tables that can change at any moment.</summary>
    public static void ReloadLiveTables()
    {
        var files = new Dictionary<string, string>(Instance._downloads);
        foreach (string table in LiveTables.Where(CloudConfig.LocalMap.ContainsKey))
        {
            files[table] = CloudConfig.LocalMap[table];
        }

        Instance.GiveWayTo(files);
    }

    /// <summary>Whatever the trial reads, afterwards all numbers are as they were.</summary>
    internal static void KeepThrough(Action trial)
    {
        CapsConfig inForce = Instance;
        try
        {
            trial();
        }
        finally
        {
            inForce.GiveWayTo(inForce._downloads);
        }
    }

    private void GiveWayTo(IReadOnlyDictionary<string, string> files)
    {
        CloudConfig.With(files, Reload);
        Instance.GameSpeed = GameSpeed;
    }
}
