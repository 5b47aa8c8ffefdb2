/*
 * Turns a StageData into the key and value lines of a stage file. Write makes one KeyValueText and
 * hands it to four steps, which append to it in turn, so the order of the calls is the order of
 * the lines. The stage is only read. Lists become text through a few small helpers: Comma puts a
 * comma behind each value, Join puts commas only between values, and ByCell and Links spread cells
 * into coordinates before they go through Comma. An empty list still gets its line, with nothing
 * behind the key.
 */
using Foundation;

namespace Game.Board;

/// <summary>Writes a stage record as the lines of its file, in their fixed order.</summary>
internal static class StageFileWriter
{
    public static KeyValueText Write(StageData stage)
    {
        var text = new KeyValueText();
        WriteNumbers(text, stage);
        WriteGrid(text, stage);
        WriteCells(text, stage);
        WriteRules(text, stage);
        return text;
    }

    private static void WriteNumbers(KeyValueText text, StageData stage)
    {
        text.Write("version", stage.version);
        text.Write("StepLimit", stage.StepLimit);
        text.Write("ColorCount", stage.ColorCount);
        text.Write("TimeBombCountDown", stage.TimeBombCountDown);
        // Version 0 keeps its drop settings as single numbers here, in addition to the
        // SpecialDrops line that WriteRules writes for every version.
        if (stage.version == 0)
        {
            WriteOldNumbers(text, stage);
        }

        text.Write("RandItemID", stage.RandItemID);
        text.Write("StoryStage", stage.IsStoryStage);
        // Both story texts go through StageText.Encode; the readable form uses the same encoding
        // for its title and story lines.
        text.Write("StoryStage_Name", StageText.Encode(stage.StoryName));
        text.Write("StoryStage_Discribe", StageText.Encode(stage.StoryDiscribe));
        text.Write("StoryStage_CoinToUnlock", stage.NeedCoinsToUnlock);
        text.Write("StoryStage_StarToUnlock", stage.NeedStarToUnlock);
        text.Write("UseColorArray", stage.UseColorArray);
        text.Write("Seed", stage.Seed);
        text.Write("NewFormat", 1);
        // Unlike the other numbers, this one has no line at all when it is 0.
        if (stage.DisableFTUE != 0)
        {
            text.Write("DisableFTUE", stage.DisableFTUE);
        }
    }

    private static void WriteOldNumbers(KeyValueText text, StageData stage)
    {
        // A special without a rule gets a blank configuration, so its lines are still written,
        // with that configuration's default numbers.
        SpecialEditorDropConfig Rule(TSpecialBlock special) => stage.GetSpecialDrop(special) ?? new SpecialEditorDropConfig();

        text.Write("WenXiangCount", Rule(TSpecialBlock.WenXiang).minCount);
        text.Write("VirusMinCount", Rule(TSpecialBlock.Virus).minCount);
        text.Write("FissionVirusMinCount", Rule(TSpecialBlock.FissionVirus).minCount);
        text.Write("SuperVirusMinCount", Rule(TSpecialBlock.SuperVirus).minCount);
        text.Write("BeeCount", Rule(TSpecialBlock.Bee).minCount);
        text.Write("NutInitCount", Rule(TSpecialBlock.Nut).initNum);
        text.Write("NutMaxCount", Rule(TSpecialBlock.Nut).maxCount);
        text.Write("NutMinCount", Rule(TSpecialBlock.Nut).minCount);
        text.Write("NutStep", Rule(TSpecialBlock.Nut).dropSpace);
        text.Write("TimeBombMinCount", Rule(TSpecialBlock.TimeBomb).minCount);
        text.Write("TimeBombCreateSpace", Rule(TSpecialBlock.TimeBomb).dropSpace);
        text.Write("GenRandBoxInterval", Rule(TSpecialBlock.RandomBox).dropSpace);
        text.Write("GenRandBoxMinCount", Rule(TSpecialBlock.RandomBox).minCount);
        text.Write("TimeBombInitCount", Rule(TSpecialBlock.TimeBomb).initNum);
    }

    private static void WriteGrid(KeyValueText text, StageData stage)
    {
        text.Write("StarScore", Comma(stage.StarScore));
        text.Write("CollectColors", Comma(stage.CollectColors.Cast<int>()));
        text.Write("CollectSpecial", Comma(stage.CollectSpecial.Cast<int>()));
        text.Write("CollectCount", Comma(stage.CollectCount));
        // Cells go row by row, with x running fastest: the value of cell (x, y) stands at index y
        // * BlockCountX + x. Swapping the two from clauses would transpose the board.
        text.Write("GridDataArray", Comma(
            from y in Enumerable.Range(0, GameArea.BlockCountY)
            from x in Enumerable.Range(0, GameArea.BlockCountX)
            select (long)stage.GridData[x, y]));
    }

