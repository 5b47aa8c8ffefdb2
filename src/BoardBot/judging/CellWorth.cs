using Game.Board;

namespace BoardBot;

/// <summary>What it is worth to hit each cell of a resting board, and to make a match beside it.</summary>
internal sealed class CellWorth(Wishes wishes)
{
    private const int Nuisance = 4;

    /// <summary>Of what is no goal, but helps: a fish, a flame.</summary>
    private const int Help = 10;
    private const int Key = 26;

    /// <summary>For each empty cell that an obstacle keeps pieces from.</summary>
    private const int Dammed = 2;

    /// <summary>Portals can lead in a circle.</summary>
    private const int LongestFall = 30;

    /// <summary>So many cells far a goal draws the eye, with two thirds of its worth left after each.</summary>
    private const int Reach = 4;
    private const int MostPull = 30;

    private readonly CellGrid<int> _hit = new();
    private readonly CellGrid<int> _beside = new();

    /// <summary>What the goals that are tied to their place gain from a hit on the cell.</summary>
    private readonly CellGrid<int> _aim = new();

    /// <summary>How near such a goal is.</summary>
    private readonly CellGrid<int> _pull = new();
    private GameArea _area = null!;
    private bool _hasBoxes;

    public Ways Ways { get; private set; } = null!;

    public int Hit(Position cell) => _hit[cell];

    /// <summary>A flower only minds the colours of its petals.</summary>
    public int Beside(Position cell, TBlockColor color) =>
        _beside[cell] > 0 && _area.PlayingStageData.CheckFlag(cell, GridFlag.Flower) && !_area.GetGridData(cell).flowerColor.Contains(color) ? 0 : _beside[cell];

    /// <summary>The part of a cell's worth that moves with its piece.</summary>
    public int OfPiece(LogicBlock piece) => OfTarget(piece) + wishes[piece.color];

    public int OfNut(LogicBlock nut) => wishes[nut.nutIndex == 2 ? TBlockColor.Nut2 : TBlockColor.Nut1];

    public void Look(GameArea area)
    {
        Ways = area == _area ? Ways : new Ways(area);
        _area = area;
        _hasBoxes = area.Stage.TreasureBoxes.Count > 0 && area.PlayingStageData.Count(GridFlag.TreasureBox) > 0;
        FindAims();
        SpreadPull();
        foreach (Position cell in area.Range)
        {
            (_hit[cell], _beside[cell]) = area.IsUsed(cell) && !area.IsSealed(cell) ? Weigh(cell) : (0, 0);
        }
    }

    private static int OfFuse(int stepsLeft) => stepsLeft switch
    {
        <= 2 => 300,
        <= 4 => 90,
        <= 7 => 40,
        _ => 16,
    };

    private void FindAims()
    {
        _aim.Clear();
        _pull.Clear();
        foreach (Position cell in _area.Range)
        {
            GridFlag flags = _area.PlayingStageData.GridData[cell];
            LogicBlock? piece = _area.GetBlock(cell);
            _aim[cell] += ((flags & GridFlag.AnyJelly) != 0 ? wishes.Jelly : 0) + OfLayer(cell, flags) + (piece is null ? 0 : OfTarget(piece));
            if (piece is { special: TSpecialBlock.Nut })
            {
                AimBelow(piece);
            }
        }
    }

    private int OfLayer(Position cell, GridFlag flags) =>
        CellLayers.Of(flags & CellLayers.Fillers) switch
        {
            { Flag: GridFlag.Chocolate } => wishes[TBlockColor.SelfGrowBlock] + Nuisance,
            { Flag: GridFlag.BigBlock } => wishes[TBlockColor.BigGrid1 + (_area.GetGridData(cell).bigGridData?.ID ?? 0)],
            { Flag: GridFlag.Flower } => wishes[TBlockColor.Flower] * 3 / 2,
            { Flag: GridFlag.JetBottle } => wishes[_area.GetGridData(cell).gridColor],
            { GoalCount: > 0 } layer => wishes[layer.Goal],
            _ => (flags & GridFlag.FishBirth) != 0 && _area.GetGridData(cell).hp > 0 ? Help + wishes[TBlockColor.FlyBomb] : 0,
        };

