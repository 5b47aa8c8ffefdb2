/*
 * Values moves on the board as it stands, as sums of small weights. Look must run first, and again
 * once the board has changed: it notes which goals are open, and what each cell is worth when hit
 * or matched beside. OfMatch then values the lines that a moved piece would complete, and OfPair
 * what two combined pieces reach. Both read the pieces from the live area but the worth of cells
 * from the grids, so an old Look would mix two boards.
 */
using Game.Board;

namespace BoardBot;

/// <summary>What a move looks worth to somebody who knows the goals and the rules, but not what will fall.</summary>
internal sealed class Appraisal
{
    /// <summary>
    /// Only the proportions count: a hit for a goal equals three nuisances, and an urgent time bomb
    /// (50) outweighs four such hits (48).
    /// </summary>
    private const int Wanted = 12;
    private const int Nuisance = 4;
    private const int Urgent = 50;

    private readonly bool[] _wanted = new bool[(int)TBlockColor.MaxCount];

    /// <summary>What it is worth to hit the cell itself, and to make a match beside it.</summary>
    private readonly CellGrid<int> _hit = new();
    private readonly CellGrid<int> _beside = new();
    private GameArea _area = null!;
    private bool _hasBoxes;

    /// <summary>Whether two swapped pieces go off together, match or not.</summary>
    public static bool Combines(LogicBlock piece, LogicBlock other) =>
        GameUitil.IsBomb(piece.special) && GameUitil.IsBomb(other.special)
            || piece.special == TSpecialBlock.Rainbow && other.Config.hasColor
            || other.special == TSpecialBlock.Rainbow && piece.Config.hasColor;

    public void Look(GameArea area)
    {
        _area = area;
        // The loop below only ever sets entries, so goals met since the last look must be cleared
        // here.
        Array.Clear(_wanted);
        for (int i = 0; i < StageData.GoalSlots; i++)
        {
            // Slots may name the same colour, and one that is still short is enough to keep it
            // wanted.
            _wanted[(int)area.Stage.CollectColors[i]] |= area.PlayingStageData.CollectCount[i] < area.Stage.CollectCount[i];
        }

        // Must be known before the loop, as OfPiece values keys by it.
        _hasBoxes = area.PlayingStageData.Count(GridFlag.TreasureBox) > 0;
        foreach (Position cell in area.Range)
        {
            (int piece, int pieceBeside) = OfPiece(cell);
            int layer = OfLayer(cell);
            bool isSealed = area.IsSealed(cell);
            bool isCaged = area.PlayingStageData.CheckFlag(cell, GridFlag.Cage);
            // Any unsealed cell is worth at least 1. A wanted piece on wanted jelly with no other
            // layer makes 1 + 0 + 12 + 12 = 25.
            _hit[cell] = isSealed ? 0 : 1 + layer + piece + OfJelly(cell);
            // A caged cell gains from a direct hit, but nothing from a match beside it.
            _beside[cell] = isSealed || isCaged ? 0 : layer + pieceBeside;
        }
    }

    /// <summary>The match that a piece makes where it is moved to, if it does.</summary>
    public int OfMatch(LogicBlock piece, Position to)
    {
        if (!piece.Config.hasColor)
        {
            return 0;
        }

        (int column, int columnValue) = Run(piece, to, TDirection.EDir_Up, TDirection.EDir_Down);
        (int row, int rowValue) = Run(piece, to, TDirection.EDir_Left, TDirection.EDir_Right);
        // A line shorter than three adds nothing: with a column of 4 and a row of 2 only the
        // column counts.
        int value = (column >= 3 ? columnValue : 0) + (row >= 3 ? rowValue : 0);
        // The two other cells of a line of three are unsealed and worth at least 1 each, so zero
        // can only mean that there is no match.
        if (value == 0)
        {
            return 0;
        }

        // The longer line decides, but a crossing goes before a line of four: column 4 with row 3
        // earns 25, not 18. A plain three earns nothing extra.
        int earned = Math.Max(column, row) switch
        {
            >= 5 => 45,
            _ when column >= 3 && row >= 3 => 25,
            4 => 18,
            _ => 0,
        };

        // Low matches move more of the board.
        return value + _hit[to] + OfNeighbours(to) + OfPower(piece.special, to) + earned + to.y;
    }

