using Game.Config;
using Game.Shop;
using static Game.Config.TableField;

namespace Game.Modes;

/// <summary>A row of the table of riddles.</summary>
/// <param name="mapIndex">The area of its marker, from 0.</param>
/// <param name="level">Its number, from 1.</param>
/// <param name="unlockStage">The finished stages with which it arrives.</param>
/// <param name="unlockStars">For each box, the stars of the whole game that it wants.</param>
/// <param name="rewards">What lies in each box.</param>
public sealed record RiddleData(int mapIndex, int level, int unlockStage, int[] unlockStars, int startBox, int endBox, GameRewards[] rewards)
{
    public const string File = "BoxStage";

    public string NameKey => $"RiddleTitle{level}";

    /// <exception cref="InvalidDataException">The table is damaged or missing.</exception>
    public static List<RiddleData> Load()
    {
        List<RiddleData> rows = ConfigTable.ReadWhole(File, Parse);
        return rows.Count <= RiddleManager.MAX_LEVEL && rows.Index().All(static row => row.Item.level == row.Index + 1)
            ? rows
            : throw new InvalidDataException($"{File}: the riddles don't count up from 1 to {RiddleManager.MAX_LEVEL} at most");
    }

    private static RiddleData Parse(string[] row)
    {
        int[] stars = [.. row[3].Split(',').Select(Number)];
        GameRewards[] boxes = [.. row[6].Split('|').Select(CapsConfig.TranslateStrToRewards)];
        if (stars.Length != boxes.Length || boxes.Length > RiddleManager.BOX_NUM)
        {
            throw new FormatException($"up to {RiddleManager.BOX_NUM} boxes need one star total each");
        }

        int area = Number(row[0].Replace("Map", "", StringComparison.Ordinal));
        return new RiddleData(area - 1, Number(row[1]), Number(row[2]), stars, Number(row[4]), Number(row[5]), boxes);
    }
}
