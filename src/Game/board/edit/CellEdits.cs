/*
 * Paints one cell of the running stage from a brush. Paint settles the final flags first and
 * refuses a tap that can't be carried out; after that it takes away a big block standing there,
 * writes the flags, then the numbers, the piece, the births and the new big block. The order
 * matters, because the later steps read the flags from the stage and not from the brush. Ropes are
 * matched last, once it is known whether the cell is still used.
 */
namespace Game.Board;

/// <summary>Writes the flags of a cell, and all that follows from them: its piece, its numbers, its births, a big block.</summary>
internal sealed class CellEdits(GameArea area) : BoardRule(area)
{
    /// <summary>
    /// The two caps exclude each other, so FlagsFor clears both before it sets one.
    /// </summary>
    private const GridFlag Caps = GridFlag.GenerateCap | GridFlag.NotGenerateCap;

    public EditOutcome Paint(Position cell, EditBrush brush)
    {
        GridFlag flags = FlagsFor(cell, brush);
        bool isBig = brush.Flags.HasFlag(GridFlag.BigBlock);
        // An ordinary brush is refused only when it would empty the last cell in use; a big block
        // needs all its cells.
        if (isBig ? !HasRoom(cell, brush.BigGrid) : flags == GridFlag.None && IsLastCell(cell))
        {
            return EditOutcome.NoRoom;
        }

        // Must come before the flags are written: it makes each covered cell plain, this one
        // included, and would wipe the new flags.
        RemoveBigGrid(cell);
        Playing.GridData[cell] = flags;
        SetNumbers(cell, brush);
        if (flags.HasFlag(GridFlag.GenerateCap))
        {
            // Fill leaves a piece that already stands here and only puts it down again under the
            // new flags.
            new PieceEdits(Area).Fill(cell);
        }
        else
        {
            Area.MakeBlockFree(cell);
        }

        SetBirths(cell, brush);
        if (isBig)
        {
            // HasRoom has already refused a missing kind. The stage lists a big block under its
            // anchor only.
            Playing.BigGridsMap[cell.ToInt()] = brush.BigGrid!.ID;
            Area.BigGrids.AddBigGrid(brush.BigGrid.ID, cell);
        }

        RopeEdits.Match(Playing);
        return EditOutcome.Done;
    }

    /// <summary>A cell that a portal or belt leads to keeps its place on the board and what lies flat on it.</summary>
    private GridFlag FlagsFor(Position cell, EditBrush brush)
    {
        int key = cell.ToInt();
        GridFlag flags = brush.Flags & ~LinkEdits.PortalFlags;
        if (Playing.TransporterToMap.ContainsKey(key) || Playing.PortalToMap.ContainsKey(key) || Playing.PortalFromMap.ContainsKey(key))
        {
            // The old covers, fillers and caps give way to the brush, but old jelly goes only if
            // the brush brings jelly. Without a cap in the brush the cell gets GenerateCap, so an
            // empty brush leaves a linked cell usable.
            GridFlag replaced = Caps | CellLayers.Covers | CellLayers.Fillers | ((flags & GridFlag.AnyJelly) == 0 ? 0 : GridFlag.AnyJelly);
            flags |= (Playing.GridData[cell] & ~replaced) | ((flags & Caps) == 0 ? GridFlag.GenerateCap : 0);
        }

        // Some layers exclude each other: two jellies, and all that count their hits in the same place.
        flags &= flags.HasFlag(GridFlag.JellyDouble) ? ~GridFlag.Jelly : ~GridFlag.None;
        // The complement of None has all bits set, so that branch changes nothing.
        flags &= flags.HasFlag(GridFlag.BigBlock) ? ~(CellLayers.Covers | GridFlag.FishBirth) : ~GridFlag.None;
        // NotGenerateCap is judged first and wins. Otherwise a cover brings GenerateCap even if
        // the brush lacks it, and flags with neither stay without a cap.
        return StageWords.UsualCap(flags) == GridFlag.NotGenerateCap ? (flags & ~Caps) | GridFlag.NotGenerateCap
            : (flags & (CellLayers.Covers | GridFlag.GenerateCap)) != 0 ? (flags & ~Caps) | GridFlag.GenerateCap
            : flags;
    }

    private bool IsLastCell(Position cell) => Area.Range is { Width: 1, Height: 1 } && Area.IsUsed(cell);

    /// <summary>
    /// The anchor may be unused so far, but the other cells must be in use. None may belong to
    /// another big block, so such a block has to be painted away first.
    /// </summary>
    private bool HasRoom(Position anchor, BigGridData? kind) => kind is not null && kind.CellsAt(anchor).All(
        cell => GameArea.CheckPosAvailable(cell) && (cell == anchor || Area.IsUsed(cell)) && Area.GridDatas[cell].bigGridData is null);

    /// <summary>Its other cells become plain again, and nothing is counted for a goal.</summary>
    private void RemoveBigGrid(Position cell)
    {
        // Any covered cell will do: its data names the anchor, from which all the cells are found.
        if (Area.GridDatas[cell] is not { bigGridData: { } kind, bigGridAttachTo: var anchor })
        {
            return;
        }

        Playing.BigGridsMap.Remove(anchor.ToInt());
        foreach (Position covered in kind.CellsAt(anchor))
        {
            Area.GridDatas[covered].bigGridData = null;
            Playing.ClearFlag(covered, GridFlag.BigBlock | GridFlag.NotGenerateCap);
            Playing.AddFlag(covered, GridFlag.GenerateCap);
            new PieceEdits(Area).Fill(covered);
        }
    }

    private void SetNumbers(Position cell, EditBrush brush)
    {
        GridFlag flags = Playing.GridData[cell];
        ref GridData data = ref Area.GridDatas[cell];
        // The first case that fits wins. A fish birth that the cell kept and the brush didn't
        // bring keeps its old hits, which is why they are read before the data is replaced below.
        int hits = brush.Flags.HasFlag(GridFlag.FishBirth) ? brush.FishBombs
            : flags.HasFlag(GridFlag.FishBirth) ? data.hp
            : flags.HasFlag(GridFlag.TreasureBox) ? brush.BoxHits
            : flags.HasFlag(GridFlag.JetBottle) ? CellObstacles.JetBottleHits
            : 0;
        data = new GridData { hp = hits };
        (data.doorOpen, data.doorOpenRound, data.doorCloseRound, data.doorRound) = flags.HasFlag(GridFlag.RoundDoor) ? brush.Door : default;
        // Removed in any case, so that painting over a bottle leaves no entry behind.
        Playing.JetBottles.Remove(cell.ToInt());
        if (flags.HasFlag(GridFlag.JetBottle))
        {
            data.gridColor = TBlockColor.Cyan;
            Playing.JetBottles[cell.ToInt()] = (int)data.gridColor;
        }

        if (flags.HasFlag(GridFlag.Flower))
        {
            data.flowerColor = Area.Flowers.DrawPetals();
        }
    }

    private void SetBirths(Position cell, EditBrush brush)
    {
        // No list leaves the births alone, and an empty one clears them. Without a list they are
        // still cleared where the cell is now unused or holds stone, chocolate or a chocolate
        // machine.
        if (brush.Births is { } births)
        {
            Playing.ExtendBirths[cell.ToInt()] = births.Count > 0 ? [.. births] : null;
        }
        else if (!Area.IsUsed(cell) || Playing.CheckFlag(cell, GridFlag.AnyStone | GridFlag.Chocolate | GridFlag.ChocolateMachine))
        {
            Playing.ExtendBirths[cell.ToInt()] = null;
        }
    }
}
