/*
 * Spreads elements around a cell whose special has an entry in SpecialAreaGenTypes.
 * GenAreaElements picks the shape from the entry, and each cell of it goes through
 * CreateReachElements. Jelly changes the grid at once, while other elements wait in
 * Area.GenAreaBlocks. GenAreaBlockWhenDropEnd later applies that list and empties it, testing each
 * piece only then, since the board may have changed in between.
 */
namespace Game.Board;

/// <summary>What a destroyed syrup spreads, and in which shape.</summary>
internal sealed class AreaGeneration(GameArea area) : BoardRule(area)
{
    private const int LineInterval = 100;
    private const int CircleInterval = 50;
    private const int TurnEndInterval = 50;

    /// <summary>Lays jelly at once and puts the rest into GameArea.GenAreaBlocks.</summary>
    public void GenAreaElements(Position cell)
    {
        // A finished stage also drops what was already waiting.
        if (Area.Goals.IsStageFinish())
        {
            Area.GenAreaBlocks.Clear();
            return;
        }

        // The source must still be on the board, as its special selects the entry. The last test
        // keeps a source from queueing its elements twice.
        if (Area.GetBlock(cell) is not { } source || !Playing.SpecialAreaGenTypes.TryGetValue(source.special, out AreaGenConfig data)
            || Area.GenAreaBlocks.Exists(waiting => waiting.source == cell))
        {
            return;
        }

        // For rows and columns, range 0 means the whole board and any other value one cell to each
        // side: a source at 4,4 then spans 3 to 5 both ways. Parts beyond the edge are refused
        // cell by cell later.
        PlayRange bounds = data.range == 0 ? Area.Range : new PlayRange(cell.x - 1, cell.x + 1, cell.y - 1, cell.y + 1);
        switch (data.actionType)
        {
            case 1:
                CreateRow(cell, bounds, data);
                break;
            case 2:
                CreateColumn(cell, bounds, data);
                break;
            case 3:
                CreateRow(cell, bounds, data);
                CreateColumn(cell, bounds, data);
                break;
            case 4:
                // Here the range is the radius: 0 counts as 1, and larger values are capped at the
                // board's width.
                CreateCircle(cell, data.range == 0 ? 1 : Math.Min(data.range, GameArea.BlockCountX), data);
                break;
        }
    }

    /// <summary>Applies what waits for the end of the turn, each on a plain piece that is within reach.</summary>
    public void GenAreaBlockWhenDropEnd()
    {
        int rank = 0;
        Position source = Position.UnAvailablePos;
        foreach (DelyGen waiting in Area.GenAreaBlocks)
        {
            // Entries of one source lie next to each other, because one call adds them all. The
            // rank starts again with each source and grows only on success: of three entries whose
            // second fails, the first is shown at 0 and the third at 50.
            rank = waiting.source == source ? rank : 0;
            source = waiting.source;
            if (Apply(waiting))
            {
                Listener.AreaGenerated(source, waiting.cell, waiting.genFlag, waiting.genSpecial, rank * TurnEndInterval);
                rank++;
            }
        }

        // Entries that could not be applied go too; they aren't tried again next turn.
        Area.GenAreaBlocks.Clear();
        Playing.CalcStoneCount();
        Playing.CalcChocoCount();
    }

    /// <summary>What the number of an element in a stage stands for: a layer, or a special on the piece.</summary>
    public static (GridFlag Flag, TSpecialBlock Special) GetGenData(int elementType) => elementType switch
    {
        1 or 13 or 14 => (GridFlag.Jelly, TSpecialBlock.Normal),
        2 => (GridFlag.JellyDouble, TSpecialBlock.Normal),
        3 => (GridFlag.Stone, TSpecialBlock.Normal),
        4 => (GridFlag.Stone2, TSpecialBlock.Normal),
        5 => (GridFlag.Chocolate, TSpecialBlock.Normal),
        6 => (GridFlag.NotGenerateCap, TSpecialBlock.Bomb),
        7 => (GridFlag.NotGenerateCap, TSpecialBlock.EatLineDir0),
        8 => (GridFlag.NotGenerateCap, TSpecialBlock.EatLineDir1),
        9 => (GridFlag.NotGenerateCap, TSpecialBlock.WenXiang),
        10 => (GridFlag.NotGenerateCap, TSpecialBlock.Bee),
        11 => (GridFlag.NotGenerateCap, TSpecialBlock.Virus),
        12 => (GridFlag.NotGenerateCap, TSpecialBlock.FissionVirus),
        _ => (GridFlag.NotGenerateCap, TSpecialBlock.Normal),
    };

    /// <summary>Cell by cell in a square spiral: right of the centre first, then clockwise.</summary>
    private static IEnumerable<Position> Spiral(Position centre, int radius)
    {
        yield return centre;
        for (int ring = 1; ring <= radius; ring++)
        {
            // Starts on the top right corner but steps before it yields, so ring 1 opens with the
            // cell right of the centre and the corner comes last. Each ring has four sides of 2 *
            // ring steps: 8 cells, then 16.
            var cell = new Position(centre.x + ring, centre.y - ring);
            foreach (TDirection direction in new[] { TDirection.EDir_Down, TDirection.EDir_Left, TDirection.EDir_Up, TDirection.EDir_Right })
            {
                for (int i = 0; i < 2 * ring; i++)
                {
                    cell = cell.GoTo(direction);
                    yield return cell;
                }
            }
        }
    }

