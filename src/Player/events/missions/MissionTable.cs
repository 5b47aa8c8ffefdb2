using Game.Board;
using Game.Config;
using static Game.Config.TableField;
using static Game.Events.MissionManager;

namespace Game.Events;

/// <summary>How the table "Mission" is read, and what must hold for it.</summary>
internal static class MissionTable
{
    /// <summary>The most entries that a reward may have.</summary>
    public const int Cells = 2;

    private const string File = "Mission";

    public static List<MissionData> Read() => ConfigTable.ReadWhole(File, Parse, remarksInRows: true);

    public static MissionData Parse(string[] fields) => new(
        Number(fields[0]), Kind<MissionCase>(fields[1]), [.. fields[2].Split(',', '|').Select(Number)], CapsConfig.TranslateStrToRewards(fields.ElementAtOrDefault(3) ?? ""));

    public static void Check(ConfigCheck check)
    {
        foreach ((int place, MissionData mission) in Read().Index())
        {
            check.That(mission.ID == place, $"{File}: {mission.ID} stands where {place} should");
            check.That(mission.Target > 0, $"{File}: {mission.ID} asks for nothing");
            check.That(mission.Rewards.Items.Count <= Cells, $"{File}: {mission.ID} has more rewards than the window has cells");
            mission.Rewards.Items.ForEach(reward => check.Picture(File, reward.Picture));
            check.Picture(File, mission.IconName);
            foreach (string key in ((string?[])[mission.TitleKey, mission.ContentKey, mission.DiscribeKey, mission.NameKey]).OfType<string>())
            {
                check.Text(File, key);
            }

            if (mission.Stage is { } stage)
            {
                check.Stage(File, stage);
                check.That(
                    mission.Type != MissionCase.CollectColorsInStage || HasPieces(stage, (TBlockColor)mission.Value2),
                    $"{File}: {mission.ID} asks for pieces that stage {stage} lacks");
            }
        }
    }

    /// <summary>They are dealt there, or are one of its goals.</summary>
    private static bool HasPieces(int number, TBlockColor kind)
    {
        if (CapsConfig.Instance.LevelMap.GetValueOrDefault($"{number}")?.fileName is not { } file || ConfigFiles.Find(file) is not { } text)
        {
            return false;
        }

        StageData stage = StageFile.Read(text, file, number);
        return GameUitil.IsPlainColor(kind) ? (int)kind <= stage.ColorCount : stage.CollectColors.Contains(kind);
    }
}
