using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>So many units of one item in one of the player's stores.</summary>
/// <param name="endTime">Only timed entries have one.</param>
public sealed class GameUserItem(PurchasedItem item, int count, UserItemType type, DateTime endTime = default)
{
    public PurchasedItem Item => item;

    public int Count { get; internal set; } = count;

    public UserItemType Type => type;

    public DateTime EndTime => endTime;

    /// <summary>Zero for what has run out, and for what never does.</summary>
    public TimeSpan LeftTime => Type == UserItemType.Time ? SteadyClock.Until(EndTime) : TimeSpan.Zero;

    public GameItem ItemData => CapsConfig.GameItems[(int)Item];
}
