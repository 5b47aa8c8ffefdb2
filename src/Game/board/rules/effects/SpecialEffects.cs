namespace Game.Board;

/// <summary>What specials do to other cells: each only has cells eaten, later the farther they are.</summary>
internal sealed class SpecialEffects(GameArea area) : BoardRule(area)
{
    /// <summary>Eats the cells from the next one on, until incense stops it.</summary>
    public void EatDirLine(Position startPos, int startDelay, int intervalTime, TDirection dir, bool onlyChangeGridOnce)
    {
        int length = Math.Max(Area.Range.Width, Area.Range.Height);
        for (int i = 1; i < length; i++)
        {
            Position cell = startPos.GoTo(dir, i);
            if (!GameArea.CheckPosAvailable(cell))
            {
                return;
            }

            int delay = startDelay + i * intervalTime;
            LogicBlock? piece = Area.GetBlock(cell);
            if (piece is not null && Area.RainbowConversion.FiresItself(piece))
            {
                continue;
            }

            if (piece is { special: TSpecialBlock.WenXiang } && !Area.IsSealed(cell))
            {
                StopAt(piece, delay);
                return;
            }

            Mark(cell, piece, HitType.LineBomb);
            Area.Eating.EatBlock(cell, EatLook.Quiet, delay, onlyChangeGridOnce, eatSpecial: true);
            Listener.LineReached(cell, delay);
        }
    }

    /// <summary>Eats the row, the column or both; with extraEat three of them.</summary>
    public void EatALLDirLine(Position startPos, bool extraEat, int startDelay, int intervalTime, bool rows, bool columns)
    {
        if (rows)
        {
            EatLines(startPos, extraEat, startDelay, intervalTime, TDirection.EDir_Right);
        }

        if (columns)
        {
            EatLines(startPos, extraEat, startDelay, intervalTime, TDirection.EDir_Up);
        }

        Listener.LinesFired(startPos, rows, columns, extraEat);
    }

    /// <summary>Eats a diamond around the cell, the cell included.</summary>
    public void BombExplode(Position cell, int eatRange, int impactRange, int delay, bool onlyChangeGridOnce)
    {
        for (int x = cell.x - eatRange; x <= cell.x + eatRange; x++)
        {
            for (int y = cell.y - eatRange; y <= cell.y + eatRange; y++)
            {
                var near = new Position(x, y);
                int distance = Math.Abs(x - cell.x) + Math.Abs(y - cell.y);
                if (distance <= eatRange && GameArea.CheckPosAvailable(near))
                {
                    Mark(near, Area.GetBlock(near), HitType.Bomb);
                    Area.Eating.EatBlock(
                        near, EatLook.Quiet, delay + distance * EffectTimes.BombEffectInterval, onlyChangeGridOnce, eatSpecial: true);
                }
            }
        }

        Listener.BombExploded(cell, eatRange, impactRange, delay);
    }

    /// <summary>Lines in all eight directions.</summary>
    public void BigXBomb(Position cell, bool onlyChangeGridOnce)
    {
        ReadOnlySpan<TDirection> directions =
        [
            TDirection.EDir_UpRight, TDirection.EDir_DownRight, TDirection.EDir_LeftDown, TDirection.EDir_LeftUp,
            TDirection.EDir_Up, TDirection.EDir_Down, TDirection.EDir_Left, TDirection.EDir_Right,
        ];
        foreach (TDirection direction in directions)
        {
            EatDirLine(cell, Settings.EatLineEffectStartDelay, Settings.EatLineEffectInterval, direction, onlyChangeGridOnce);
        }
    }

    /// <summary>The rainbow: eats a colour, or with None everything. By a swap it goes on as a timed effect.</summary>
    public void EatAColor(TBlockColor color, Position startPos, bool bExchange, int delay)
    {
        bool all = color == TBlockColor.None;
        int start = all ? EffectTimes.Rainbow_Rainbow_StartDelay : EffectTimes.Rainbow_EffectStartDelay + delay;
        int flight = all ? EffectTimes.Rainbow_Rainbow_EffectFlyDuration : EffectTimes.Rainbow_EffectFlyDuration;
        if (bExchange)
        {
            int burst = 2 * flight + EffectTimes.Rainbow_Eat_Duration;
            Aim(color, startPos, start, flight, EffectTimes.Rainbow_Eat_Duration);
            Area.Phases.SetSpecialEffectState(TSpecialEffect.EEatAColor, start + burst, color, startPos);
            Area.Eating.EatBlock(startPos, EatLook.Rainbow, burst, onlyChangeGridOnce: false, eatSpecial: false);
            return;
        }

        Aim(color, startPos, start, flight, spread: 0);
        foreach (Position cell in Area.Range)
        {
            if (IsTarget(cell, color))
            {
                Area.Eating.EatBlock(cell, EatLook.ByRainbow, start + flight, onlyChangeGridOnce: false, eatSpecial: true);
            }
        }

        Area.Eating.EatBlock(startPos, EatLook.Rainbow, start, onlyChangeGridOnce: false, eatSpecial: false);
    }

