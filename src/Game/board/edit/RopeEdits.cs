/*
 * Keeps the rule that a rope is listed by the cells on both sides of it. Tie adds or cuts the
 * ropes of one cell, and Match restores the rule for the whole stage, also after cells are
 * painted. A cell without ropes has no entry, and the result of a tie is copied to the loaded
 * stage.
 */
using System.Collections.Immutable;

namespace Game.Board;

/// <summary>Ties ropes and cuts them. A rope lies between two cells, and both list it.</summary>
internal sealed class RopeEdits(GameArea area) : BoardRule(area)
{
    /// <summary>After cells came or went: each cell there is lists the ropes at its sides, and no other does.</summary>
    public static void Match(StageData stage)
    {
        // Works on a copy of the entries, because Add writes to the same table.
        foreach ((int key, ImmutableArray<TDirection> sides) in stage.Ropes.ToList())
        {
            var cell = Position.CreatePosition(key);
            foreach (TDirection side in sides.Where(side => GameUitil.Around.Contains(side) && GameArea.CheckPosAvailable(cell.GoTo(side))))
            {
                Add(stage, cell.GoTo(side), Opposite(side));
            }
        }

        // Comes after the mirroring, which may have given an unused neighbour an entry.
        foreach (int key in stage.Ropes.Keys.Where(key => stage.GridData[Position.CreatePosition(key)] == GridFlag.None).ToList())
        {
            stage.Ropes.Remove(key);
        }
    }

    public EditOutcome Tie(Position cell, ImmutableArray<TDirection> sides)
    {
        // One side that leads off the board refuses the whole tap, before any rope is tied.
        if (!Area.IsUsed(cell) || sides.Any(side => !GameArea.CheckPosAvailable(cell.GoTo(side))))
        {
            return EditOutcome.NoRoom;
        }

        // Sides given are added to the ropes already there; only an empty list cuts.
        if (sides.IsEmpty)
        {
            Cut(cell);
        }

        foreach (TDirection side in sides)
        {
            Add(Playing, cell, side);
        }

        Match(Playing);

        // A finger asks the stage as it began for the ropes.
        Area.Loaded.Ropes.Clear();
        foreach ((int key, ImmutableArray<TDirection> tied) in Playing.Ropes)
        {
            Area.Loaded.Ropes[key] = tied;
        }

        return EditOutcome.Done;
    }

    /// <summary>
    /// Counts on the directions being numbered as they stand in Around, with opposites two apart:
    /// of four, side 3 gives (3 + 2) % 4 = 1.
    /// </summary>
    private static TDirection Opposite(TDirection side) => GameUitil.Around[((int)side + 2) % GameUitil.Around.Length];

    private static void Add(StageData stage, Position cell, TDirection side)
    {
        if (!stage.HasRopes(cell, side))
        {
            // A rope already listed isn't added twice. The array is immutable, so the longer one
            // has to be stored back.
            stage.Ropes[cell.ToInt()] = stage.Ropes.GetValueOrDefault(cell.ToInt(), []).Add(side);
        }
    }

    private void Cut(Position cell)
    {
        Playing.Ropes.Remove(cell.ToInt());
        // The neighbours must forget the rope too, or Match would tie it again from their side.
        foreach (TDirection side in GameUitil.Around.Where(side => Playing.HasRopes(cell.GoTo(side), Opposite(side))))
        {
            int key = cell.GoTo(side).ToInt();
            Playing.Ropes[key] = Playing.Ropes[key].Remove(Opposite(side));
            if (Playing.Ropes[key].IsEmpty)
            {
                Playing.Ropes.Remove(key);
            }
        }
    }
}
