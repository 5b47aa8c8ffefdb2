/*
 * Reduces a board to one number per used cell, so that two boards can be compared cell by cell.
 * The constructor moves the play range into the corner and stores each look twice, in a grid to
 * look up and in a list to walk through. Difference slides and mirrors this board over the other
 * and keeps the best fit, while HasOutlineOf compares shapes without sliding. Nothing changes
 * after construction, so one instance can be compared with many.
 */
using Game.Board;

namespace Tools.Stages;

/// <summary>The outline and layers of a board, to be laid over another's.</summary>
internal sealed class Likeness
{
    private const int Size = GameArea.BlockCountX;

    /// <summary>Boards that are shifted farther have too little in common.</summary>
    private const int FarthestShift = 3;

    /// <summary>Marks of our own, beyond the flags of a cell.</summary>
    private const long Used = 1L << 40, Belt = 1L << 41, Rope = 1L << 42;

    /// <summary>
    /// Flags outside this mask are dropped, so cells that differ only in those count as the same.
    /// </summary>
    private static readonly GridFlag Layers = CellLayers.All.Aggregate(GridFlag.PortalStart | GridFlag.PortalEnd, (flags, layer) => flags | layer.Flag);

    private readonly long[,] _cells = new long[Size, Size];
    private readonly List<(int X, int Y, long Look)> _used = [];
    private readonly int _width;

    public Likeness(StageData stage)
    {
        var range = PlayRange.Of(stage);
        _width = range.Width;
        foreach (Position cell in range)
        {
            if (stage.GridData[cell] != GridFlag.None)
            {
                // Used keeps even a bare cell from being 0, which in the grid means that there is
                // no cell.
                long look = Used | (long)(stage.GridData[cell] & Layers)
                    | (stage.TransporterFromMap.ContainsKey(cell.ToInt()) ? Belt : 0) | (stage.Ropes.ContainsKey(cell.ToInt()) ? Rope : 0);
                _cells[cell.x - range.XStart, cell.y - range.YStart] = look;
                _used.Add((cell.x - range.XStart, cell.y - range.YStart, look));
            }
        }
    }

    /// <summary>The share of the cells of both that differ, where they fit best, mirrored or not.</summary>
    public double Difference(Likeness other)
    {
        double least = 1;
        for (int right = -FarthestShift; right <= FarthestShift; right++)
        {
            for (int down = -FarthestShift; down <= FarthestShift; down++)
            {
                least = Math.Min(least, Math.Min(Difference(other, right, down, mirrored: false), Difference(other, right, down, mirrored: true)));
            }
        }

        return least;
    }

    /// <summary>Whatever lies in the cells.</summary>
    public bool HasOutlineOf(Likeness other) => Outline(mirrored: false).SetEquals(other.Outline(mirrored: false)) || Outline(mirrored: true).SetEquals(other.Outline(mirrored: false));

    /// <summary>
    /// Mirroring stays within the play range: at a width of 7, column 0 becomes 6.
    /// </summary>
    private HashSet<(int X, int Y)> Outline(bool mirrored) => [.. _used.Select(cell => (mirrored ? _width - 1 - cell.X : cell.X, cell.Y))];

    private double Difference(Likeness other, int right, int down, bool mirrored)
    {
        int shared = 0;
        int same = 0;
        foreach ((int column, int row, long look) in _used)
        {
            int x = (mirrored ? _width - 1 - column : column) + right;
            int y = row + down;
            // As uint a negative index becomes huge, so one comparison guards both edges. Beyond
            // them there is no cell.
            long under = (uint)x < Size && (uint)y < Size ? other._cells[x, y] : 0;
            shared += under != 0 ? 1 : 0;
            same += under == look ? 1 : 0;
        }

        // Cells of either board, with shared ones counted once. Boards of 40 and 42 cells that
        // share 38, of which 35 look the same, give 44 and a difference of 9 / 44, about 0.20. The
        // floor of 1 prevents a division by zero for two empty boards, which then differ by 1.
        int all = Math.Max(1, _used.Count + other._used.Count - shared);
        return (all - same) / (double)all;
    }
}
