namespace Game.Board;

/// <summary>A <see cref="CellGrid{T}"/> to look at.</summary>
public readonly struct ReadOnlyCellGrid<T>(CellGrid<T> cells)
{
    public T this[int x, int y] => cells[x, y];

    public T this[Position cell] => cells[cell];
}
