namespace Game.Board;

/// <summary>Makes a stage of a board as it stands now, for an editor that saves it or comes back to it.</summary>
public static class StageSnapshot
{
    private const int PetalsInAFile = 3;

    /// <summary>Cells, births and rules as they were edited; goals and steps as the stage asks for them of anybody.</summary>
    public static StageData Of(GameArea area) => ForFile(Whole(area));

    /// <summary>The same with every piece and petal, so that a game of it opens with this very board.</summary>
    public static StageData Whole(GameArea area)
    {
        StageData stage = area.Playing.Copy();
        area.Loaded.CollectCount.CopyTo(stage.CollectCount, 0);
        stage.StepLimit = area.Loaded.StepLimit - area.StepsOnTop;
        stage.StandingPieces = [];
        Array.ForEach<System.Collections.IDictionary>(
            [stage.Flowers, stage.JetBottles, stage.TreasureBoxes, stage.FishBirths, stage.RoundDoors, stage.DoorsData], table => table.Clear());
        foreach (Position cell in PlayRange.Whole)
        {
            AddObstacle(stage, cell, area);
            if (area.GetBlock(cell) is { } block)
            {
                stage.StandingPieces = stage.StandingPieces.Add(StandingPiece.Of(block));
            }
        }

        stage.RefreshCounts();
        return stage;
    }

    /// <summary>What a file holds of a <see cref="Whole"/> snapshot: colours and petals only if it asks for them, and no nut that a rule brought.</summary>
    public static StageData ForFile(StageData whole)
    {
        StageData stage = whole.Copy();
        stage.StandingPieces = null;
        stage.SpecialBlock.Clear();
        stage.SpecialBlockNum.Clear();
        stage.ColorArray.Clear();
        stage.Flowers.Clear();
        foreach (StandingPiece piece in (whole.StandingPieces ?? []).OrderBy(piece => piece.Cell.ToInt()))
        {
            AddPiece(stage, piece, (TBlockColor)whole.ColorArray.GetValueOrDefault(piece.Cell.ToInt(), (int)TBlockColor.Purple));
        }

        foreach ((int key, int[] petals) in whole.Flowers.Where(_ => stage.UseColorArray >= 1))
        {
            stage.Flowers[key] = [.. petals.Take(PetalsInAFile)];
        }

        return stage;
    }

    /// <param name="otherwise">For a piece that has no colour and hides none: where colours are fixed, a cell without one stays empty.</param>
    private static void AddPiece(StageData stage, StandingPiece piece, TBlockColor otherwise)
    {
        int key = piece.Cell.ToInt();
        if (piece.Special != TSpecialBlock.Normal && (piece.Special != TSpecialBlock.Nut || piece.IsPlaced))
        {
            stage.SpecialBlock[key] = piece.Special;
        }

        if (piece.Special == TSpecialBlock.TimeBomb)
        {
            stage.SpecialBlockNum[key] = piece.CountDown;
        }
        else if (piece is { Special: TSpecialBlock.Nut, IsPlaced: true, NutIndex: > 0 })
        {
            stage.SpecialBlockNum[key] = piece.NutIndex;
        }

        if (stage.UseColorArray >= 1)
        {
            stage.ColorArray[key] = (int)(piece.Color != TBlockColor.None ? piece.Color : piece.SavedColor != TBlockColor.None ? piece.SavedColor : otherwise);
        }
    }

    private static void AddObstacle(StageData stage, Position cell, GameArea area)
    {
        int key = cell.ToInt();
        ref readonly GridData data = ref area.GetGridData(cell);
        if (stage.CheckFlag(cell, GridFlag.Flower) && !data.flowerColor.IsDefault)
        {
            stage.Flowers[key] = [.. data.flowerColor.Select(color => (int)color)];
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
            if (data.doorRound != 0 || area.Loaded.DoorsData.ContainsKey(key))
            {
                stage.DoorsData[key] = [data.doorRound, 0, 0];
            }
        }

        // A big block marks its cells by itself, so they stay as they were drawn.
        GridFlag drawn = area.Loaded.GridData[cell];
        if (data.bigGridData is not null && drawn.HasFlag(GridFlag.GenerateCap) && BigGrids.Cover(drawn) == stage.GridData[cell])
        {
            stage.GridData[cell] = drawn & ~GridFlag.Cage;
        }
    }
}
