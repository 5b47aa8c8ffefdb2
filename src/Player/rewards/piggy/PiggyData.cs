using Game.Config;
using Game.Shop;
using static Game.Config.TableField;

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
    int timeLimit)
{
    public const string File = "PiggyConfig";

    public bool IsFree => (PiggyType)id == PiggyType.Free;

    public static Dictionary<PiggyType, PiggyData> LoadPiggyConfig() => ConfigTable.ReadMap(File, static row => ((PiggyType)Number(row[0]), Parse(row)));

    /// <summary>What lies beside so many coins.</summary>
    public OrderedDictionary<PurchasedItem, int> ItemsAt(int coins) => coins >= maxCoin ? fullReward : unFullReward;

    /// <summary>How full so many coins make it, from 0 to 1.</summary>
    public float GetCoinSlider(int coins) => coins / (float)maxCoin;

    public float GetCanOpenSlider() => GetCoinSlider(minOpenCoin);

    public int GetRewardsCount() => fullReward.Count;

    private static PiggyData Parse(string[] row) => new(
        id: Number(row[0]),
        openLevel: Number(row[1]),
        minOpenCoin: Number(row[2]),
        maxCoin: Number(row[3]),
        unFullReward: ParseCounts(row[4]),
        fullReward: ParseCounts(row[5]),
        stars: Number(row[6]),
        price: Real(row[7]),
        timeLimit: Number(row[8]));

    /// <summary>"5:2/0:1" is two of item 5 and one of item 0.</summary>
    private static OrderedDictionary<PurchasedItem, int> ParseCounts(string text)
    {
        var counts = new OrderedDictionary<PurchasedItem, int>();
        foreach (string[] pair in text.Split('/').Select(entry => entry.Split(':')))
        {
            counts.Add((PurchasedItem)Number(pair[0]), Number(pair[1]));
        }

        return counts;
    }
}
