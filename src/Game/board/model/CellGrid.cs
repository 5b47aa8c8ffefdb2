namespace Game.Board;

/// <summary>One value for each of the 9 × 9 cells, held column by column, the order in which the rules scan.</summary>
public sealed class CellGrid<T>
{
    private readonly T[] _cells = new T[GameArea.BlockCountX * GameArea.BlockCountY];

    public ref T this[int x, int y] => ref _cells[x * GameArea.BlockCountY + y];

    public ref T this[Position cell] => ref this[cell.x, cell.y];

    public void Clear() => Array.Clear(_cells);

    /// <summary>Takes over the values; what they refer to is shared.</summary>
    public void CopyFrom(CellGrid<T> other) => other._cells.CopyTo(_cells, 0);
}
