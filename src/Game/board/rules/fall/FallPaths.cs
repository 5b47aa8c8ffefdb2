namespace Game.Board;

/// <summary>Where a piece may fall to: free cells, and the ropes between them.</summary>
internal sealed class FallPaths(GameArea area) : BoardRule(area)
{
    /// <summary>Whether the cell can take a piece that comes down in its own column.</summary>
    public bool CheckPosCanDropDown(int x, int y) =>
        CanTake(x, y) && !Playing.HasRopes(new Position(x, y), TDirection.EDir_Up);

    /// <summary>Whether the exit of a portal can take a piece.</summary>
    public bool CheckPortalCanDropDown(int x, int y) =>
        CanTake(x, y) && !Playing.HasRopes(new Position(x, y), TDirection.EDir_Down);

    /// <summary>Whether a piece may slide into the cell from one of its upper corners.</summary>
    /// <param name="side">Where it comes from: EDir_LeftUp or EDir_UpRight.</param>
    public bool CheckPosCanDropIndirect(Position cell, TDirection side) =>
        CanTake(cell.x, cell.y) && cell.y < Area.Drop.SlopeDropLock[cell.x] && !RopeStopIndirect(cell.GoTo(side), cell, side);

    private bool CanTake(int x, int y)
    {
        if ((uint)x >= GameArea.BlockCountX || (uint)y >= GameArea.BlockCountY || Area.GetBlock(x, y) is not null)
        {
            return false;
        }

        GridFlag flags = Playing.GridData[x, y];
        return flags != GridFlag.None && (flags & CellLayers.NotDropAble) == 0;
    }

    /// <summary>Ropes close a corner when they leave no way around it, over or under.</summary>
    private bool RopeStopIndirect(Position from, Position to, TDirection side)
    {
        if (Playing.Ropes.Count == 0)
        {
            return false;
        }

        (TDirection toTarget, TDirection toSource) = side == TDirection.EDir_LeftUp
            ? (TDirection.EDir_Right, TDirection.EDir_Left)
            : (TDirection.EDir_Left, TDirection.EDir_Right);
        bool underSource = Playing.HasRopes(from, TDirection.EDir_Down);
        bool besideSource = Playing.HasRopes(from, toTarget);
        bool overTarget = Playing.HasRopes(to, TDirection.EDir_Up);
        bool besideTarget = Playing.HasRopes(to, toSource);
        return (underSource || besideTarget) && (besideSource || overTarget);
    }
}
