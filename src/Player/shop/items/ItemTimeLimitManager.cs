using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>The right to use an item for nothing, for a number of minutes. All of it stands in the save.</summary>
public sealed class ItemTimeLimitManager : BaseManager<ItemTimeLimitManager>
{
    /// <summary>By item. Made once, since countdowns ask in every tick.</summary>
    private static readonly Limit[] Limits = [.. Enum.GetNames<PurchasedItem>().Select(static name => new Limit(name))];

    public static ItemTimeLimitManager Instance => Only<ItemTimeLimitManager>.Needed;

    public bool IsItemLimitActive(PurchasedItem item) => GetLeftTime(item) > TimeSpan.Zero;

    /// <summary>Zero when none runs. One that has ended is removed.</summary>
    public TimeSpan GetLeftTime(PurchasedItem item)
    {
        Limit limit = Limits[(int)item];
        if (!limit.Start.Exists)
        {
            return TimeSpan.Zero;
        }

        TimeSpan left = SteadyClock.Until(SteadyClock.Later(limit.Start.Value, limit.Minutes.Value));
        if (left == TimeSpan.Zero)
        {
            limit.Clear();
        }

        return left;
    }

    /// <summary>Starts a limit of so many minutes, on top of what is left of a running one.</summary>
    public void SetItemTimeLimit(PurchasedItem item, int minutes)
    {
        Limit limit = Limits[(int)item];
        limit.Minutes.Value = int.CreateSaturating(minutes + Math.Ceiling(GetLeftTime(item).TotalMinutes));
        limit.Start.Value = SteadyClock.UtcNow;
    }

    private sealed class Limit(string item) : SavedGroup
    {
        public Saved<DateTime> Start { get; } = new($"Key_Limit_Start_Time{item}", default);

        public Saved<int> Minutes { get; } = new($"Key_Item_Limit_Time{item}", 0);
    }
}
