namespace Game.Modes;

/// <summary>The ranks of the daily challenge are closed.</summary>
public sealed class RankManager
{
    public RankManager() => Only<RankManager>.Set(this);

    public static RankManager? Singleton => Only<RankManager>.Instance;

    /// <summary>A result is on its way to the cloud, or the player is being asked whether to send it again.</summary>
    public static bool IsCommitingChallengeResult { get; set; }

    /// <summary>The players in the room.</summary>
    public int CurrChallengeUserCount { get; set; }

    /// <summary>Whether the last list is there and recent enough to be shown.</summary>
    public bool IsCachedDataAvailable() => false;

    /// <summary>The next list is fetched anew.</summary>
    public void ClearCache()
    {
    }
}
