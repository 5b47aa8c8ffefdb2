namespace Game.Board;

/// <summary>Flames climb to their torch and burn the board.</summary>
internal sealed class Flames(GameArea area) : BoardRule(area)
{
    /// <summary>Lets those that were hit rise; true when the rise takes time or the board burns.</summary>
    public bool ProcessFlamesRise()
    {
        Area.Turn.NeedFlamesRise = false;
        Area.ArriveFlames.Clear();
        int longest = 0;
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is not { special: TSpecialBlock.Flame, flameRiseCount: > 0 } flame)
            {
                continue;
            }

            if (Area.IsSealed(cell))
            {
                // It rises when its door opens.
                Area.Turn.NeedFlamesRise = true;
            }
            else
            {
                longest = Math.Max(longest, Rise(flame));
            }
        }

        if (longest > 0)
        {
            Area.Due.Add(DueRule.FlamesRisen, longest * Settings.FlameRise, default);
            return true;
        }

        return Burn();
    }

    /// <summary>The rise has been seen.</summary>
    public void OnFlamesRisen() => Burn();

    /// <summary>Climbs as often as the flame was hit, and returns how many cells it made.</summary>
    private int Rise(LogicBlock flame)
    {
        var path = new List<Position> { flame.Cell };
        for (; flame.flameRiseCount > 0; flame.flameRiseCount--)
        {
            Position cell = flame.Cell;
            if (Playing.CheckFlag(cell, GridFlag.Torch))
            {
                Area.ArriveFlames.Add(cell);
                break;
            }

            Position next = Next(cell);
            if (!IsWayFree(next))
            {
                break;
            }

            Area.ExchangeBlock(cell, next);
            Area.SetIdleStateEatPos(cell);
            path.Add(next);
        }

        flame.flameRiseCount = 0;
        if (path.Count > 1)
        {
            Listener.FlameRose(path.AsReadOnly(), (path.Count - 1) * Settings.FlameRise);
        }

        return path.Count - 1;
    }

    /// <summary>The cell above, or, from the exit of a portal, its entry.</summary>
    private Position Next(Position cell) =>
        Playing.CheckFlag(cell, GridFlag.PortalEnd) && Playing.PortalToMap.TryGetValue(cell.ToInt(), out Portal? portal)
            ? portal.from
            : cell.GoTo(TDirection.EDir_Up);

    private bool IsWayFree(Position cell) =>
        GameArea.CheckPosAvailable(cell) && Area.IsUsed(cell) && Playing.CheckDropAble(cell.x, cell.y) && !Area.IsClosedDoor(cell)
            && !(Area.GetBlock(cell) is { } piece && GameUitil.IsVirus(piece.special)) && !Area.ArriveFlames.Contains(cell);

    private bool Burn()
    {
        if (Area.ArriveFlames.Count == 0 || Area.GetBlock(Area.ArriveFlames[0]) is not { special: TSpecialBlock.Flame } flame)
        {
            return false;
        }

        Area.ColorSweeps.EatAllByFlame(flame);
        return true;
    }
}
