using System.Text.Json.Serialization;

namespace Game.Shop;

/// <summary>One thing in a bundle, or a price: how much of what.</summary>
/// <param name="TimeLimit">
/// Hours after which an item is gone, 0 for never. Free hearts last that many hours, and the colour bomb is free for that many minutes.
/// </param>
public sealed record RewardValue(GameRewardType Type, int Value, PurchasedItem ItemId = PurchasedItem.None, int TimeLimit = 0)
{
    /// <summary>None for gifts and stars, which each feature draws in its own way.</summary>
    [JsonIgnore]
    public string Picture => Type switch
    {
        GameRewardType.Gold => "BoxGold",
        GameRewardType.PetPoint => "BoxPetPoint",
        GameRewardType.Item when ItemId == PurchasedItem.Item_InfiniteHeart => "Item_InfiniteHeart_3",
        GameRewardType.Item when ItemId.IsItem() => ItemId.ToString(),
        _ => "",
    };

    public static RewardValue Coins(int count) => new(GameRewardType.Gold, count);

    public static RewardValue PetPoints(int count) => new(GameRewardType.PetPoint, count);

    public static RewardValue Item(PurchasedItem item, int count = 1, int timeLimit = 0) => new(GameRewardType.Item, count, item, timeLimit);

    /// <summary>As the tables write it.</summary>
    public override string ToString() => Type switch
    {
        GameRewardType.Item when TimeLimit > 0 => $"item:{(int)ItemId}-{Value}-{TimeLimit}",
        GameRewardType.Item => $"item:{(int)ItemId}-{Value}",
        _ => $"{Type.ToString().ToLowerInvariant()}:{Value}",
    };
}
