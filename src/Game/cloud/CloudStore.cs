namespace Game.Cloud;

/// <summary>There is no server to ask.</summary>
public sealed class CloudStore
{
    public CloudStore() => Only<CloudStore>.Set(this);

    public static CloudStore? Instance => Only<CloudStore>.Instance;

    /// <summary>Loading waits for it.</summary>
    public static bool isInitFinished => true;

    public List<NoticeItem> LocalNotice { get; } = [];

    /// <summary>For the ranks of a stage. Without an account nothing is sent and nobody is called back.</summary>
    public void UploadLevelData(int level, int score, int star, string tag, Action callback)
    {
    }
}
