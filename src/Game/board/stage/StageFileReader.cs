/*
 * Builds one StageData from key and value pairs, in a fixed order: the plain numbers come first,
 * since the version, the story mark and UseColorArray decide which later keys are read at all.
 * Lookups go through Value, which notes the key in _asked; FindUnread compares that set with the
 * keys of the text, so it is of use only after Read. Lists are cut up by Records, Packed or Bars,
 * and Numbers turns their fields into checked numbers. What breaks a rule ends the reading with an
 * InvalidDataException that names the key. An instance is good for one Read, because a second
 * would find its cells already listed.
 */
using System.Globalization;
using Foundation;

namespace Game.Board;

/// <summary>
/// Makes a stage record from the lines of its file. Whatever doesn't fit is an error that names the line: a
/// stage that is wrong in one place would be played wrong.
/// </summary>
internal sealed class StageFileReader(KeyValueText text, int levelNum)
{
    private readonly StageData _stage = new();
    /// <summary>
    /// Keys looked up so far, found or not. NewFormat is in from the start, so FindUnread doesn't
    /// report it although nothing here reads it.
    /// </summary>
    private readonly HashSet<string> _asked = ["NewFormat"];

    public StageData Read()
    {
        ReadNumbers();
        ReadStory();
        ReadGoals();
        ReadGrid();
        ReadLinks("PortalArray", _stage.PortalFromMap, _stage.PortalToMap);
        ReadLinks("TransporterArray", _stage.TransporterFromMap, _stage.TransporterToMap);
        ReadPieces();
        ReadObstacles();
        ReadRules();
        // A file without a version line comes here too, since a missing number reads as 0. Number
        // is handed over so that keys asked for there are noted in _asked as well.
        if (_stage.version == 0)
        {
            OldStage.CompatibleOldStage(_stage, Number);
        }

        // Comes last, because the counts are derived from the finished cells and goals, with the
        // changes for an old stage included.
        _stage.RefreshCounts();
        return _stage;
    }