    private static void WriteCells(KeyValueText text, StageData stage)
    {
        text.Write("PortalArray", Links(stage.PortalToMap));
        text.Write("TransporterArray", Links(stage.TransporterToMap));
        // The cell key is written whole here, as in the pair lists below, and not split into x and
        // y as ByCell does.
        text.Write("BigGridsArray", Comma(stage.BigGridsMap.SelectMany(block => new[] { block.Key, block.Value })));
        text.Write("SpecialArray", ByCell(stage.SpecialBlock.Select(piece => (piece.Key, (int)piece.Value))));
        // Below 1 the colours are left out even if the stage holds some, but the key stays with an
        // empty value. Flowers follow the same rule.
        text.Write("ColorArray", stage.UseColorArray >= 1 ? ByCell(stage.ColorArray.Select(piece => (piece.Key, piece.Value))) : "");
        text.Write("SpecialNumArray", ByCell(stage.SpecialBlockNum.Select(piece => (piece.Key, piece.Value))));
        text.Write("RandBoxConfig", string.Join(',', stage.RandBoxConfig ?? []));
        // Each flower is its key followed by its petals, and nothing in the line marks where the
        // next flower begins. StageSnapshot.ForFile cuts the petals to three for this reason or a
        // shorter list.
        text.Write("Flowers", stage.UseColorArray >= 1 ? Comma(stage.Flowers.SelectMany(flower => flower.Value.Prepend(flower.Key))) : "");
        text.Write("JetBottle", Comma(stage.JetBottles.SelectMany(bottle => new[] { bottle.Key, bottle.Value })));
        text.Write("TreasureBox", Comma(stage.TreasureBoxes.SelectMany(box => new[] { box.Key, box.Value })));
        text.Write("FishBirth", Comma(stage.FishBirths.SelectMany(fish => new[] { fish.Key, fish.Value })));
        text.Write("DoorDatas", Comma(stage.RoundDoors.SelectMany(door => door.Value.Prepend(door.Key))));
        text.Write("DoorDatasExtra", Comma(stage.DoorsData.SelectMany(door => door.Value.Prepend(door.Key))));
        text.Write("Ropes", string.Join('|', stage.Ropes.Select(rope => Join(rope.Value.Cast<int>().Prepend(rope.Key)))));
    }

    private static void WriteRules(KeyValueText text, StageData stage)
    {
        // Slots that are null are skipped, so each entry starts with its own slot number. Slots 0
        // and 2 alone give two entries, starting with 0 and 2. A list that is empty but not null
        // leaves just its number.
        text.Write("ExtendBirth", string.Join('|', stage.ExtendBirths.Index()
            .Where(slot => slot.Item is not null)
            .Select(slot => Join(slot.Item!.Cast<int>().Prepend(slot.Index)))));
        text.Write("SpecialDrops", string.Join('|', stage.SpecialDrops.Select(drop => DropRule(drop.Key, drop.Value))));
        // Every entry has seven numbers; the last three are written as 0 whatever the stage holds.
        text.Write("SpecialAreaGenTypes", string.Join('|', stage.SpecialAreaGenTypes.Select(
            area => Join([(int)area.Key, area.Value.elementType, area.Value.actionType, area.Value.range, 0, 0, 0]))));
    }

    private static string DropRule(TSpecialBlock special, SpecialEditorDropConfig rule)
    {
        // Ties share one comma field, so they need separators of their own: # between ties and /
        // inside one. Without ties the field is empty but its commas stay, as in "1,2,3,4,5,,0,0"
        // behind the special's number, which keeps the count at nine fields.
        string ties = string.Join('#', rule.relation.Select(tie => $"{(int)tie.Key}/{tie.Value.destoryCount}/{tie.Value.leftCount}"));
        return $"{(int)special},{rule.initNum},{rule.minCount},{rule.maxCount},{rule.dropSpace},{rule.spaceCount},{ties},0,0";
    }

    /// <summary>
    /// Five numbers for each link, in the order of the map by target cell.
    /// </summary>
    private static string Links(OrderedDictionary<int, Portal> links) => Comma(
        links.Values.SelectMany(link => new[] { link.from.x, link.from.y, link.to.x, link.to.y, link.flag }));

    /// <summary>
    /// A key holds x in its last digit and y in the tens: key 34 with value 2 becomes "4,3,2,".
    /// </summary>
    private static string ByCell(IEnumerable<(int Key, int Value)> cells) =>
        Comma(cells.SelectMany(cell => new[] { cell.Key % 10, cell.Key / 10, cell.Value }));

    /// <summary>
    /// The last value has its comma too: 3 and 5 give "3,5,", and no values give an empty text.
    /// </summary>
    private static string Comma<T>(IEnumerable<T> values) => string.Concat(values.Select(value => $"{value},"));

    private static string Join(IEnumerable<int> values) => string.Join(',', values);
}