    /// <summary>
    /// The cases run in order of precedence, so a rainbow with a flying bomb counts as a rainbow.
    /// Everything is centred on the second piece's cell.
    /// </summary>
    public int OfPair(LogicBlock piece, LogicBlock other)
    {
        Position at = other.Cell;
        TSpecialBlock a = piece.special;
        TSpecialBlock b = other.special;
        if (a == TSpecialBlock.Rainbow || b == TSpecialBlock.Rainbow)
        {
            LogicBlock partner = a == TSpecialBlock.Rainbow ? other : piece;
            // A bomb as partner adds 15 for each piece of its colour: ten pieces on cells worth 1
            // make 160 instead of 10.
            int each = GameUitil.IsBomb(partner.special) ? 15 : 0;
            return partner.special == TSpecialBlock.Rainbow ? OfBox(at, GameArea.BlockCountX) : OfColor(partner.color, each);
        }

        if (a == TSpecialBlock.FlyBomb || b == TSpecialBlock.FlyBomb)
        {
            // A flat 56, wherever the pair stands, since the board isn't read for it.
            return 3 * Wanted + 20;
        }

        if (a == TSpecialBlock.XBomb || b == TSpecialBlock.XBomb)
        {
            // Diagonals, column and row together: all eight directions from the cell.
            return OfPower(TSpecialBlock.XBomb, at) + OfPower(TSpecialBlock.EatLineDir0, at) + OfPower(TSpecialBlock.EatLineDir1, at);
        }

        // With a bomb, the 5 by 5 box and both lines are summed, so cells that lie in both count
        // twice.
        return a == TSpecialBlock.Bomb || b == TSpecialBlock.Bomb
            ? OfBox(at, 2) + OfPower(TSpecialBlock.EatLineDir0, at) + OfPower(TSpecialBlock.EatLineDir1, at)
            : OfPower(TSpecialBlock.EatLineDir0, at) + OfPower(TSpecialBlock.EatLineDir1, at);
    }

    private (int Hit, int Beside) OfPiece(Position cell)
    {
        if (_area.GetBlock(cell) is not { } piece)
        {
            return (0, 0);
        }

        // A goal can name the piece's colour or its special kind. If both are open it still counts
        // once.
        int wanted = IsWanted(piece.color) || IsWanted(GameUitil.GetBlockColor(piece.special)) ? Wanted : 0;
        // The countdown matters more than the goal: at 3 or less a time bomb is worth 50, or 62 if
        // wanted. Nuts get nothing here because hitting isn't what moves them; OfNutAbove values
        // them.
        return piece.special switch
        {
            TSpecialBlock.TimeBomb => (wanted + (piece.TimeBombCountDown <= 3 ? Urgent : Nuisance), 0),
            TSpecialBlock.Key => (wanted + (_hasBoxes ? 2 * Wanted : 0), 0),
            TSpecialBlock.Nut => (0, 0),
            TSpecialBlock.Normal => (wanted, 0),
            _ when piece.Config.needIndirectionEat => (wanted + Nuisance, wanted + Nuisance),
            _ => (wanted, 0),
        };
    }

    private int OfLayer(Position cell)
    {
        // The first flag that fits decides, so the order matters. Layers without NotDropAble are
        // worth nothing here, and a fixed layer that isn't listed counts as a nuisance. Chocolate
        // makes 8, or 16 if wanted.
        GridFlag flags = _area.PlayingStageData.GridData[cell];
        return (flags & GridFlag.NotDropAble) == 0 ? 0
            : (flags & GridFlag.AnyStone) != 0 ? Value(TBlockColor.Stone)
            : (flags & GridFlag.Chocolate) != 0 ? Value(TBlockColor.SelfGrowBlock) + Nuisance
            : (flags & GridFlag.BigBlock) != 0 ? Value(TBlockColor.BigGrid1 + (_area.GetGridData(cell).bigGridData?.ID ?? 0))
            : (flags & GridFlag.Flower) != 0 ? Value(TBlockColor.Flower)
            : Nuisance;
    }

    private int OfJelly(Position cell)
    {
        // Syrup and bees make jelly worth hitting as well, but several open goals don't add up.
        bool goal = IsWanted(TBlockColor.Jelly) || IsWanted(TBlockColor.Syrup) || IsWanted(TBlockColor.Bee);
        return goal && _area.PlayingStageData.CheckFlag(cell, GridFlag.AnyJelly) ? Wanted : 0;
    }

