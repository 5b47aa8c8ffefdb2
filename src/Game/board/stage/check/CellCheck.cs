/*
 * Holds the flags of each cell against the tables that give details for the same cell number, and
 * yields a sentence where the two disagree. Check walks the cells in play and lets CheckCell name
 * the faults as bare phrases, to which it adds the cell and the full stop, so one cell can bring
 * several. Big blocks and belts have tables of their own and are gone through afterwards.
 */
namespace Game.Board;

/// <summary>Cells that lack what their layer needs, and links that lead nowhere.</summary>
internal static class CellCheck
{
    public static IEnumerable<string> Check(StageData stage, BoardSettings settings)
    {
        foreach (Position cell in PlayRange.Of(stage))
        {
            foreach (string fault in CheckCell(stage, cell, cell.ToInt()))
            {
                yield return $"Cell {cell}: {fault}.";
            }
        }

        foreach ((int key, int id) in stage.BigGridsMap)
        {
            // A kind unknown to the settings has no shape, so room is looked for only when the
            // kind is found. Then each cell it covers must be on the board and in use.
            if (!settings.BigGrids.TryGetValue(id, out BigGridData? kind))
            {
                yield return $"There is no big block of kind {id}.";
            }
            else if (kind.CellsAt(Position.CreatePosition(key)).Any(cell => !GameArea.CheckPosAvailable(cell) || stage.GridData[cell] == GridFlag.None))
            {
                yield return $"The big block at {Position.CreatePosition(key)} has no room.";
            }
        }

        foreach ((int key, Portal link) in stage.TransporterFromMap)
        {
            // Only links flagged from FirstBeltFlag upward have to form a closed ring; other links
            // in this map are passed over.
            if (link.flag >= Transporters.FirstBeltFlag && !Transporters.IsClosed(stage, key))
            {
                yield return $"The belt is open at {link.from}, so it never moves.";
            }
        }
    }

    private static IEnumerable<string> CheckCell(StageData stage, Position cell, int key)
    {
        GridFlag flags = stage.GridData[cell];
        bool holdsPiece = (flags & GridFlag.GenerateCap) != 0;
        if (flags != GridFlag.None && (flags & (GridFlag.GenerateCap | GridFlag.NotGenerateCap)) == 0)
        {
            yield return "when its last layer is gone it becomes a hole";
        }

        // AnyJelly is a mask of several bits. Equality with the whole mask means that all of them
        // are set at once, whereas a test against zero would already report one kind.
        if ((flags & GridFlag.AnyJelly) == GridFlag.AnyJelly)
        {
            yield return "it has two kinds of jelly";
        }

        // With fixed colours the two answers must agree: a cell that holds a piece has a colour,
        // and no other cell has one. With UseColorArray at 0 the colours aren't compared.
        if (stage.UseColorArray >= 1 && stage.ColorArray.ContainsKey(key) != holdsPiece)
        {
            yield return holdsPiece ? "the colours are fixed, but it has none and stays empty" : "it has a colour, but holds no piece";
        }

        if (stage.SpecialBlock.ContainsKey(key) && !holdsPiece)
        {
            yield return "a special can't stand there";
        }

        if ((flags & GridFlag.JetBottle) != 0 && !stage.JetBottles.ContainsKey(key))
        {
            yield return "its jet bottle has no colour";
        }

        // A missing entry counts as 0 and is reported like one.
        if ((flags & GridFlag.FishBirth) != 0 && stage.FishBirths.GetValueOrDefault(key) <= 0)
        {
            yield return "its fish gives no flying bomb";
        }

        // A door passes if its first number is 1 or its third is above 0; one without an entry is
        // reported. The third number is read only when the first isn't 1.
        if ((flags & GridFlag.RoundDoor) != 0 && !(stage.RoundDoors.TryGetValue(key, out int[]? door) && (door[0] == 1 || door[2] > 0)))
        {
            yield return "its door never opens";
        }

        // Reads as (flag is set) != (entry exists), so either one without the other is reported.
        if ((flags & GridFlag.PortalEnd) != 0 != stage.PortalToMap.ContainsKey(key))
        {
            yield return "its portal has no entrance, or no mark of an exit";
        }

        if (stage.PortalFromMap.TryGetValue(key, out Portal? portal) && (flags == GridFlag.None || stage.GridData[portal.to] == GridFlag.None))
        {
            yield return "its portal needs a cell at both ends";
        }
    }
}
