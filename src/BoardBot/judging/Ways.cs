using Game.Board;

namespace BoardBot;

/// <summary>What a player sees of a stage at a glance: where pieces fall to, and how far each cell is from an exit.</summary>
internal sealed class Ways
{
    /// <summary>A nut falls a cell for 1. It takes a swap of its own to go sideways, and luck to go up.</summary>
    private const int Slide = 2, Sideways = 4, Upwards = 12, NoWay = 1000;

    private readonly CellGrid<Position> _below = new();
    private readonly CellGrid<int> _toExit = new();

    public Ways(GameArea area)
    {
        Area = area;
        foreach (Position cell in area.Range)
        {
            _below[cell] = area.Stage.PortalFromMap.TryGetValue(cell.ToInt(), out Portal? portal) ? portal.to : Beside(cell, TDirection.EDir_Down);
            _toExit[cell] = area.Stage.CheckFlag(cell, GridFlag.FruitExit) ? 0 : NoWay;
        }

        for (bool isShorter = area.Stage.IsNutStage(); isShorter;)
        {
            isShorter = false;
            foreach (Position cell in area.Range)
            {
                int way = area.IsUsed(cell) ? ShortestFrom(cell) : NoWay;
                isShorter |= way < _toExit[cell];
                _toExit[cell] = Math.Min(way, _toExit[cell]);
            }
        }
    }

    public GameArea Area { get; }

    /// <summary>Where the piece of a cell falls to, through a portal too; no cell at the bottom.</summary>
    public Position Below(Position cell) => _below[cell];

    public int ToExit(Position cell) => cell.IsAvailable() ? _toExit[cell] : NoWay;

    private int ShortestFrom(Position cell)
    {
        int way = Math.Min(1 + ToExit(Below(cell)), Upwards + ToExit(Beside(cell, TDirection.EDir_Up)));
        way = Math.Min(way, Sideways + Math.Min(ToExit(Beside(cell, TDirection.EDir_Left)), ToExit(Beside(cell, TDirection.EDir_Right))));
        if (!Below(cell).IsAvailable())
        {
            way = Math.Min(way, Sideways + Slide + Math.Min(ToExit(Beside(cell, TDirection.EDir_LeftDown)), ToExit(Beside(cell, TDirection.EDir_DownRight))));
        }

        return Area.Stage.TransporterFromMap.TryGetValue(cell.ToInt(), out Portal? belt) ? Math.Min(way, 1 + ToExit(belt.to)) : way;
    }

    /// <summary>No cell where a piece can never get to from this one.</summary>
    private Position Beside(Position cell, TDirection side) =>
        cell.GoTo(side) is var next && Area.Range.Contains(next) && Area.IsUsed(next) && !Area.Stage.HasRopes(cell, side)
            && !Area.Stage.CheckFlag(next, GridFlag.ChocolateMachine | GridFlag.JetBottle) ? next : Position.UnAvailablePos;
}
