namespace Game.Board;

/// <summary>Closed belts carry their pieces one cell on after each step.</summary>
internal sealed class Transporters(GameArea area) : BoardRule(area)
{
    /// <summary>Links with this flag or a higher one are belts.</summary>
    public const int FirstBeltFlag = 2;

    /// <summary>Whether some belt of the stage can move at all; an open one never does.</summary>
    public bool HasAutoPortal()
    {
        foreach ((int key, Portal _) in Playing.TransporterFromMap)
        {
            if (IsClosed(Playing, key))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether the belt that starts at the cell comes back to it.</summary>
    public static bool IsClosed(StageData stage, int startKey)
    {
        int key = startKey;
        for (int i = 0; i < stage.TransporterFromMap.Count; i++)
        {
            if (!stage.TransporterFromMap.TryGetValue(key, out Portal? link) || link.flag < FirstBeltFlag)
            {
                return false;
            }

            key = link.to.ToInt();
            if (key == startKey)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Starts the belts; false when none can move now.</summary>
    public bool ProcessPortalMoveStart()
    {
        Area.AutoMoveList.Clear();
        Span<bool> done = stackalloc bool[StageData.BirthSlots];
        foreach ((int key, Portal _) in Playing.TransporterFromMap)
        {
            if (!done[key] && IsClosed(Playing, key))
            {
                StartBelt(key, CanMove(key), done);
            }
        }

        if (Area.AutoMoveList.Count == 0)
        {
            return false;
        }

        Area.Drop.AutoMoveStartTime = Area.CurTime;
        Listener.BeltsMoved(Area.AutoMoveList.AsReadOnly(), EffectTimes.AutoMoveDuration);
        return true;
    }

    /// <summary>Each tick: ends a move whose time is over.</summary>
    public void ProcessPortalMoveEnd()
    {
        if (Area.Drop.AutoMoveStartTime < 0 || Area.CurTime - Area.Drop.AutoMoveStartTime <= EffectTimes.AutoMoveDuration)
        {
            return;
        }

        foreach (AutoMoveBlock move in Area.AutoMoveList)
        {
            Area.SetBlock(move.to, move.block);
            if (move.block is { } block)
            {
                block.droppingFrom = move.to;
                block.DropingStartTime = Area.CurTime;
                block.CurState = BlockState.MovingEnd;
            }
        }

        Area.AutoMoveList.Clear();
        Area.Drop.AutoMoveStartTime = -1;
        Area.Settling.Request();
        Listener.BeltsStopped();
    }

    /// <summary>One cell that can't take a piece stops the whole belt.</summary>
    private bool CanMove(int startKey)
    {
        int key = startKey;
        do
        {
            Position to = Playing.TransporterFromMap[key].to;
            if (!Playing.CheckDropAble(to.x, to.y) || Area.IsClosedDoor(to) || Area.GetBlock(to) is { special: TSpecialBlock.Flame })
            {
                return false;
            }

            key = to.ToInt();
        }
        while (key != startKey);

        return true;
    }

    private void StartBelt(int startKey, bool moves, Span<bool> done)
    {
        int key = startKey;
        do
        {
            done[key] = true;
            Portal link = Playing.TransporterFromMap[key];
            if (moves)
            {
                bool gap = Position.GetSqrtDistance(link.from, link.to) > 1;
                Area.AutoMoveList.Add(new AutoMoveBlock(link.from, link.to, Area.GetBlock(link.from), gap));
                Area.SetIdleStateEatPos(link.to);
            }

            key = link.to.ToInt();
        }
        while (key != startKey);
    }
}
