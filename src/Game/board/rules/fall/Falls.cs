namespace Game.Board;

/// <summary>The ways into a free cell: straight down, out of a birth point, through a portal, or past a corner.</summary>
internal sealed class Falls(GameArea area) : BoardRule(area)
{
    /// <summary>New pieces wait out of sight until it is their turn to fall.</summary>
    private const int OutOfSight = -1000;

    private readonly FallPaths _paths = new(area);
    private readonly FallMotion _motion = new(area);

    /// <summary>Lets every piece of a column fall straight down, and fills it from its birth points; true when anything moved.</summary>
    public bool DropDownStraight(int x)
    {
        bool moved = false;
        for (int y = Area.Range.YEnd; y >= Area.Range.YStart; y--)
        {
            moved |= KeepDroping(x, y);
        }

        for (int y = Area.Range.YEnd; y >= Area.Range.YStart; y--)
        {
            if (Playing.HasBirth(x, y) && Area.GetBlock(x, y) is null && Area.IsUsed(new Position(x, y)) && Playing.CheckDropAble(x, y))
            {
                Refill(x, y);
                moved = true;
            }
        }

        return moved;
    }

    /// <summary>Lets one piece fall on straight down, as far as it can.</summary>
    public bool KeepDroping(int x, int y)
    {
        if (Area.GetBlock(x, y) is not { } block || !block.IsDropDownAble() || !_paths.CheckPosCanDropDown(x, y + 1))
        {
            return false;
        }

        var from = new Position(x, y);
        var to = new Position(x, LowestFree(x, y + 1));
        Area.MoveBlock(from, to);

        bool goesOn = block.IsDroping() && block.droppingFrom.x == x && !Playing.CheckFlag(to, GridFlag.PortalEnd);
        StartFall(block, goesOn ? block.droppingFrom : from, goesOn ? block.DropingStartTime : Area.CurTime);
        return true;
    }

    /// <summary>Lets one piece through a portal into the column.</summary>
    public bool DropDownPortal(int x)
    {
        for (int y = 0; y < GameArea.BlockCountY; y++)
        {
            if (!Playing.CheckFlag(x, y, GridFlag.PortalEnd) || !_paths.CheckPortalCanDropDown(x, y)
                || !Playing.PortalToMap.TryGetValue(Position.ToInt(x, y), out Portal? portal)
                || Area.GetBlock(portal.from) is not { } block || !block.IsDropDownAble() || block.PortalsPassed >= Playing.PortalToMap.Count)
            {
                continue;
            }

            Area.MoveBlock(portal.from, new Position(x, y));
            block.PortalsPassed++;
            StartFall(block, new Position(x, y - 1), Area.CurTime);
            Listener.PiecePassedPortal(block, portal.from);
            return true;
        }

        return false;
    }

    /// <summary>Lets one piece slide into the column, past a corner.</summary>
    public bool DropDownIndirect(int x)
    {
        (TDirection first, TDirection second) = Area.Drop.DropFromLeft
            ? (TDirection.EDir_LeftUp, TDirection.EDir_UpRight)
            : (TDirection.EDir_UpRight, TDirection.EDir_LeftUp);
        for (int y = 0; y < GameArea.BlockCountY; y++)
        {
            var cell = new Position(x, y);
            if (SlideFrom(cell, first) || SlideFrom(cell, second))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>The lowest cell of the free way down that begins at a free cell.</summary>
    private int LowestFree(int x, int y)
    {
        while (_paths.CheckPosCanDropDown(x, y + 1))
        {
            y++;
        }

        return y;
    }

    /// <summary>Fills the free way down below a birth point; the lowest piece starts first.</summary>
    private void Refill(int x, int birthY)
    {
        int lowest = LowestFree(x, birthY);
        for (int y = birthY; y <= lowest; y++)
        {
            var cell = new Position(x, y);
            Area.Spawning.CreateBlock(cell, birthY, avoidLine: false);
            LogicBlock block = Area.GetBlock(cell)!;
            StartFall(block, new Position(x, birthY - 1), Area.CurTime + EffectTimes.RefillStagger * (lowest - y));
        }
    }

    private bool SlideFrom(Position cell, TDirection side)
    {
        Position from = cell.GoTo(side);
        if (!GameArea.CheckPosAvailable(from) || Area.GetBlock(from) is not { } block || !block.IsDropDownAble()
            || !_paths.CheckPosCanDropIndirect(cell, side))
        {
            return false;
        }

        Area.MoveBlock(from, cell);
        StartFall(block, from, Area.CurTime);
        return true;
    }

    /// <summary>Lets a piece fall to the cell that it has been given. With the start of its last fall it keeps its speed.</summary>
    private void StartFall(LogicBlock block, Position droppingFrom, int startTime)
    {
        block.droppingFrom = droppingFrom;
        block.DropingStartTime = startTime;
        block.CurState = BlockState.Moving;
        if (startTime > Area.CurTime)
        {
            block.y_move = OutOfSight;
        }
        else
        {
            _motion.ProcessBlockOffsetMove(block);
        }
    }
}
