using System.Numerics;
using Engine.Scenes;

namespace Game.App;

/// <summary>The cells of a grid whose template holds its first one alone. A long list is a <see cref="RowList{TRow}"/>.</summary>
public sealed class CellList(Node first)
{
    private readonly List<Node> _cells = [first];

    /// <summary>The others are copies of it.</summary>
    public Node First => _cells[0];

    /// <summary>Where a cell stands among centred rows, in cells from the middle of them all; y points up.</summary>
    public static Vector2 Centred(int index, int count, int columns)
    {
        (int row, int column) = Math.DivRem(index, columns);
        int inRow = Math.Min(columns, count - (row * columns));
        int rows = (count + columns - 1) / columns;
        return new Vector2(column - ((inRow - 1) / 2f), ((rows - 1) / 2f) - row);
    }

    /// <summary>Shows just so many and hands them out. Those that are too many wait for the next time.</summary>
    public Node[] Show(int count)
    {
        while (_cells.Count < count)
        {
            _cells.Add(First.Copy());
        }

        foreach ((int i, Node cell) in _cells.Index())
        {
            cell.Active = i < count;
        }

        return [.. _cells.Take(count)];
    }
}
