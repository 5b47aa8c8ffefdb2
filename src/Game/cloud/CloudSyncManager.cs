namespace Game.Cloud;

/// <summary>Without an account the profile stays on this machine.</summary>
public sealed class CloudSyncManager
{
    public CloudSyncManager() => Only<CloudSyncManager>.Set(this);

    public static CloudSyncManager? Instance => Only<CloudSyncManager>.Instance;

    public void CoverWithServerData()
    {
    }
}
