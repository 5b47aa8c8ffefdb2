using Game.Board;

namespace BoardBot;

/// <summary>Adds up what one move hits, each cell once, with the specials that it sets off.</summary>
internal sealed class Blast(CellWorth worth)
{
    /// <summary>What a special is worth as long as it stands: it may yet meet another.</summary>
    public const int Kept = 10;

    private const int BombRange = 2;

    /// <summary>Of what lands nobody knows where.</summary>
    private const int Flight = 16;

    private readonly CellGrid<bool> _isHit = new();

    private GameArea Area => worth.Ways.Area;

    /// <summary>Before each move that is judged.</summary>
    public void Begin() => _isHit.Clear();

    public bool HasHit(Position cell) => _isHit[cell];

    /// <summary>The cell alone, whatever stands on it.</summary>
    public int Spend(Position cell)
    {
        bool wasHit = _isHit[cell];
        _isHit[cell] = true;
        return wasHit ? 0 : worth.Hit(cell);
    }

    public int Hit(Position cell) =>
        _isHit[cell] ? 0 : Spend(cell) + (Area.GetBlock(cell) is { } piece && GameUitil.IsBomb(piece.special) && Area.IsWithinReach(cell) ? SetOff(piece.special, cell) : 0);

    /// <summary>What a special reaches from a cell, less what is lost with it.</summary>
    public int SetOff(TSpecialBlock special, Position cell) => special switch
    {
        TSpecialBlock.EatLineDir0 => Line(cell, TDirection.EDir_Up, TDirection.EDir_Down) - Kept,
        TSpecialBlock.EatLineDir1 => Line(cell, TDirection.EDir_Left, TDirection.EDir_Right) - Kept,
        TSpecialBlock.XBomb => Diagonals(cell) - Kept,
        TSpecialBlock.Bomb => Diamond(cell, BombRange) - Kept,
        TSpecialBlock.FlyBomb => Flight,
        _ => 0,
    };

    /// <summary>Two specials, or a rainbow and a colour, with the first moved onto the second.</summary>
    public int Pair(LogicBlock moved, LogicBlock other)
    {
        Position at = other.Cell;
        return Spend(moved.Cell) + Spend(at) + (moved.special, other.special) switch
        {
            (TSpecialBlock.Rainbow, TSpecialBlock.Rainbow) => Diamond(at, GameArea.BlockCountX + GameArea.BlockCountY),
            (TSpecialBlock.Rainbow, _) => Color(other),
            (_, TSpecialBlock.Rainbow) => Color(moved),
            (TSpecialBlock.FlyBomb, _) or (_, TSpecialBlock.FlyBomb) => 3 * Flight,
            (TSpecialBlock.XBomb, _) or (_, TSpecialBlock.XBomb) => Diagonals(at) + Cross(at, 0),
            (TSpecialBlock.Bomb, TSpecialBlock.Bomb) => Diamond(at, BombRange + 1),
            (TSpecialBlock.Bomb, _) or (_, TSpecialBlock.Bomb) => Cross(at, 1),
            _ => Cross(at, 0),
        };
    }

    private int Diagonals(Position cell) =>
        Line(cell, TDirection.EDir_UpRight, TDirection.EDir_LeftDown) + Line(cell, TDirection.EDir_DownRight, TDirection.EDir_LeftUp);

    /// <summary>Row and column, and so many more on each side of them.</summary>
    private int Cross(Position cell, int wider)
    {
        int sum = 0;
        for (int aside = -wider; aside <= wider; aside++)
        {
            sum += Line(new Position(cell.x + aside, cell.y), TDirection.EDir_Up, TDirection.EDir_Down)
                + Line(new Position(cell.x, cell.y + aside), TDirection.EDir_Left, TDirection.EDir_Right);
        }

        return sum;
    }

    private int Line(Position cell, TDirection one, TDirection other) => Ray(cell, one) + Ray(cell, other);

    private int Ray(Position cell, TDirection direction)
    {
        int sum = 0;
        for (Position next = cell.GoTo(direction); Area.Range.Contains(next); next = next.GoTo(direction))
        {
            sum += Hit(next);
            if (Area.GetBlock(next) is { special: TSpecialBlock.WenXiang })
            {
                break;
            }
        }

        return sum;
    }

    private int Diamond(Position centre, int radius)
    {
        int sum = 0;
        foreach (Position cell in Area.Range)
        {
            sum += Math.Abs(cell.x - centre.x) + Math.Abs(cell.y - centre.y) <= radius ? Hit(cell) : 0;
        }

        return sum;
    }

    /// <summary>A rainbow takes all of its partner's colour, and gives them the partner's power.</summary>
    private int Color(LogicBlock partner)
    {
        bool hasPower = GameUitil.IsBomb(partner.special);
        int sum = hasPower ? 0 : -2 * Kept;
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell)?.color == partner.color)
            {
                sum += Hit(cell) + (hasPower ? SetOff(partner.special, cell) + Kept : 0);
            }
        }

        return sum;
    }
}
