/*
 * Keeps its numbers inline rather than in an array, so assigning a struct that contains it copies
 * all rows.
 */
using System.Runtime.CompilerServices;

namespace Game.Board;

/// <summary>One row number for each column.</summary>
[InlineArray(GameArea.BlockCountX)]
internal struct ColumnRows
{
    private int _first;

    public static ColumnRows All(int row)
    {
        var rows = default(ColumnRows);
        for (int x = 0; x < GameArea.BlockCountX; x++)
        {
            rows[x] = row;
        }

        return rows;
    }
}
