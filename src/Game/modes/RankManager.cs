namespace Game.Modes;

/// <summary>The ranks of the daily challenge are closed.</summary>
public sealed class RankManager
{
    public RankManager() => Only<RankManager>.Set(this);

    public static RankManager? Singleton => Only<RankManager>.Instance;

    /// <summary>Whether the last list is there and recent enough to be shown.</summary>
    public bool IsCachedDataAvailable() => false;
}
