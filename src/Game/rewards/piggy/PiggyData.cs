using Game.Shop;

namespace Game.Rewards;

/// <summary>One piggy bank.</summary>
/// <param name="openLevel">The first stage that is played with it.</param>
/// <param name="stars">Coins for each star.</param>
/// <param name="price">In money.</param>
/// <param name="timeLimit">Days that it waits when it is full.</param>
public sealed record PiggyData(
    int id,
    int openLevel,
    int minOpenCoin,
    int maxCoin,
    OrderedDictionary<PurchasedItem, int> unFullReward,
    OrderedDictionary<PurchasedItem, int> fullReward,
    int stars,
    float price,
    int timeLimit);