    private int Value(TBlockColor goal) => IsWanted(goal) ? Wanted : Nuisance;

    /// <summary>
    /// None marks no goal, so it is never wanted, whatever its entry says.
    /// </summary>
    private bool IsWanted(TBlockColor goal) => goal != TBlockColor.None && _wanted[(int)goal];

    /// <summary>The line of the piece's colour through a cell: its length, and what its other cells are worth.</summary>
    private (int Length, int Value) Run(LogicBlock piece, Position cell, TDirection first, TDirection second)
    {
        // The moved piece counts for the length, but its own cell is left out of the value:
        // OfMatch adds that once, even if two lines cross there.
        int length = 1;
        int value = 0;
        Follow(first);
        Follow(second);
        return (length, value);

        void Follow(TDirection direction)
        {
            Position next = cell.GoTo(direction);
            // Nothing has been swapped yet, so the piece still stands in its old cell. Moved from
            // x = 2 to x = 3, it would meet itself on the left and lengthen the line but for the
            // test against piece.
            while (GameArea.CheckPosAvailable(next) && _area.GetBlock(next) is { } same && same != piece
                && same.color == piece.color && same.Config.hasColor && !_area.IsSealed(next))
            {
                length++;
                value += _hit[next] + OfNeighbours(next) + OfPower(same.special, next) + OfNutAbove(next);
                next = next.GoTo(direction);
            }
        }
    }

    private int OfNeighbours(Position cell)
    {
        int value = 0;
        foreach (TDirection direction in GameUitil.Around)
        {
            Position neighbour = cell.GoTo(direction);
            // Neighbours off the board must be sorted out before the grid is read.
            value += GameArea.CheckPosAvailable(neighbour) ? _beside[neighbour] : 0;
        }

        return value;
    }

    /// <summary>A nut comes down when the column below it does.</summary>
    private int OfNutAbove(Position cell)
    {
        if (!_area.Stage.IsNutStage())
        {
            return 0;
        }

        // Y grows downwards, so this climbs from the cell to the top. The first nut settles it, at
        // any distance, and further ones add nothing.
        for (int y = cell.y - 1; y >= _area.Range.YStart; y--)
        {
            if (_area.GetBlock(cell.x, y) is { special: TSpecialBlock.Nut })
            {
                return Wanted;
            }
        }

        return 0;
    }

    /// <summary>What a special reaches from a cell when it goes off.</summary>
    private int OfPower(TSpecialBlock special, Position cell) => special switch
    {
        TSpecialBlock.EatLineDir0 => Ray(cell, TDirection.EDir_Up) + Ray(cell, TDirection.EDir_Down),
        TSpecialBlock.EatLineDir1 => Ray(cell, TDirection.EDir_Left) + Ray(cell, TDirection.EDir_Right),
        TSpecialBlock.XBomb => Ray(cell, TDirection.EDir_UpRight) + Ray(cell, TDirection.EDir_DownRight)
            + Ray(cell, TDirection.EDir_LeftDown) + Ray(cell, TDirection.EDir_LeftUp),
        TSpecialBlock.Bomb => OfBox(cell, 1),
        TSpecialBlock.FlyBomb => Wanted,
        _ => 0,
    };

    private int Ray(Position cell, TDirection direction)
    {
        int value = 0;
        // The starting cell is left out, and neither holes nor obstacles stop the ray: it runs to
        // the edge of the range.
        for (Position next = cell.GoTo(direction); _area.Range.Contains(next); next = next.GoTo(direction))
        {
            value += _hit[next];
        }

        return value;
    }

    private int OfBox(Position centre, int radius)
    {
        int value = 0;
        foreach (Position cell in _area.Range)
        {
            // The centre counts too: radius 1 takes nine cells, fewer at an edge, since only cells
            // of the range are visited.
            value += Math.Abs(cell.x - centre.x) <= radius && Math.Abs(cell.y - centre.y) <= radius ? _hit[cell] : 0;
        }

        return value;
    }

    private int OfColor(TBlockColor color, int each)
    {
        int value = 0;
        foreach (Position cell in _area.Range)
        {
            // An empty cell gives null, which equals no colour, and so adds nothing.
            value += _area.GetBlock(cell)?.color == color ? _hit[cell] + each : 0;
        }

        return value;
    }
}