    private void CreateRow(Position centre, PlayRange bounds, AreaGenConfig data)
    {
        // The centre belongs to the right half and the left half starts beside it. On columns 0 to
        // 8 with the centre in 3, that makes 6 and 3 cells. Each half counts its own delays, so
        // both spread outwards together.
        CreateLine(centre, TDirection.EDir_Right, bounds.XEnd - centre.x + 1, centre, data);
        CreateLine(centre.GoTo(TDirection.EDir_Left), TDirection.EDir_Left, centre.x - bounds.XStart, centre, data);
    }

    private void CreateColumn(Position centre, PlayRange bounds, AreaGenConfig data)
    {
        CreateLine(centre, TDirection.EDir_Down, bounds.YEnd - centre.y + 1, centre, data);
        CreateLine(centre.GoTo(TDirection.EDir_Up), TDirection.EDir_Up, centre.y - bounds.YStart, centre, data);
    }

    private void CreateLine(Position from, TDirection direction, int length, Position centre, AreaGenConfig data)
    {
        int made = 0;
        for (int i = 0; i < length; i++)
        {
            // Refused cells add no delay, so the ones that are made follow each other without
            // gaps. Only jelly uses this delay; queued elements get theirs at the end of the turn.
            made += CreateReachElements(from.GoTo(direction, i), centre, data, made * LineInterval) ? 1 : 0;
        }
    }

    /// <summary>The outer ring stays open: the walk ends on its bottom side, before the left corner.</summary>
    private void CreateCircle(Position centre, int radius, AreaGenConfig data)
    {
        // With radius 1 this is the cell below the centre, so the walk covers the centre, right,
        // lower right and below. If it lies outside the board, the walk doesn't stop early and the
        // whole ring is tried.
        var last = new Position(centre.x + 1 - radius, centre.y + radius);
        int made = 0;
        foreach (Position cell in Spiral(centre, radius))
        {
            made += CreateReachElements(cell, centre, data, made * CircleInterval) ? 1 : 0;
            if (cell == last && Area.Range.Contains(cell))
            {
                return;
            }
        }
    }

    private bool CreateReachElements(Position cell, Position source, AreaGenConfig data, int delay)
    {
        (GridFlag flag, TSpecialBlock special) = GetGenData(data.elementType);
        bool isLayer = flag != GridFlag.NotGenerateCap;
        // Refuses cells off the board, element numbers that give neither layer nor special, and
        // layers on unused cells. The range is tested before IsUsed is asked.
        if (!Area.Range.Contains(cell) || !isLayer && special == TSpecialBlock.Normal || isLayer && !Area.IsUsed(cell))
        {
            return false;
        }

        if ((flag & GridFlag.AnyJelly) != 0)
        {
            return LayJelly(cell, source, flag, delay);
        }

        Area.GenAreaBlocks.Add(new DelyGen(source, cell, flag, special));
        return true;
    }

    private bool LayJelly(Position cell, Position source, GridFlag flag, int delay)
    {
        if (Playing.CheckFlag(cell, GridFlag.JellyDouble))
        {
            return false;
        }

        // Jelly on single jelly makes double, whatever was asked for; a bare cell gets the flag as
        // given. The single flag is cleared first so that both are never set by this step.
        GridFlag laid = Playing.CheckFlag(cell, GridFlag.Jelly) ? GridFlag.JellyDouble : flag;
        Playing.ClearFlag(cell, GridFlag.Jelly);
        Playing.AddFlag(cell, laid);
        Area.Counters.CalcPowerDownAndGridElements();
        Area.Goals.RefreshGridData(cell);
        Listener.AreaGenerated(source, cell, laid, TSpecialBlock.Normal, delay);
        return true;
    }

    private bool Apply(DelyGen waiting)
    {
        Position cell = waiting.cell;
        // Only a plain piece at rest is changed. If two sources chose the same cell and the first
        // made a Bomb there, the second entry fails here.
        if (!Area.IsWithinReach(cell) || Area.GetBlock(cell) is not { special: TSpecialBlock.Normal, CurState: BlockState.Normal } piece)
        {
            return false;
        }

        if (waiting.genFlag != GridFlag.NotGenerateCap)
        {
            Area.CellObstacles.Close(cell, waiting.genFlag);
        }
        else if (GameUitil.IsVirus(waiting.genSpecial))
        {
            Area.Viruses.Cover(piece, waiting.genSpecial);
        }
        else
        {
            // A special whose configuration has no colour must not keep the piece's old one.
            piece.Become(waiting.genSpecial, SepcialDropConfig.Of(waiting.genSpecial).hasColor ? piece.color : TBlockColor.None);
        }

        return true;
    }
}