    /// <summary>A flame on its torch burns the board, as a timed effect.</summary>
    public void EatAllByFlame(LogicBlock flame)
    {
        int start = EffectTimes.Flame_EffectStartDelay * flame.flameRiseCount;
        int duration = start + 2 * EffectTimes.Flame_EffectFlyDuration + EffectTimes.Flame_Eat_Duration;
        Aim(TBlockColor.None, flame.Cell, start, EffectTimes.Flame_EffectFlyDuration, EffectTimes.Flame_Eat_Duration);
        Area.Phases.SetSpecialEffectState(TSpecialEffect.EEatAllByFlame, duration, TBlockColor.None, flame.Cell);
        flame.CurState = BlockState.Normal;
        flame.Eat(0);
        Listener.CellChanged(flame.Cell);
    }

    /// <summary>Marks what a rainbow or a flame will take, and sends a beam to each, all within the spread.</summary>
    private void Aim(TBlockColor color, Position from, int start, int flight, int spread)
    {
        int count = 0;
        foreach (Position cell in Area.Range)
        {
            count += IsTarget(cell, color) ? 1 : 0;
        }

        int shot = 0;
        foreach (Position cell in Area.Range)
        {
            if (IsTarget(cell, color))
            {
                Mark(cell, Area.GetBlock(cell), HitType.Rainbow);

                // Where everything goes, nothing is hit from around as well.
                Area.GridDatas[cell].hasProcessThingsAround |= color == TBlockColor.None;
                Listener.ColorBeam(from, cell, start + spread * shot++ / count, flight, EffectTimes.Rainbow_Eat_Duration);
            }
        }
    }

    private void Mark(Position cell, LogicBlock? piece, HitType hit)
    {
        Area.GridDatas[cell].hitBy = hit;
        if (piece is not null)
        {
            piece.hitBy = hit;
        }
    }

    /// <summary>Incense breaks and lets nothing through. Under a cage, the cage breaks instead.</summary>
    private void StopAt(LogicBlock incense, int delay)
    {
        if (Playing.CheckFlag(incense.Cell, GridFlag.Cage))
        {
            Area.Eating.EatBlock(incense.Cell, EatLook.StopsLine, delay, onlyChangeGridOnce: false, eatSpecial: false);
        }
        else
        {
            Listener.PieceLook(incense, EatLook.StopsLine);
            incense.Eat(delay);
        }

        Listener.LineStopped(incense.Cell, delay);
    }

    /// <summary>One line through the cell, and with extraEat one more on each side.</summary>
    private void EatLines(Position start, bool extraEat, int startDelay, int intervalTime, TDirection forth)
    {
        EatBothWays(start, startDelay, intervalTime, forth);
        if (!extraEat)
        {
            return;
        }

        Position side = start.GoTo(Turn(forth, 1));
        if (GameArea.CheckPosAvailable(side))
        {
            Listener.CellFlashed(side, 0);
        }

        foreach (Position beside in (ReadOnlySpan<Position>)[side, start.GoTo(Turn(forth, 3))])
        {
            Area.Eating.EatBlock(beside, EatLook.BombChain, 0, onlyChangeGridOnce: false, eatSpecial: true);
            EatBothWays(beside, startDelay, intervalTime, forth);
        }
    }

    private void EatBothWays(Position start, int startDelay, int intervalTime, TDirection forth)
    {
        EatDirLine(start, startDelay, intervalTime, forth, onlyChangeGridOnce: false);
        EatDirLine(start, startDelay, intervalTime, Turn(forth, 2), onlyChangeGridOnce: false);
    }

    /// <summary>So many quarters clockwise.</summary>
    private static TDirection Turn(TDirection direction, int quarters) => (TDirection)(((int)direction + quarters) % 4);

    private bool IsTarget(Position cell, TBlockColor color)
    {
        if (color == TBlockColor.None)
        {
            return Area.IsUsed(cell);
        }

        return Area.GetBlock(cell) is { } piece && piece.color == color && piece.Config.hasColor
            && (!Playing.CheckFlag(cell, GridFlag.Cage) || piece.CurState == BlockState.Locked);
    }
}
