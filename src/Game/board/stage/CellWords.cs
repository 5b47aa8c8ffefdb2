/*
 * Translates a cell's flags and side tables into a line of words and back. Format writes one word
 * for each flag, with its numbers in brackets, and leaves out what can be worked out again: portal
 * flags and the usual cap. Apply reads the words, fills the side tables and adds the usual cap
 * when no word speaks of caps. Because Apply overwrites the cell's flags, AddPortalFlags has to
 * run after it.
 */
namespace Game.Board;

/// <summary>One cell of a stage in words: its layers, each with what else the stage tells of it.</summary>
internal static class CellWords
{
    private const GridFlag Caps = GridFlag.GenerateCap | GridFlag.NotGenerateCap;
    private const string NoCap = "Bare";

    public static string Format(StageData stage, Position cell)
    {
        int key = cell.ToInt();
        GridFlag layers = stage.GridData[cell] & ~Caps & ~PortalFlagsOf(stage, key);
        List<string> words = [];
        // Visits bits 0 to 62. The next shift reaches the sign bit, which makes the value negative
        // and ends the loop.
        for (long bit = 1; bit > 0; bit <<= 1)
        {
            if ((layers & (GridFlag)bit) != 0)
            {
                // A bit without a name is written as its number, which Apply can read back.
                string word = Enum.GetName((GridFlag)bit) ?? bit.ToString();
                int[] values = Values(stage, (GridFlag)bit, key);
                words.Add(values.Length == 0 ? word : $"{word}({string.Join(',', values)})");
            }
        }

        GridFlag caps = stage.GridData[cell] & Caps;
        // Only an unusual cap is written. No cap at all needs a word of its own, or Apply would
        // add the usual one; two caps become two words.
        if (caps != StageWords.UsualCap(layers))
        {
            words.Add(caps == GridFlag.None ? NoCap : caps.ToString().Replace(", ", " "));
        }

        return string.Join(' ', words);
    }

    public static void Apply(StageData stage, Position cell, string words)
    {
        GridFlag flags = GridFlag.None;
        bool hasCap = false;
        foreach (string word in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // "Flower(1,2,3)" splits into "Flower", "1,2,3" and an empty rest, while a word
            // without brackets gives a single part.
            string[] parts = word.Split('(', ')');
            if (word == NoCap)
            {
                hasCap = true;
                continue;
            }

            GridFlag flag = long.TryParse(parts[0], out long number) ? (GridFlag)number : StageWords.Kind<GridFlag>(parts[0]);
            hasCap |= (flag & Caps) != 0;
            flags |= flag;
            if (parts.Length > 1)
            {
                SetValues(stage, flag, cell.ToInt(), [.. parts[1].Split(',').Select(StageWords.Number)]);
            }
        }

        stage.GridData[cell] = hasCap ? flags : flags | StageWords.UsualCap(flags);
    }

    /// <summary>Marks both ends of every portal, so that pictures needn't.</summary>
    public static void AddPortalFlags(StageData stage)
    {
        foreach (Portal portal in stage.PortalToMap.Values)
        {
            stage.AddFlag(portal.from, GridFlag.Portal | GridFlag.PortalStart);
            stage.AddFlag(portal.to, GridFlag.Portal | GridFlag.PortalEnd);
        }
    }

    /// <summary>
    /// The portal maps already tell which cells are ends, keyed by start in one and by end in the
    /// other. A cell may be both.
    /// </summary>
    private static GridFlag PortalFlagsOf(StageData stage, int key)
    {
        GridFlag start = stage.PortalFromMap.ContainsKey(key) ? GridFlag.Portal | GridFlag.PortalStart : GridFlag.None;
        GridFlag end = stage.PortalToMap.ContainsKey(key) ? GridFlag.Portal | GridFlag.PortalEnd : GridFlag.None;
        return start | end;
    }

    /// <summary>
    /// A door gives its own three numbers and, if DoorsData has an entry, the first number of that
    /// as a fourth.
    /// </summary>
    private static int[] Values(StageData stage, GridFlag flag, int key) => flag switch
    {
        GridFlag.Flower => stage.Flowers.GetValueOrDefault(key, []),
        GridFlag.JetBottle => ValueOf(stage.JetBottles, key),
        GridFlag.TreasureBox => ValueOf(stage.TreasureBoxes, key),
        GridFlag.FishBirth => ValueOf(stage.FishBirths, key),
        GridFlag.RoundDoor when stage.RoundDoors.TryGetValue(key, out int[]? door) =>
            [.. door, .. stage.DoorsData.GetValueOrDefault(key, []).Take(1)],
        _ => [],
    };

    private static int[] ValueOf(OrderedDictionary<int, int> map, int key) => map.TryGetValue(key, out int value) ? [value] : [];

    private static void SetValues(StageData stage, GridFlag flag, int key, int[] values)
    {
        // Flag and count must fit together, so a Flower with two numbers throws just as a flag
        // that takes none. These counts have to match what Values writes.
        switch (flag, values.Length)
        {
            case (GridFlag.Flower, 3):
                stage.Flowers[key] = values;
                break;
            case (GridFlag.JetBottle, 1):
                stage.JetBottles[key] = values[0];
                break;
            case (GridFlag.TreasureBox, 1):
                stage.TreasureBoxes[key] = values[0];
                break;
            case (GridFlag.FishBirth, 1):
                stage.FishBirths[key] = values[0];
                break;
            case (GridFlag.RoundDoor, 3 or 4):
                stage.RoundDoors[key] = values[..3];
                if (values.Length == 4)
                {
                    stage.DoorsData[key] = [values[3], 0, 0];
                }

                break;
            default:
                throw new InvalidDataException($"{flag} takes no {values.Length} numbers");
        }
    }
}
