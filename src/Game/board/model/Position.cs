namespace Game.Board;

/// <summary>A cell of the board: column and row, row 0 on top. Its key x + 10·y names the cell in every table of a stage.</summary>
public readonly record struct Position(int x, int y)
{
    /// <summary>Stands for "no cell".</summary>
    public static readonly Position UnAvailablePos = new(-99999, -99999);

    public static Position CreatePosition(int key) => new(key % 10, key / 10);

    public static int ToInt(int x, int y) => x + 10 * y;

    /// <summary>The squared distance; no root is taken.</summary>
    public static int GetSqrtDistance(Position p1, Position p2)
    {
        int dx = p1.x - p2.x;
        int dy = p1.y - p2.y;
        return dx * dx + dy * dy;
    }

    public int ToInt() => ToInt(x, y);

    public bool IsAvailable() => x >= -99998;

    /// <summary>The cell that many steps away, which may lie outside the board.</summary>
    public Position GoTo(TDirection direction, int step = 1) => direction switch
    {
        TDirection.EDir_Up => new(x, y - step),
        TDirection.EDir_Right => new(x + step, y),
        TDirection.EDir_Down => new(x, y + step),
        TDirection.EDir_Left => new(x - step, y),
        TDirection.EDir_UpRight => new(x + step, y - step),
        TDirection.EDir_DownRight => new(x + step, y + step),
        TDirection.EDir_LeftDown => new(x - step, y + step),
        TDirection.EDir_LeftUp => new(x - step, y - step),
        _ => this,
    };

    public override string ToString() => $"{x},{y}";
}
