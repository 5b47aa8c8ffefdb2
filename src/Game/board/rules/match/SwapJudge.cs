namespace Game.Board;

/// <summary>
/// Answers at once whether a swap makes a match. It holds the matching colours of a settled board in a compact
/// form of its own: load it after each rest, then ask as often as needed, without allocation.
/// </summary>
public sealed class SwapJudge
{
    // Two empty cells all around spare every look its test for the edge.
    private const int Margin = 2;
    private const int Right = 1;
    private const int Down = GameArea.BlockCountX + 2 * Margin;

    private readonly byte[] _colors = new byte[Down * (GameArea.BlockCountY + 2 * Margin)];
    private bool _squaresMatch;

    /// <summary>Takes over the colours of a board at rest.</summary>
    public void Load(GameArea area)
    {
        _squaresMatch = area.Settings.OpenPlaneBomb;
        Array.Clear(_colors);
        foreach (Position cell in area.Range)
        {
            TBlockColor color = area.MatchFinder.GetBlockColor(cell);
            if (color <= TBlockColor.NotInUse && !area.IsSealed(cell))
            {
                _colors[Index(cell)] = (byte)color;
            }
        }
    }

    /// <summary>Whether a match lies at either cell once the two neighbours have changed places.</summary>
    public bool MakesMatch(Position from, Position to)
    {
        int a = Index(from);
        int b = Index(to);
        byte[] colors = _colors;
        byte first = colors[a];
        byte second = colors[b];
        if (first == second)
        {
            return false;
        }

        colors[a] = second;
        colors[b] = first;
        bool matches = Matches(b) || Matches(a);
        colors[a] = first;
        colors[b] = second;
        return matches;
    }

    private static int Index(Position cell) => (cell.y + Margin) * Down + cell.x + Margin;

    private bool Matches(int cell)
    {
        int color = _colors[cell];
        return color != 0 && (HasLine(cell, color, Right) || HasLine(cell, color, Down) || _squaresMatch && HasSquare(cell, color));
    }

    private bool HasLine(int cell, int color, int step)
    {
        byte[] colors = _colors;
        return colors[cell - step] == color
            ? colors[cell + step] == color || colors[cell - 2 * step] == color
            : colors[cell + step] == color && colors[cell + 2 * step] == color;
    }

    private bool HasSquare(int cell, int color) =>
        HasSquare(cell, color, -Right, -Down) || HasSquare(cell, color, -Right, Down)
            || HasSquare(cell, color, Right, -Down) || HasSquare(cell, color, Right, Down);

    private bool HasSquare(int cell, int color, int across, int along) =>
        _colors[cell + across] == color && _colors[cell + along] == color && _colors[cell + across + along] == color;
}
