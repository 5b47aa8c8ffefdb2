namespace Game.Board;

/// <summary>Makes a stage of a board as it stands now, for an editor that saves it.</summary>
public static class StageSnapshot
{
    /// <summary>Cells, births and rules as they were edited; goals and steps as the stage asks for them of anybody.</summary>
    public static StageData Of(GameArea area)
    {
        StageData stage = area.Playing.Copy();
        area.Loaded.CollectCount.CopyTo(stage.CollectCount, 0);
        stage.StepLimit = area.Loaded.StepLimit - area.StepsOnTop;
        stage.SpecialBlock.Clear();
        stage.SpecialBlockNum.Clear();
        stage.ColorArray.Clear();
        for (int y = 0; y < GameArea.BlockCountY; y++)
        {
            for (int x = 0; x < GameArea.BlockCountX; x++)
            {
                if (area.GetBlock(x, y) is { } block)
                {
                    AddPiece(stage, block);
                }
            }
        }

        AddObstacles(stage, area);
        stage.RefreshCounts();
        return stage;
    }

    private static void AddPiece(StageData stage, LogicBlock block)
    {
        int key = block.Cell.ToInt();
        if (block.special is not (TSpecialBlock.Normal or TSpecialBlock.Nut))
        {
            stage.SpecialBlock[key] = block.special;
        }

        if (block.special == TSpecialBlock.TimeBomb)
        {
            stage.SpecialBlockNum[key] = block.TimeBombCountDown;
        }

        if (stage.UseColorArray >= 1)
        {
            bool covers = block.special is TSpecialBlock.Virus or TSpecialBlock.FissionVirus;
            stage.ColorArray[key] = (int)(covers ? block.saveColor : block.color);
        }
    }

    private static void AddObstacles(StageData stage, GameArea area)
    {
        stage.Flowers.Clear();
        stage.JetBottles.Clear();
        stage.TreasureBoxes.Clear();
        stage.FishBirths.Clear();
        stage.RoundDoors.Clear();
        stage.DoorsData.Clear();
        foreach (Position cell in PlayRange.Whole)
        {
            AddObstacle(stage, cell, in area.GetGridData(cell));
        }
    }

    private static void AddObstacle(StageData stage, Position cell, in GridData data)
    {
        int key = cell.ToInt();
        if (stage.CheckFlag(cell, GridFlag.Flower) && stage.UseColorArray >= 1 && !data.flowerColor.IsDefault)
        {
            stage.Flowers[key] = [.. data.flowerColor.Take(3).Select(color => (int)color)];
        }

        if (stage.CheckFlag(cell, GridFlag.JetBottle))
        {
            stage.JetBottles[key] = (int)data.gridColor;
        }

        if (stage.CheckFlag(cell, GridFlag.TreasureBox))
        {
            stage.TreasureBoxes[key] = data.hp;
        }

        if (stage.CheckFlag(cell, GridFlag.FishBirth))
        {
            stage.FishBirths[key] = data.hp;
        }

        if (stage.CheckFlag(cell, GridFlag.RoundDoor))
        {
            stage.RoundDoors[key] = [data.doorOpen ? 1 : 0, data.doorOpenRound, data.doorCloseRound];
            stage.DoorsData[key] = [data.doorRound, 0, 0];
        }
    }
}
