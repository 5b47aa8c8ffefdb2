using Foundation;
using Game.App;
using Game.Config;
using Game.Shop;
using static Game.Config.TableField;

namespace Game.Map;

/// <summary>A board beside the road: at a stage it gives something, at a gate it says what lies behind.</summary>
/// <param name="Key">The stage, or <see cref="GateKey"/> of the stage before a gate.</param>
/// <param name="describe">The key of a text.</param>
public sealed record LevelRewards(int Key, string spriteName, string describe, GameRewards? rewards)
{
    public const string File = "LevelRewards";

    private const int Gates = 1000;

    public bool IsOfGate => Key > Gates;

    public int Stage => IsOfGate ? Key - Gates : Key;

    /// <summary>What a tap on it says.</summary>
    public string Notice => IsOfGate
        ? Localization.Get("RewardDescribeBlocker") + Localization.Get(describe)
        : $"{Localization.Get("RewardDescribeStage", Key)} {Localization.Get(describe)}";

    public static int GateKey(int stage) => stage + Gates;

    /// <summary>All boards by their keys. With a damaged table the map has none.</summary>
    public static Dictionary<int, LevelRewards> LoadLevelReward()
    {
        Dictionary<int, LevelRewards> boards = [];
        Guard.Run("reading the reward boards", () => boards = ConfigTable.ReadWhole(File, Parse).ToDictionary(board => board.Key));
        return boards;
    }

    private static LevelRewards Parse(string[] row) =>
        new(Number(row[0]), row[1], row[2], row.Length > 3 ? CapsConfig.TranslateStrToRewards(row[3]) : null);
}
