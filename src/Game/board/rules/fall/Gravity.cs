namespace Game.Board;

/// <summary>Pieces fall, pass portals, slide into gaps and are refilled; when nothing moves any more the turn ends.</summary>
internal sealed class Gravity(GameArea area) : BoardRule(area)
{
    /// <summary>New pieces wait out of sight until it is their turn to fall.</summary>
    private const int OutOfSight = -1000;

    private readonly FallPaths _paths = new(area);
    private readonly FallMotion _motion = new(area);
    private readonly FallLocks _locks = new(area);

    /// <summary>Starts everything that can fall now; true when anything did.</summary>
    public bool DropDown()
    {
        if (Area.Flow is TGameFlow.EGameState_End or TGameFlow.EGameState_EffectTime || Area.Turn.StopDropping)
        {
            return false;
        }

        bool moved = DropEverything();
        _locks.UpdateSlopeLock();
        if (moved)
        {
            Area.Drop.DropFromLeft = !Area.Drop.DropFromLeft;
            Area.Turn.NeedCheckStageFinished = true;
        }

        UpdateSwapLock();
        return moved;
    }

    /// <summary>Each tick: moves the falling pieces on.</summary>
    public void ProcessDropDownMove() => _motion.ProcessDropDownMove();

    /// <summary>Each tick: when something changed, settles what landed, starts what falls, and at rest hands over to the end of the turn.</summary>
    public void ProcessDropDown()
    {
        if (!Area.Drop.NeedProcessDropDownEnd)
        {
            return;
        }

        Area.Drop.NeedProcessDropDownEnd = false;
        DropDown();
        ProcessMoveEnd();
        if (!Area.IsMoving && Area.IdleStateCheckList.Count > 0 && Area.IdleMatches.IdleStateCheckEat())
        {
            Area.Score.ProcessTempBlocks();
            Area.Drop.NeedProcessDropDownEnd = true;
        }

        // Whatever holds the turn up here asks for another look when it is over.
        if (_locks.UpdateSlopeLock() || Area.IsMoving || Area.Drop.SlopeLocked || Area.Drop.AutoMoveStartTime >= 0
            || Area.Swap.IsRunning || !Area.Due.IsEmpty)
        {
            return;
        }

        Area.Drop.NeedProcessDropDownEnd = false;
        ForgetPortals();
        Area.EndOfTurn.OnDropEnd();
    }

    /// <summary>Finds anew below which row of each column the player may swap.</summary>
    public void UpdateSwapLock() => _locks.UpdateSwapLock();

    /// <summary>Straight falls first, until none is left; then one portal or else one slide, and all over again.</summary>
    private bool DropEverything()
    {
        bool moved = false;
        while (true)
        {
            _locks.UpdateSlopeLock();
            while (DropAllStraight())
            {
                moved = true;
            }

            if (!DropOnePortal() && !DropOneIndirect())
            {
                return moved;
            }

            moved = true;
        }
    }

    private bool DropAllStraight()
    {
        bool moved = false;
        for (int x = Area.Range.XStart; x <= Area.Range.XEnd; x++)
        {
            moved |= DropDownStraight(x);
        }

        return moved;
    }

    private bool DropOnePortal()
    {
        if (Playing.PortalToMap.Count == 0)
        {
            return false;
        }

        for (int x = Area.Range.XStart; x <= Area.Range.XEnd; x++)
        {
            if (DropDownPortal(x))
            {
                return true;
            }
        }

        return false;
    }

    private bool DropOneIndirect()
    {
        for (int x = Area.Range.XStart; x <= Area.Range.XEnd; x++)
        {
            if (DropDownIndirect(x))
            {
                return true;
            }
        }

        return false;
    }

    private bool DropDownStraight(int x)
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
    private bool KeepDroping(int x, int y)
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

    /// <summary>Where portals lead in a circle, pieces would never rest: none passes more of them in one go than the stage has.</summary>
    private void ForgetPortals()
    {
        if (Playing.PortalToMap.Count == 0)
        {
            return;
        }

        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { } block)
            {
                block.PortalsPassed = 0;
            }
        }
    }

    private bool DropDownPortal(int x)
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

    private bool DropDownIndirect(int x)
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
            _motion.Place(block);
        }
    }

    /// <summary>Settles the pieces that have arrived, the lowest first, and has each looked at for a match.</summary>
    private void ProcessMoveEnd()
    {
        bool matched = false;
        for (int x = Area.Range.XStart; x <= Area.Range.XEnd; x++)
        {
            for (int y = Area.Range.YEnd; y >= Area.Range.YStart; y--)
            {
                if (Area.GetBlock(x, y) is { CurState: BlockState.MovingEnd } block && !FallsOn(x, y))
                {
                    matched |= Settle(block);
                }
            }
        }

        if (matched)
        {
            Area.Score.ProcessTempBlocks();
        }
    }

    private bool FallsOn(int x, int y)
    {
        if (KeepDroping(x, y))
        {
            return true;
        }

        if (!_paths.CheckPosCanDropIndirect(new Position(x - 1, y + 1), TDirection.EDir_UpRight)
            && !_paths.CheckPosCanDropIndirect(new Position(x + 1, y + 1), TDirection.EDir_LeftUp))
        {
            return false;
        }

        // The next pass lets it slide.
        Area.Drop.NeedProcessDropDownEnd = true;
        return true;
    }

    private bool Settle(LogicBlock block)
    {
        block.CurState = BlockState.Normal;
        Listener.PieceLanded(block);
        return block.special == TSpecialBlock.Nut ? Area.PieceObstacles.EatNut(block.Cell) : Area.Matches.EatLine(block.Cell);
    }
}
