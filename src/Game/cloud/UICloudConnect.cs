namespace Game.Cloud;

/// <summary>The sign that something is being saved to the cloud. Offline it never shows.</summary>
public static class UICloudConnect
{
    public static void ShowSyncData()
    {
    }

    public static void SyncFailed()
    {
    }

    public static void SyncEnd()
    {
    }
}
