using Game.Shop;
using static Game.Config.TableField;

namespace Game.Config;

/// <summary>The short forms in which configuration texts say what is granted and what is called otherwise.</summary>
public sealed partial class CapsConfig
{
    private static WordChanges TranslateMap { get; set; } = new("");

    private static WordChanges CNTranslateMap { get; set; } = new("");

    /// <summary>An English tutorial text in the words of this edition.</summary>
    public static string GetTranslateStr(string content) => TranslateMap.Apply(content);

    /// <summary>A Chinese tutorial text in the words of this edition.</summary>
    public static string GetCNTranslateStr(string content) => CNTranslateMap.Apply(content);

    /// <summary>
    /// Reads a bundle such as "gold:100,petpoint:5,item:5-2,item:0-1-24": coins, pet points, two of item 5,
    /// and one of item 0 for 24 hours. Kinds that it doesn't know are passed over. An event's table says <see cref="GameRewards.OfEvent"/> to it.
    /// </summary>
    public static GameRewards TranslateStrToRewards(string str)
    {
        var rewards = new GameRewards();
        foreach (string entry in str.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = entry.Split(':');
            RewardValue? value = parts[0].ToLowerInvariant() switch
            {
                "gold" => new RewardValue(GameRewardType.Gold, Number(parts[1])),
                "petpoint" => ParsePetPoints(Number(parts[1])),
                "item" => ParseItem([.. parts[1].Split('-').Select(Number)]),
                "gift" => new RewardValue(GameRewardType.Gift, Number(parts[1])),
                "star" => new RewardValue(GameRewardType.Star, Number(parts[1])),
                _ => null,
            };
            if (value is not null)
            {
                rewards.Items.Add(value);
            }
        }

        return rewards;
    }

    /// <summary>For a text from outside the build: none if it can't be read.</summary>
    public static GameRewards? TryTranslateStrToRewards(string str)
    {
        try
        {
            return TranslateStrToRewards(str);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or IndexOutOfRangeException)
        {
            return null;
        }
    }

    /// <summary>Offline there is nothing to spend pet points on, so they are paid out in coins.</summary>
    public static int OfflineModePetpointToGold(int points) => (points + 3) / 4;

    private static RewardValue ParsePetPoints(int points) => GameEnviroment.Instance.OffLineMode
        ? new RewardValue(GameRewardType.Gold, OfflineModePetpointToGold(points))
        : new RewardValue(GameRewardType.PetPoint, points);

    private static RewardValue ParseItem(int[] numbers)
    {
        var item = (PurchasedItem)numbers[0];
        int count = numbers.ElementAtOrDefault(1);
        return item == PurchasedItem.Item_Egg && GameEnviroment.Instance.OffLineMode
            ? new RewardValue(GameRewardType.Gold, count * 2)
            : new RewardValue(GameRewardType.Item, count, item, numbers.ElementAtOrDefault(2));
    }
}
