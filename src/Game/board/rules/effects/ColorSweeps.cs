namespace Game.Board;

/// <summary>Rainbows take a colour or the whole board, flames always the whole board.</summary>
internal sealed class ColorSweeps(GameArea area) : BoardRule(area)
{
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

        foreach (Position cell in Area.Range)
        {
            // One by one: a special among them marks what it will hit, and the rainbow's mark goes over that.
            if (IsTarget(cell, color))
            {
                AimAt(cell, color, startPos, start, flight);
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
                AimAt(cell, color, from, start + spread * shot++ / count, flight);
            }
        }
    }

    private void AimAt(Position cell, TBlockColor color, Position from, int start, int flight)
    {
        Area.MarkHit(cell, HitType.Rainbow);

        // Where everything goes, nothing is hit from around as well.
        Area.GridDatas[cell].hasProcessThingsAround |= color == TBlockColor.None;
        Listener.ColorBeam(from, cell, start, flight, EffectTimes.Rainbow_Eat_Duration);
    }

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
