using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>The right to use an item for nothing, for a number of minutes. All of it stands in the save.</summary>
public sealed class ItemTimeLimitManager : BaseManager<ItemTimeLimitManager>
{
    private const string Key_Limit_Start_Time = "Key_Limit_Start_Time";
    private const string Key_Item_Limit_Time = "Key_Item_Limit_Time";

    /// <summary>Made once, since countdowns ask in every tick.</summary>
    private static readonly (string Start, string Minutes)[] Keys =
        [.. Enum.GetNames<PurchasedItem>().Select(name => (Key_Limit_Start_Time + name, Key_Item_Limit_Time + name))];

    public static ItemTimeLimitManager Instance => Only<ItemTimeLimitManager>.Needed;

    public bool IsItemLimitActive(PurchasedItem item) => GetLeftTime(item) > TimeSpan.Zero;

    /// <summary>Zero when none runs. One that has ended is removed.</summary>
    public TimeSpan GetLeftTime(PurchasedItem item)
    {
        (string start, string minutes) = Keys[(int)item];
        if (!DB.HasKey(start))
        {
            return TimeSpan.Zero;
        }

        TimeSpan left = SteadyClock.Until(SteadyClock.Later(DB.GetDate(start), DB.GetInt(minutes)));
        if (left == TimeSpan.Zero)
        {
            DB.DeleteKey(start);
            DB.DeleteKey(minutes);
        }

        return left;
    }

    /// <summary>Starts a limit of so many minutes, on top of what is left of a running one.</summary>
    public void SetItemTimeLimit(PurchasedItem item, int limit)
    {
        (string start, string minutes) = Keys[(int)item];
        DB.SetInt(minutes, int.CreateSaturating(limit + Math.Ceiling(GetLeftTime(item).TotalMinutes)));
        DB.SetDate(start, SteadyClock.UtcNow);
    }
}
