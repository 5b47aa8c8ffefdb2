namespace Game.Cloud;

/// <summary>What the operators tell all players. Nothing is asked for yet.</summary>
public sealed partial class CloudStore
{
    /// <summary>Loading waits for it.</summary>
    public static bool isInitFinished => true;

    public GameInfo GameInformation { get; } = new();

    public List<NoticeItem> LocalNotice { get; } = [];

    private static void Init()
    {
    }
}
