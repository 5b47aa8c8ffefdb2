using Game.Board;
using Game.Config;
using static Game.Config.TableField;

namespace Game.Events;

/// <summary>How the table "Archivement" is read, and what must hold for it.</summary>
internal static class ArchivementTable
{
    /// <summary>The most tiers that one may have.</summary>
    public const int Tiers = 5;

    private const string File = "Archivement";

    public static List<ArchivementData> Read() => ConfigTable.ReadWhole(File, Parse);

    public static ArchivementData Parse(string[] fields)
    {
        var row = new ArchivementData
        {
            id = (ArchivementIDEnum)Number(fields[1]),
            targets = [.. fields[2].Split(',').Select(Number)],
            showProgress = fields[3] == "1",
            rewards = CapsConfig.TranslateStrToRewards(fields[4]),
            targetImg = fields[5],
            type = (ArchivementType)Number(fields[6]),
            Color = (TBlockColor)Number(fields[8]),
        };
        return row.rewards.Items.Count >= row.targets.Count ? row : throw new FormatException("A tier has no reward");
    }

    public static void Check(ConfigCheck check)
    {
        List<ArchivementData> rows = Read();
        check.That(rows.CountBy(row => row.id).All(same => same.Value == 1), $"{File}: an id is repeated");
        check.That(rows.CountBy(row => row.Color).All(same => same.Value == 1 || same.Key == TBlockColor.None), $"{File}: a kind of piece is repeated");
        foreach (ArchivementData row in rows)
        {
            check.That(row.targets.Count <= Tiers, $"{File}: {row.id} has more tiers than its row has stars");
            check.That(row.targets.Prepend(0).Zip(row.targets).All(pair => pair.First < pair.Second), $"{File}: the targets of {row.id} don't rise");
            check.That(row.type is ArchivementType.Normal or ArchivementType.Special, $"{File}: {row.id} stands on no tab");
            check.That(ArchivementMeasure.Of(row, new LocalUser(), new StatisticsData()) is not null, $"{File}: {row.id} needs a kind of piece");
            check.Text(File, row.GoalKey);
            row.rewards.Items.ForEach(reward => check.Picture(File, reward.Picture));
            if (row.targetImg != ArchivementData.NoPicture)
            {
                check.Picture(File, row.targetImg);
            }
        }
    }
}