    /// <summary>Of a piece that one goes after, whatever its colour.</summary>
    private int OfTarget(LogicBlock piece) => piece.special switch
    {
        TSpecialBlock.Normal or TSpecialBlock.Nut => 0,
        TSpecialBlock.TimeBomb => OfFuse(piece.TimeBombCountDown),
        TSpecialBlock.Key => _hasBoxes ? Key : 0,
        TSpecialBlock.RandomBox or TSpecialBlock.RandomItemBox => Nuisance,
        TSpecialBlock.Flame => Help + wishes[TBlockColor.Flame],
        TSpecialBlock.Bee or TSpecialBlock.Syrup => wishes.LacksJelly ? wishes.Jelly : 0,
        TSpecialBlock.FissionVirus => wishes[TBlockColor.Virus],

        // A dazed one recovers unless it is hit again soon.
        TSpecialBlock.SuperVirus when piece.specialHitCount == 1 => 3 * wishes[piece.special] + Nuisance,
        _ => wishes[piece.special],
    };

    /// <summary>A nut comes down when what is below it goes. Beside the exits that helps less, and one stirs around it for a swap.</summary>
    private void AimBelow(LogicBlock nut)
    {
        int cells = 0;
        Position end = nut.Cell;
        for (; Ways.ToExit(Ways.Below(end)) < Ways.ToExit(end); end = Ways.Below(end))
        {
            cells++;
        }

        int worth = Ways.ToExit(end) == 0 ? OfNut(nut) : OfNut(nut) / 2;
        for (Position cell = nut.Cell; cells-- > 0;)
        {
            cell = Ways.Below(cell);
            _aim[cell] += worth;
        }

        _pull[end] = OfNut(nut);
    }

    private void SpreadPull()
    {
        foreach (Position cell in _area.Range)
        {
            _pull[cell] = Math.Min(MostPull, Math.Max(_pull[cell], _aim[cell]));
        }

        for (int pass = 0; pass < Reach; pass++)
        {
            foreach (Position cell in _area.Range)
            {
                int near = Math.Max(Math.Max(PullAt(cell.x - 1, cell.y), PullAt(cell.x + 1, cell.y)), Math.Max(PullAt(cell.x, cell.y - 1), PullAt(cell.x, cell.y + 1)));
                _pull[cell] = _area.IsUsed(cell) ? Math.Max(_pull[cell], near * 2 / 3) : 0;
            }
        }
    }

    private int PullAt(int x, int y) => (uint)x < GameArea.BlockCountX && (uint)y < GameArea.BlockCountY ? _pull[x, y] : 0;

    private (int Hit, int Beside) Weigh(Position cell)
    {
        GridFlag flags = _area.PlayingStageData.GridData[cell];
        if ((flags & (GridFlag.ChocolateMachine | GridFlag.JetBottle)) != 0)
        {
            return (flags & GridFlag.JetBottle) != 0 ? (_aim[cell], _aim[cell]) : (0, 0);
        }

        if ((flags & GridFlag.Chocolate) != 0 && wishes.SparesChocolate)
        {
            return (-_aim[cell], -_aim[cell]);
        }

        if ((flags & CellLayers.NotDropAble) != 0)
        {
            // What stands between the player and a goal is dug away first.
            int layer = Nuisance + Math.Max(_aim[cell], _pull[cell]) + Dammed * EmptyBelow(cell);
            return (layer, (flags & GridFlag.Cage) != 0 ? 0 : layer);
        }

        return _area.GetBlock(cell) switch
        {
            null or { special: TSpecialBlock.Nut } => (0, 0),
            { Config.needIndirectionEat: true } piece => (Nuisance + _aim[cell], piece.Config.onlyHitByBomb ? 0 : Nuisance + _aim[cell]),
            var piece => (1 + _aim[cell] + wishes[piece.color] + (_aim[cell] == 0 ? _pull[cell] / 4 : 0), 0),
        };
    }

    private int EmptyBelow(Position cell)
    {
        int empty = 0;
        for (cell = Ways.Below(cell); empty < LongestFall && IsEmpty(cell); cell = Ways.Below(cell))
        {
            empty++;
        }

        return empty;
    }

    private bool IsEmpty(Position cell) => cell.IsAvailable() && _area.GetBlock(cell) is null && _area.PlayingStageData.CheckDropAble(cell.x, cell.y);
}
