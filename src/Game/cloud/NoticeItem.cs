namespace Game.Cloud;

/// <summary>A word from the server to all players.</summary>
public sealed class NoticeItem
{
    public bool IsRead { get; set; }
}
