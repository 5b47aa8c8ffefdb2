using Foundation;
using Game.Config;
using Game.Shop;
using static Game.Config.TableField;

namespace Game.Events;

/// <summary>The table "TimeStage": three targets for each stage at which a payer's event begins.</summary>
internal static class TimeStageTable
{
    public const string File = "TimeStage";

    /// <summary>The row with the rewards of everybody else.</summary>
    public const int RandomRow = 99999;

    /// <exception cref="InvalidDataException">The table is of no use.</exception>
    public static Dictionary<int, TimeStage[]> Read()
    {
        var rows = new Dictionary<int, TimeStage[]>();
        foreach ((int trigger, TimeStage[] targets) in ConfigTable.ReadWhole(File, ParseRow))
        {
            if (!rows.TryAdd(trigger, targets))
            {
                throw new InvalidDataException($"{File}: the row {trigger} is repeated");
            }
        }

        return rows.ContainsKey(RandomRow) ? rows : throw new InvalidDataException($"{File}: there is no row {RandomRow}");
    }

    private static (int Trigger, TimeStage[] Targets) ParseRow(string[] row) =>
        (Number(row[0]), [.. Enumerable.Range(1, TimeStageManager.Boxes).Select(column => ParseTarget(row[0], row[column]))]);

    private static TimeStage ParseTarget(string trigger, string text)
    {
        string[] parts = text.Split('|', StringSplitOptions.RemoveEmptyEntries);
        var target = new TimeStage(Number(parts[0]), CapsConfig.TryTranslateStrToRewards(parts.ElementAtOrDefault(1) ?? "") ?? new GameRewards());
        if (target.Rewards.Items.Count == 0)
        {
            Log.Error($"TimeStage:{trigger}配置错误!");
        }

        return target;
    }
}
