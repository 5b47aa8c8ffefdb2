using Foundation;
using Game.Config;
using static Game.Config.TableField;

namespace Game.Map;

/// <summary>All scenes and when they are played. Damage costs a line of Dialog, or with DialogEvent all scenes, and nothing else.</summary>
public sealed class DialogTables
{
    public Dictionary<(int Stage, DialogTriggerPos Pos), DialogEvent> Events { get; } = ReadEvents();

    /// <summary>A downloaded table of which no line can be read gives way to the built-in one.</summary>
    public Dictionary<int, List<DialogData>> Groups { get; } =
        ConfigFiles.Candidates("Dialog").Select(ReadGroups).FirstOrDefault(groups => groups.Count > 0) ?? [];

    private static Dictionary<(int, DialogTriggerPos), DialogEvent> ReadEvents()
    {
        try
        {
            return ConfigTable.ReadWhole("DialogEvent", row => new DialogEvent(Number(row[0]), (DialogTriggerPos)Number(row[1]), Number(row[2]), row[3]))
                .ToDictionary(scene => (scene.stageNum, scene.triggerPos));
        }
        catch (Exception fault) when (fault is InvalidDataException or ArgumentException)
        {
            Log.Error("Scenes are off", ("file", "DialogEvent"), ("fault", fault.Message));
            return [];
        }
    }

    private static Dictionary<int, List<DialogData>> ReadGroups(string table)
    {
        var groups = new Dictionary<int, List<DialogData>>();
        int? last = null;
        foreach (string[] row in ConfigOperator.ReadTextTable(table))
        {
            try
            {
                int group = Number(row[0]);
                DialogData line = DialogData.Parse(row);
                if (group != last)
                {
                    // Refuses a group that has stood further up.
                    groups.Add(group, []);
                    last = group;
                }

                groups[group].Add(line);
            }
            catch (Exception fault) when (fault is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
            {
                Log.Error("Configuration row", ("file", "Dialog"), ("row", string.Join(' ', row)), ("fault", fault.Message));
            }
        }

        return groups;
    }
}
