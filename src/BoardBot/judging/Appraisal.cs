using Game.Board;

namespace BoardBot;

/// <summary>What a move looks worth to somebody who knows the goals and the rules, but not what will fall.</summary>
internal sealed class Appraisal
{
    /// <summary>For a special that comes to stand beside another.</summary>
    private const int Paired = 22;

    /// <summary>What a match is worth that has no line.</summary>
    private const int SquareOnly = 20;

    /// <summary>A swap brings a nut so much nearer at most, or farther: to where there is no way it is no worse than that.</summary>
    private const int LongestCarry = 6;

    private readonly Wishes _wishes = new();
    private readonly CellWorth _worth;
    private readonly Blast _blast;
    private GameArea _area = null!;

    public Appraisal()
    {
        _worth = new CellWorth(_wishes);
        _blast = new Blast(_worth);
    }

    public void Look(GameArea area)
    {
        _area = area;
        _wishes.Look(area);
        _worth.Look(area);
    }

    /// <summary>A pair goes off where the moved piece arrives, so the move may come back reversed.</summary>
    public (Move Move, int Worth) Judge(Move move)
    {
        LogicBlock piece = _area.GetBlock(move.From)!;
        LogicBlock other = _area.GetBlock(move.To)!;
        if (MoveFinder.Combines(piece, other))
        {
            int forth = OfPair(piece, other);
            int back = OfPair(other, piece);
            return forth >= back ? (move, forth) : (move.Reversed, back);
        }

        _blast.Begin();
        int? first = OfMatch(piece, other);
        int? second = OfMatch(other, piece);
        return (move, first is null && second is null ? SquareOnly : (first ?? OfCarrying(piece, other.Cell)) + (second ?? OfCarrying(other, piece.Cell)));
    }

    private static TSpecialBlock Earned(int up, int down, int left, int right) => (1 + up + down, 1 + left + right) switch
    {
        ( >= 5, _) or (_, >= 5) => TSpecialBlock.Rainbow,
        ( >= 3, >= 3) => up > 0 && down > 0 || left > 0 && right > 0 ? TSpecialBlock.XBomb : TSpecialBlock.Bomb,
        (4, _) => TSpecialBlock.EatLineDir1,
        (_, 4) => TSpecialBlock.EatLineDir0,
        _ => TSpecialBlock.Normal,
    };

    private int OfPair(LogicBlock moved, LogicBlock other)
    {
        _blast.Begin();
        return _blast.Pair(moved, other);
    }

    /// <summary>The match that a piece makes in the place of the other, if it does.</summary>
    private int? OfMatch(LogicBlock piece, LogicBlock other)
    {
        Position to = other.Cell;
        int up = Run(piece, to, TDirection.EDir_Up);
        int down = Run(piece, to, TDirection.EDir_Down);
        int left = Run(piece, to, TDirection.EDir_Left);
        int right = Run(piece, to, TDirection.EDir_Right);
        bool isColumn = up + down >= 2;
        bool isRow = left + right >= 2;
        if (!isColumn && !isRow)
        {
            return null;
        }

        // Low matches move more of the board.
        int worth = to.y + OfArrival(piece, other) + OfNeighbours(to, piece.color);
        worth += isColumn ? OfRun(piece, to, TDirection.EDir_Up, up) + OfRun(piece, to, TDirection.EDir_Down, down) : 0;
        worth += isRow ? OfRun(piece, to, TDirection.EDir_Left, left) + OfRun(piece, to, TDirection.EDir_Right, right) : 0;
        return worth + OfMaking(Earned(up, down, left, right), to, piece.Cell);
    }

    /// <summary>The floor is that of the new cell, but what is eaten there is the piece that came.</summary>
    private int OfArrival(LogicBlock piece, LogicBlock other) =>
        _blast.Spend(other.Cell) - _worth.OfPiece(other) + _worth.OfPiece(piece) + _blast.SetOff(piece.special, other.Cell);

    private int OfMaking(TSpecialBlock special, Position cell, Position from) => special switch
    {
        TSpecialBlock.Normal => 0,
        _ => _wishes[special] + OfPartner(cell, from) + special switch
        {
            TSpecialBlock.Rainbow => 60,
            TSpecialBlock.Bomb or TSpecialBlock.XBomb => 34,
            _ => 24,
        },
    };

    /// <summary>Of the piece that only makes room: a nut may come nearer to an exit, a special to another.</summary>
    private int OfCarrying(LogicBlock piece, Position to) =>
        piece.special == TSpecialBlock.Nut
            ? _worth.OfNut(piece) * Math.Clamp(_worth.Ways.ToExit(piece.Cell) - _worth.Ways.ToExit(to), -LongestCarry, LongestCarry)
            : GameUitil.IsBomb(piece.special) ? OfPartner(to, piece.Cell) : 0;

    private int OfPartner(Position cell, Position from)
    {
        foreach (TDirection direction in GameUitil.Around)
        {
            Position next = cell.GoTo(direction);
            if (next != from && _area.Range.Contains(next) && !_blast.HasHit(next) && _area.GetBlock(next) is { } piece && GameUitil.IsBomb(piece.special))
            {
                return Paired;
            }
        }

        return 0;
    }

    /// <summary>How many of the piece's colour follow a cell in one direction.</summary>
    private int Run(LogicBlock piece, Position cell, TDirection direction)
    {
        int length = 0;
        for (Position next = cell.GoTo(direction); piece.Config.hasColor && GameArea.CheckPosAvailable(next); next = next.GoTo(direction))
        {
            if (_area.GetBlock(next) is not { } same || same == piece || same.color != piece.color || !same.Config.hasColor || _area.IsSealed(next))
            {
                break;
            }

            length++;
        }

        return length;
    }

    private int OfRun(LogicBlock piece, Position cell, TDirection direction, int length)
    {
        int worth = 0;
        for (int step = 1; step <= length; step++)
        {
            Position next = cell.GoTo(direction, step);
            worth += _blast.Hit(next) + (_area.IsWithinReach(next) ? OfNeighbours(next, piece.color) : 0);
        }

        return worth;
    }

    private int OfNeighbours(Position cell, TBlockColor color)
    {
        int worth = 0;
        foreach (TDirection direction in GameUitil.Around)
        {
            Position next = cell.GoTo(direction);
            worth += _area.Range.Contains(next) ? _worth.Beside(next, color) : 0;
        }

        return worth;
    }
}
