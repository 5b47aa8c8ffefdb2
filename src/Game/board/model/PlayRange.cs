namespace Game.Board;

/// <summary>
/// The box around the used cells of a stage. Looping over it visits the cells in the order that every
/// rule means when it says "first": columns from the left, in each column from the top.
/// </summary>
public readonly record struct PlayRange(int XStart, int XEnd, int YStart, int YEnd)
{
    /// <summary>Every cell that a board can have.</summary>
    public static readonly PlayRange Whole = new(0, GameArea.BlockCountX - 1, 0, GameArea.BlockCountY - 1);

    public int Width => XEnd - XStart + 1;

    public int Height => YEnd - YStart + 1;

    /// <summary>A stage without used cells gives an empty range.</summary>
    public static PlayRange Of(StageData stage)
    {
        int xStart = 999, xEnd = -1, yStart = 999, yEnd = -1;
        foreach (Position cell in Whole)
        {
            if (stage.GridData[cell] != GridFlag.None)
            {
                xStart = Math.Min(xStart, cell.x);
                xEnd = Math.Max(xEnd, cell.x);
                yStart = Math.Min(yStart, cell.y);
                yEnd = Math.Max(yEnd, cell.y);
            }
        }

        return xEnd < 0 ? new PlayRange(0, -1, 0, -1) : new PlayRange(xStart, xEnd, yStart, yEnd);
    }

    public bool Contains(Position cell) => cell.x >= XStart && cell.x <= XEnd && cell.y >= YStart && cell.y <= YEnd;

    public Enumerator GetEnumerator() => new(this);

    public struct Enumerator(PlayRange range)
    {
        private int _x = range.XStart;
        private int _y = range.YStart - 1;

        public readonly Position Current => new(_x, _y);

        public bool MoveNext()
        {
            if (++_y > range.YEnd)
            {
                _y = range.YStart;
                _x++;
            }

            return _x <= range.XEnd;
        }
    }
}
