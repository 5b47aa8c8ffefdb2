namespace Game.Board;

/// <summary>Pieces fall, pass portals, slide into gaps and are refilled; when nothing moves any more the turn ends.</summary>
internal sealed class Gravity(GameArea area) : BoardRule(area)
{
    private readonly FallPaths _paths = new(area);
    private readonly FallMotion _motion = new(area);
    private readonly FallLocks _locks = new(area);
    private readonly Falls _falls = new(area);

    /// <summary>Starts everything that can fall now; true when anything did.</summary>
    public bool DropDown()
    {
        if (Area.Flow is TGameFlow.EGameState_End or TGameFlow.EGameState_EffectTime || Area.Turn.StopDropping || Area.HoldsDrops)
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
        if (!Area.Settling.TryBegin())
        {
            return;
        }

        DropDown();
        ProcessMoveEnd();
        EatIdleMatches();
        if (!_locks.UpdateSlopeLock() && Area.Settling.TryFinish())
        {
            ForgetPortals();
            Area.EndOfTurn.OnDropEnd();
        }
    }

    /// <summary>Finds anew below which row of each column the player may swap.</summary>
    public void UpdateSwapLock() => _locks.UpdateSwapLock();

    /// <summary>Straight falls first, until none is left; then one portal or else one slide, and all over again.</summary>
    private bool DropEverything()
    {
        bool moved = false;
        bool goesOn;
        do
        {
            _locks.UpdateSlopeLock();
            while (DropAllStraight())
            {
                moved = true;
            }

            goesOn = DropOnePortal() || DropOneIndirect();
            moved |= goesOn;
        }
        while (goesOn);

        return moved;
    }

    private bool DropAllStraight()
    {
        bool moved = false;
        for (int x = Area.Range.XStart; x <= Area.Range.XEnd; x++)
        {
            moved |= _falls.DropDownStraight(x);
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
            if (_falls.DropDownPortal(x))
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
            if (_falls.DropDownIndirect(x))
            {
                return true;
            }
        }

        return false;
    }

    private void EatIdleMatches()
    {
        if (!Area.Settling.IsMoving && Area.IdleStateCheckList.Count > 0 && Area.IdleMatches.IdleStateCheckEat())
        {
            Area.Score.ProcessTempBlocks();
            Area.Settling.Request();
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
        if (_falls.KeepDroping(x, y))
        {
            return true;
        }

        if (!_paths.CheckPosCanDropIndirect(new Position(x - 1, y + 1), TDirection.EDir_UpRight)
            && !_paths.CheckPosCanDropIndirect(new Position(x + 1, y + 1), TDirection.EDir_LeftUp))
        {
            return false;
        }

        // The next pass lets it slide.
        Area.Settling.Request();
        return true;
    }

    private bool Settle(LogicBlock block)
    {
        block.CurState = BlockState.Normal;
        Listener.PieceLanded(block);
        return block.special == TSpecialBlock.Nut ? Area.PieceObstacles.EatNut(block.Cell) : Area.Matches.EatLine(block.Cell);
    }
}
