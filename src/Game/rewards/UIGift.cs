namespace Game.Rewards;

/// <summary>The window of gift offers is closed.</summary>
public static class UIGift
{
    /// <summary>For which moment the offer is that waits or is shown.</summary>
    public static GiftBagManager.PopPos popPos { get; set; }
}
