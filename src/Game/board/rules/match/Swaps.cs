namespace Game.Board;

/// <summary>The player's swap: whether it may start, its time, and what comes of it.</summary>
internal sealed class Swaps(GameArea area) : BoardRule(area)
{
    /// <summary>Whether the player may act on the board at all.</summary>
    public bool IsMoveAble() =>
        Area.Flow is TGameFlow.EGameState_Playing or TGameFlow.EGameState_FTUE
        && !Area.Swap.IsRunning
        && !CheckLimit()
        && (Settings.EnableMoveWhenDroping || !Area.Settling.IsMoving)
        && !Area.Turn.TimeBombIsBombed
        && !Area.Goals.IsStageFinish()
        && !Area.Settling.IsBoardAtWork;

    /// <summary>The stage counts steps, and none is left.</summary>
    public bool CheckLimit() => Area.Loaded.StepLimit > 0 && Playing.StepLimit <= 0;

    /// <summary>Whether the player may swap these two now.</summary>
    public bool CanSwap(Position from, Position to) =>
        Position.GetSqrtDistance(from, to) == 1
        && CanTake(from) && !IsLocked(from)
        && CanTake(to) && !IsLocked(to)
        && !Playing.HasRopes(from, GameUitil.GetDirFromPos(from, to))
        && IsMoveAble();

    /// <summary>Whether the cell holds a piece that can be swapped.</summary>
    public bool CanTake(Position cell) =>
        GameArea.CheckPosAvailable(cell) && Area.GetBlock(cell) is { } piece && piece.SelectAble() && !Area.IsClosedDoor(cell);

    /// <summary>Starts the swap; false when it may not start.</summary>
    public bool MoveSelected(Position from, Position to)
    {
        if (!CanSwap(from, to))
        {
            return false;
        }

        Start(new SwapState { From = from, To = to, Duration = Settings.MoveTime, Hinted = Area.HelpBlocks.Count });
        Listener.SwapStarted(from, to, Settings.MoveTime);
        return true;
    }

    /// <summary>Lets two pieces change places. What comes of it is seen when they have arrived.</summary>
    public void Start(SwapState swap)
    {
        Area.Hints.ClearHelpPoint();
        Area.ExchangeBlock(swap.From, swap.To);
        Area.Swap = swap with { StartTime = Area.CurTime, IsRunning = true };
        Place(swap.Duration);
    }

    /// <summary>Each tick: moves the two pieces on and judges the swap when they have arrived.</summary>
    public void ProcessMoveBlock()
    {
        if (!Area.Swap.IsRunning)
        {
            return;
        }

        int left = Area.Swap.StartTime + Area.Swap.Duration - Area.CurTime;
        if (left >= 0)
        {
            Place(left);
            return;
        }

        Place(0);
        Area.Swap.IsRunning = false;
        Area.Settling.Request();
        Arrive(Area.Swap.From, Area.Swap.To);
        Area.Gravity.UpdateSwapLock();
    }

    /// <summary>Something still moves in the column, here or further down.</summary>
    private bool IsLocked(Position cell) => Area.Drop.SwapLock[cell.x] >= cell.y;

    /// <summary>Draws the two pieces where they are with so much time left. Each stands in its new cell already.</summary>
    private void Place(int left)
    {
        SwapState swap = Area.Swap;
        int x = (swap.To.x - swap.From.x) * GameArea.CellSize * left / swap.Duration;
        int y = (swap.To.y - swap.From.y) * GameArea.CellSize * left / swap.Duration;
        if (Area.GetBlock(swap.From) is { } back)
        {
            back.x_move = x;
            back.y_move = y;
        }

        if (Area.GetBlock(swap.To) is { } forth)
        {
            forth.x_move = -x;
            forth.y_move = -y;
        }
    }

    private void Arrive(Position from, Position to)
    {
        if (Area.Swap.ByItem)
        {
            Area.Boosters.InGameItemExchangeUse(from, to);
        }
        else if (Area.Swap.ChangeBack || Area.GetBlock(from) is null || Area.GetBlock(to) is null)
        {
            // They are back, or one was eaten on its way. Meanwhile others may have landed beside them.
            Area.SetIdleStateEatPos(from);
            Area.SetIdleStateEatPos(to);
        }
        else
        {
            ProcessExchange(from, to);
        }
    }

    /// <summary>Resolves a swap whose pieces have changed places; a swap that makes nothing is undone.</summary>
    private void ProcessExchange(Position p0, Position p1)
    {
        // Chocolate that the swap itself hits takes this back.
        Area.Turn.NeedGrowChocolate = Playing.CalcChocolateMachineCount() > 0 || Playing.CalcChocoCount() > 0;
        if (Area.Combinations.Combine(p0, p1) || EatMatches(p0, p1))
        {
            OnExchanged(p0, p1);
        }
        else
        {
            ChangeBackSelected(p0, p1);
        }
    }

    private void ChangeBackSelected(Position p0, Position p1)
    {
        Area.Turn.NeedGrowChocolate = false;
        Start(new SwapState { From = p0, To = p1, Duration = Settings.MoveTime, ChangeBack = true });
        Listener.SwapRefused(p0, p1, Settings.MoveTime);
    }

    private bool EatMatches(Position p0, Position p1)
    {
        Area.Swap.IsExchangeMatch = true;
        bool matched = Area.Matches.EatLine(p0) | Area.Matches.EatLine(p1);
        Area.Swap.IsExchangeMatch = false;
        if (!matched)
        {
            return false;
        }

        Area.PieceObstacles.EatNut(p0);
        Area.PieceObstacles.EatNut(p1);
        if (Area.EatingBlockCount == 0)
        {
            Area.IdleMatches.IdleStateCheckEat();
        }

        return true;
    }

    private void OnExchanged(Position p0, Position p1)
    {
        Playing.StepLimit--;
        Area.EndOfTurn.OnStep();
        Area.Score.ProcessTempBlocks();
        Listener.SwapAccepted(p0, p1);
        Listener.StepsChanged(Playing.StepLimit);
    }
}
