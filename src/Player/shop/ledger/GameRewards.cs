namespace Game.Shop;

/// <summary>What a feature grants or sells as one bundle.</summary>
public sealed class GameRewards
{
    public GameRewards(params ReadOnlySpan<RewardValue> entries) => Items.AddRange(entries);

    /// <summary>A copy that can be changed on its own.</summary>
    public GameRewards(GameRewards other) => Items.AddRange(other.Items);

    public List<RewardValue> Items { get; } = [];

    /// <summary>As the tables write it.</summary>
    public override string ToString() => string.Join(',', Items);
}
