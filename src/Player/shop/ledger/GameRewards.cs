namespace Game.Shop;

/// <summary>What a feature grants or sells as one bundle.</summary>
public sealed class GameRewards
{
    public GameRewards(params ReadOnlySpan<RewardValue> entries) => Items.AddRange(entries);

    /// <summary>A copy that can be changed on its own.</summary>
    public GameRewards(GameRewards other) => Items.AddRange(other.Items);

    public List<RewardValue> Items { get; } = [];

    /// <summary>For what an event's table says, where <c>item:29-1-30</c> is half an hour of free hearts. Elsewhere it is thirty hours.</summary>
    public GameRewards OfEvent() => new([.. Items.Select(static entry => entry with { HeartsInMinutes = true })]);

    /// <summary>The same goods in the numbers of an event.</summary>
    public GameRewards InMinutes() => new([.. Items.Select(static entry => entry.ItemId == PurchasedItem.Item_InfiniteHeart ? RewardValue.FreeHearts(entry.Minutes) : entry)]);

    /// <summary>As the tables write it.</summary>
    public override string ToString() => string.Join(',', Items);
}