    /// <summary>After reading: what nobody asked for, and lines that aren't a pair.</summary>
    public IReadOnlyList<string> FindUnread(string content)
    {
        // Keys of a branch that wasn't taken are reported too: with UseColorArray 0, a filled
        // ColorArray is never asked for. The value is taken from the text directly, since Value
        // would mark the key as read.
        IEnumerable<string> keys = text.Keys.Where(key => !_asked.Contains(key) && text.GetStringValue(key) != "0");
        List<string> unread = [.. keys.Select(key => $"Nobody reads {key}.")];
        foreach (string line in content.Split('\n'))
        {
            string[] words = line.Split("//")[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            // A blank inside the value makes a third word: "StarScore 10, 20, 30" has four, so
            // StarScore is reported.
            if (words.Length > 2)
            {
                unread.Add($"{words[0]} is lost, since blanks end a value.");
            }
        }

        return unread;
    }

    private void ReadNumbers()
    {
        _stage.version = Number("version");
        _stage.StepLimit = Number("StepLimit");
        int colors = Number("ColorCount");
        // Missing or 0 means the full range of colours. Other values out of range pass here and
        // are refused by StageFile.Read.
        _stage.ColorCount = colors == 0 ? StageData.MostColors : colors;
        _stage.TimeBombCountDown = Number("TimeBombCountDown");
        _stage.RandItemID = Number("RandItemID");
        _stage.UseColorArray = Number("UseColorArray");
        _stage.DisableFTUE = Number("DisableFTUE");
        _stage.Seed = Number("Seed");
        if (_stage.version == 0)
        {
            _stage.IsStoryStage = Number("StoryStage");
        }
    }

    private void ReadStory()
    {
        if (_stage.IsStoryStage == 1)
        {
            _stage.NeedStarToUnlock = Number("StoryStage_StarToUnlock");
            _stage.NeedCoinsToUnlock = Number("StoryStage_CoinToUnlock");
        }

        // Stage 1 has a name and description even when it is no story stage.
        if (_stage.IsStoryStage == 1 || levelNum == 1)
        {
            _stage.StoryName = StageText.Decode(Value("StoryStage_Name"));
            _stage.StoryDiscribe = StageText.Decode(Value("StoryStage_Discribe"));
        }
    }

    private void ReadGoals()
    {
        // The only goal list that must be there: without it First finds too few fields and throws.
        // The others may be missing and then leave their slots at 0.
        First("StarScore", _stage.StarScore.Length, (i, value) => _stage.StarScore[i] = (int)value);
        if (Has("CollectCount"))
        {
            First("CollectCount", StageData.GoalSlots, (i, value) => _stage.CollectCount[i] = (int)value);
        }

        if (Has("CollectColors"))
        {
            First("CollectColors", StageData.GoalSlots, (i, value) => _stage.CollectColors[i] = Color("CollectColors", value));
        }

        if (Has("CollectSpecial"))
        {
            First("CollectSpecial", StageData.GoalSlots, (i, value) => _stage.CollectSpecial[i] = (TSpecialBlock)value);
        }

        // Needs both the counts and the colours of the slots, so it can't move above them.
        _stage.RefreshNutCount();
    }

    /// <summary>
    /// The cells stand row by row: entry 0 is x 0, y 0, and entry BlockCountX is x 0, y 1.
    /// </summary>
    private void ReadGrid() => First(
        "GridDataArray",
        GameArea.BlockCountX * GameArea.BlockCountY,
        (i, value) => _stage.GridData[i % GameArea.BlockCountX, i / GameArea.BlockCountX] = (GridFlag)value);

    /// <summary>
    /// A link is from x, from y, to x, to y, flag: "1,2,3,4,1" leads from (1,2) to (3,4) with flag
    /// 1. It is filed under both ends, so a cell can end one link and start another, but two links
    /// with the same start or the same end are a fault.
    /// </summary>
    private void ReadLinks(string key, OrderedDictionary<int, Portal> byFrom, OrderedDictionary<int, Portal> byTo)
    {
        foreach (int[] link in Records(key, 5))
        {
            var portal = new Portal(Cell(key, link[0], link[1]), Cell(key, link[2], link[3]), link[4]);
            Add(key, byTo, portal.to, portal);
            Add(key, byFrom, portal.from, portal);
        }
    }

    private void ReadPieces()
    {
        foreach (int[] piece in Records("SpecialArray", 3))
        {
            Add("SpecialArray", _stage.SpecialBlock, Cell("SpecialArray", piece[0], piece[1]), Special("SpecialArray", piece[2]));
        }

        foreach (int[] piece in Records("SpecialNumArray", 3))
        {
            Add("SpecialNumArray", _stage.SpecialBlockNum, Cell("SpecialNumArray", piece[0], piece[1]), piece[2]);
        }

        if (_stage.UseColorArray >= 1)
        {
            foreach (int[] piece in Records("ColorArray", 3))
            {
                Add("ColorArray", _stage.ColorArray, Cell("ColorArray", piece[0], piece[1]), (int)Color("ColorArray", piece[2]));
            }
        }

        // Without this test an empty value would be split into one empty field, which is no
        // number. Left null, the config makes every outcome alike.
        if (Has("RandBoxConfig"))
        {
            _stage.RandBoxConfig = [.. Numbers("RandBoxConfig", Value("RandBoxConfig").Split(',')).Select(value => (int)value)];
            if (_stage.RandBoxConfig.Length % 2 != 0)
            {
                throw Fault("RandBoxConfig", "every outcome needs a weight");
            }
        }
    }

    private void ReadObstacles()
    {
        foreach (int[] block in Records("BigGridsArray", 2))
        {
            Add("BigGridsArray", _stage.BigGridsMap, Cell("BigGridsArray", block[0]), block[1]);
        }

        if (_stage.UseColorArray >= 1)
        {
            ReadPacked("Flowers", 4, _stage.Flowers, petals => [.. petals.Select(color => (int)Color("Flowers", color))]);
        }

        ReadPacked("JetBottle", 2, _stage.JetBottles, values => (int)Color("JetBottle", values[0]));
        ReadPacked("TreasureBox", 2, _stage.TreasureBoxes, values => values[0]);
        ReadPacked("FishBirth", 2, _stage.FishBirths, values => values[0]);
        ReadPacked("DoorDatas", 4, _stage.RoundDoors, values => values);
        ReadPacked("DoorDatasExtra", 4, _stage.DoorsData, values => values);
        // The first number is the cell, the rest are its sides. If a cell comes twice, the first
        // record counts and no fault is raised.
        foreach (int[] rope in BarRecords("Ropes", 1))
        {
            _stage.Ropes.TryAdd(Cell("Ropes", rope[0]).ToInt(), [.. rope[1..].Select(side => (TDirection)side)]);
        }
    }

    /// <summary>
    /// Reads records of a cell key and size - 1 values; make gets the values without the key. With
    /// size 2, "12,3,45,1" gives 3 to cell 12 and 1 to cell 45. Unlike Records, it refuses an
    /// incomplete last record. An empty value adds nothing.
    /// </summary>
    private void ReadPacked<T>(string key, int size, OrderedDictionary<int, T> map, Func<int[], T> make)
    {
        int[] values = Packed(key, Value(key));
        if (values.Length % size != 0)
        {
            throw Fault(key, $"it must have {size} numbers for each cell");
        }

        foreach (int[] record in values.Chunk(size))
        {
            Add(key, map, Cell(key, record[0]), make(record[1..]));
        }
    }

    private void ReadRules()
    {
        foreach (int[] birth in BarRecords("ExtendBirth", 1))
        {
            // The cast turns a negative slot into a huge number, so one comparison covers both
            // ends.
            if ((uint)birth[0] >= StageData.BirthSlots)
            {
                throw Fault("ExtendBirth", $"there is no birth slot {birth[0]}");
            }

            // A slot alone, with no specials after it, means that nothing is born there. A later
            // record for the same slot replaces the earlier one.
            _stage.ExtendBirths[birth[0]] = birth.Length == 1 ? null : [.. birth[1..].Select(special => (TSpecialBlock)special)];
        }

        foreach (string[] fields in RulesOfSpecials("SpecialDrops", 7))
        {
            ReadDropRule(fields);
        }

        foreach (string[] fields in RulesOfSpecials("SpecialAreaGenTypes", 4))
        {
            int[] rule = [.. Numbers("SpecialAreaGenTypes", fields[..4]).Select(value => (int)value)];
            _stage.SpecialAreaGenTypes.TryAdd((TSpecialBlock)rule[0], new AreaGenConfig(rule[1], rule[2], rule[3]));
        }
    }

    /// <summary>
    /// The fields are special, initNum, minCount, maxCount, dropSpace, spaceCount and ties, which
    /// isn't the order of the properties in SpecialEditorDropConfig.
    /// </summary>
    private void ReadDropRule(string[] fields)
    {
        const string key = "SpecialDrops";
        int[] values = [.. Numbers(key, fields[..6]).Select(value => (int)value)];
        var rule = new SpecialEditorDropConfig
        {
            initNum = values[1],
            minCount = values[2],
            maxCount = values[3],
            dropSpace = values[4],
            spaceCount = values[5],
        };
        // Ties look like "1/10/3#2/5/0": colour, destroyed, left. A rule without ties still needs
        // a seventh field of one character, since empty fields are dropped before the count is
        // checked.
        foreach (string tie in fields[6].Length < 2 ? [] : fields[6].Split('#'))
        {
            int[] parts = [.. Numbers(key, tie.Split('/')).Select(value => (int)value)];
            if (parts.Length < 3 || !rule.relation.TryAdd(Color(key, parts[0]), new RelationConfig(parts[1], parts[2])))
            {
                throw Fault(key, $"\"{tie}\" ties it to no other kind");
            }
        }

        // The first rule for a special stands; later ones are checked but not kept.
        _stage.SpecialDrops.TryAdd((TSpecialBlock)values[0], rule);
    }

    private static bool IsSpecial(long value) => value is >= 0 and <= (int)TSpecialBlock.Max;

    private static InvalidDataException Fault(string key, string why) => new($"{key}: {why}");

    private static TBlockColor Color(string key, long value) => value is >= 0 and < (int)TBlockColor.MaxCount
        ? (TBlockColor)value
        : throw Fault(key, $"no colour or goal has the number {value}");

    private static TSpecialBlock Special(string key, int value) => value is >= 0 and < (int)TSpecialBlock.Max
        ? (TSpecialBlock)value
        : throw Fault(key, $"no special has the number {value}");

    private static Position Cell(string key, int x, int y)
    {
        var cell = new Position(x, y);
        return GameArea.CheckPosAvailable(cell) ? cell : throw Fault(key, $"the board has no cell {cell}");
    }

    /// <summary>
    /// Splits a cell key into its digits: 34 is x 4, y 3. Negative keys are refused first, because
    /// % keeps the sign.
    /// </summary>
    private static Position Cell(string key, int cellKey) =>
        cellKey < 0 ? throw Fault(key, $"the board has no cell {cellKey}") : Cell(key, cellKey % 10, cellKey / 10);

    private static void Add<T>(string key, OrderedDictionary<int, T> map, Position cell, T value)
    {
        if (!map.TryAdd(cell.ToInt(), value))
        {
            throw Fault(key, $"the cell {cell} is listed twice");
        }
    }

    /// <summary>
    /// Asking this also marks the key as read, even if the answer is no.
    /// </summary>
    private bool Has(string key) => Value(key).Length > 0;

    private string Value(string key)
    {
        _asked.Add(key);
        return text.GetStringValue(key);
    }

    /// <summary>
    /// The whole value must be one number; an empty one gives 0.
    /// </summary>
    private int Number(string key) => Has(key) ? (int)Numbers(key, [Value(key)])[0] : 0;

    /// <summary>The first so many numbers of a list, which must be there.</summary>
    private void First(string key, int count, Action<int, long> take)
    {
        string[] fields = Value(key).Split(',');
        if (fields.Length < count)
        {
            throw Fault(key, $"it must have {count} numbers");
        }

        // Fields beyond the count are neither parsed nor checked.
        long[] values = Numbers(key, fields[..count]);
        for (int i = 0; i < count; i++)
        {
            take(i, values[i]);
        }
    }

    /// <summary>A list of records; what follows the last whole one doesn't count.</summary>
    private IEnumerable<int[]> Records(string key, int size)
    {
        // Rounds down to whole records: 11 fields of size 5 leave 10. An empty value is one empty
        // field, which is cut off here before Numbers could refuse it.
        string[] fields = Value(key).Split(',');
        return Numbers(key, fields[..(fields.Length / size * size)]).Select(value => (int)value).Chunk(size);
    }

    /// <summary>
    /// Here size is a minimum, and longer records keep all their numbers. The check runs as the
    /// caller's loop reaches each record.
    /// </summary>
    private IEnumerable<int[]> BarRecords(string key, int size) => Bars(key).Select(record => Packed(key, record)).Select(
        values => values.Length >= size ? values : throw Fault(key, $"each record must have {size} numbers"));

    /// <summary>Records that begin with a special. That of an unknown one is passed over, whatever else it holds.</summary>
    private IEnumerable<string[]> RulesOfSpecials(string key, int size) => Bars(key)
        .Select(record => record.Split(',', StringSplitOptions.RemoveEmptyEntries))
        .Where(fields => fields.Length == 0 || IsSpecial(Numbers(key, fields[..1])[0]))
        .Select(fields => fields.Length >= size ? fields : throw Fault(key, $"\"{string.Join(',', fields)}\" is too short"));

    private string[] Bars(string key) => Value(key).Split('|', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Empty fields are dropped, so an empty value gives an empty array and not a fault.
    /// </summary>
    private static int[] Packed(string key, string value) =>
        [.. Numbers(key, value.Split(',', StringSplitOptions.RemoveEmptyEntries)).Select(number => (int)number)];

    private static long[] Numbers(string key, string[] fields)
    {
        // Only the flags of a cell are wider than an int.
        long most = key == "GridDataArray" ? long.MaxValue : int.MaxValue;
        // Parsed as long and then held to the range of the key, so the callers' casts to int lose
        // nothing. One bad field refuses the whole list.
        return [.. fields.Select(field => long.TryParse(field, CultureInfo.InvariantCulture, out long value) && value >= -most && value <= most
            ? value
            : throw Fault(key, $"\"{field}\" is no number for it"))];
    }
}
