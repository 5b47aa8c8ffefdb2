using Game.Shop;

namespace Game.Events;

/// <summary>A stage to reach in time, and what its box holds: nothing, where the table is faulty.</summary>
public sealed record TimeStage(int Stage, GameRewards Rewards)
{
    /// <summary>The table counts free hearts by the hour, unlike those of the other events.</summary>
    public GameRewards RewardsInMinutes => new([.. Rewards.Items.Select(static entry => entry.ItemId == PurchasedItem.Item_InfiniteHeart
        ? entry with { Value = 1, TimeLimit = entry.Value * entry.TimeLimit * (int)TimeSpan.MinutesPerHour }
        : entry)]);
}
