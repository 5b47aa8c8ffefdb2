namespace Game.Board;

/// <summary>The edits of a whole stage, after which its game begins anew. Each leaves the stage that it is given alone.</summary>
public static class StageRework
{
    private const string Plain = """
        steps 20
        colors 5
        stars 1000 2000 3000
        goal 20 Red
        TimeBombCountDown 9

        board
          .
        """;

    /// <summary>What a new file begins as: all cells, with births at the top.</summary>
    public static StageData Blank(string name)
    {
        StageData stage = WithCells(StageFile.Read(Plain, name), static _ => true);
        StageSourceReader.AddTopBirths(stage);
        return stage;
    }

    /// <summary>Only its cells stay, all plain, with steps, colours, stars and goals.</summary>
    public static StageData Cleared(StageData edited)
    {
        StageData stage = WithCells(edited, cell => edited.GridData[cell] != GridFlag.None);
        Array.ForEach<System.Collections.IDictionary>(
            [stage.Ropes, stage.BigGridsMap, stage.JetBottles, stage.TreasureBoxes, stage.FishBirths, stage.RoundDoors, stage.DoorsData, stage.SpecialDrops],
            table => table.Clear());
        Array.Clear(stage.ExtendBirths);
        stage.RandBoxConfig = null;
        stage.RandItemID = 0;
        stage.MinBeeCount = 0;
        return stage;
    }

    /// <summary>Plain cells from the top left corner to this one. Births, ropes and rules stay, and the big blocks that still fit.</summary>
    public static StageData WithArea(StageData edited, int lastColumn, int lastRow, BoardSettings settings)
    {
        var area = new PlayRange(0, lastColumn, 0, lastRow);
        StageData stage = WithCells(edited, area.Contains);
        foreach ((int key, int id) in edited.BigGridsMap)
        {
            if (settings.BigGrids.GetValueOrDefault(id)?.CellsAt(Position.CreatePosition(key)).All(area.Contains) != true)
            {
                stage.BigGridsMap.Remove(key);
            }
        }

        RopeEdits.Match(stage);
        stage.Seed = 0;
        return stage;
    }

    private static StageData WithCells(StageData edited, Func<Position, bool> isUsed)
    {
        StageData stage = edited.Copy();
        foreach (Position cell in PlayRange.Whole)
        {
            stage.GridData[cell] = isUsed(cell) ? GridFlag.GenerateCap : GridFlag.None;
        }

        Array.ForEach<System.Collections.IDictionary>(
            [
                stage.PortalToMap, stage.PortalFromMap, stage.TransporterToMap, stage.TransporterFromMap, stage.SpecialBlock, stage.SpecialBlockNum,
                stage.ColorArray, stage.Flowers,
            ],
            table => table.Clear());
        stage.UseColorArray = 0;
        stage.StandingPieces = null;
        stage.RefreshCounts();
        return stage;
    }
}
