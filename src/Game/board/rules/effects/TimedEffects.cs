/*
 * Runs the effect named in Area.Phase tick by tick and acts when its time is up. Process hands
 * reshuffles and rainbow conversions to their own rules, which also decide when those end. The big
 * lines fire while the clock runs; the colour and flame effects eat only once it has run out.
 * After that the board returns to play, unless BurnOn has started the next flame.
 */
namespace Game.Board;

/// <summary>The effects that hold the player back while they run, and what the board does when their time is over.</summary>
internal sealed class TimedEffects(GameArea area) : BoardRule(area)
{
    /// <summary>Each tick in the phase of effects.</summary>
    public void Process()
    {
        // The ref lets this method see, and FireBigLines change, the phase kept in Area itself.
        ref PhaseState phase = ref Area.Phase;
        int elapsed = Area.CurTime - phase.StateStartTime;
        switch (phase.Effect)
        {
            case TSpecialEffect.EResortEffect:
                Area.Reshuffle.Process(elapsed);
                return;
            case TSpecialEffect.EEatAColorNDXBomb or TSpecialEffect.EEatAColorNDBomb
                or TSpecialEffect.EEatAColorNDDir or TSpecialEffect.EEatAColorNDFlyBomb:
                Area.RainbowConversion.Process();
                return;
            case TSpecialEffect.EAllDirBig:
                FireBigLines(elapsed);
                break;
        }

        // Time must have passed the duration, not just reached it, before the effect ends.
        if (elapsed <= phase.EffectDuration)
        {
            return;
        }

        if (phase.Effect == TSpecialEffect.EEatAColor)
        {
            EatColor(phase.ColorToBomb);
        }
        else if (phase.Effect == TSpecialEffect.EEatAllByFlame && BurnOn())
        {
            return;
        }

        Area.Phases.ReturnToPlay();
    }

    /// <summary>Three columns after a third of the time, three rows after two thirds.</summary>
    private void FireBigLines(int elapsed)
    {
        ref PhaseState phase = ref Area.Phase;
        // With a duration of 900, step 0 fires once elapsed is over 300 and step 1 once it is over
        // 600. At most one step fires per call, so after a late tick the rows wait for the next
        // one.
        if (phase.EffectStep >= 2 || elapsed <= phase.EffectDuration * (phase.EffectStep + 1) / 3)
        {
            return;
        }

        bool columns = phase.EffectStep == 0;
        phase.EffectStep++;
        Area.SpecialEffects.EatALLDirLine(
            phase.EffectPos, extraEat: true, EffectTimes.Line_Bomb_EffectStartDelay, EffectTimes.Line_Bomb_EffectInterval, rows: !columns, columns);
    }

    private void EatColor(TBlockColor color)
    {
        foreach (Position cell in Area.Range)
        {
            // Without a colour the whole board is eaten, nuts excepted. With one, rainbows are
            // spared even if their colour matches.
            if (color == TBlockColor.None)
            {
                EatAny(cell);
            }
            else if (Area.GetBlock(cell) is { } piece && piece.color == color && piece.special != TSpecialBlock.Rainbow)
            {
                Area.Eating.EatBlock(cell, EatLook.ByRainbow, Delay(cell), onlyChangeGridOnce: false, eatSpecial: true);
            }
        }
    }

    /// <summary>Eats what the flame reaches. True when the next flame goes on at once.</summary>
    private bool BurnOn()
    {
        List<Position> flames = Area.ArriveFlames;
        foreach (Position cell in Area.Range)
        {
            // The list is still complete here, so the cells of the flame that has just burned and
            // of those still waiting are all spared.
            if (!flames.Contains(cell))
            {
                EatAny(cell);
            }
        }

        while (flames.Count > 0)
        {
            // The first entry is the flame that has just burned. With A, B and C listed and B's
            // cell no longer holding a flame, A and B are removed and C starts. Each round removes
            // one entry, so the loop ends.
            flames.RemoveAt(0);
            if (flames.Count > 0 && Area.GetBlock(flames[0]) is { special: TSpecialBlock.Flame } flame)
            {
                Area.EndOfTurn.OnDropEndResetLogicFlag();
                Area.ColorSweeps.EatAllByFlame(flame);
                return true;
            }
        }

        return false;
    }

    /// <summary>Eats the cell whatever it holds; only nuts stay.</summary>
    private void EatAny(Position cell)
    {
        // A used cell without a piece passes this test too, since null is not a nut.
        if (Area.IsUsed(cell) && Area.GetBlock(cell) is not { special: TSpecialBlock.Nut })
        {
            Area.Eating.EatBlock(cell, EatLook.ByRainbow, Delay(cell), onlyChangeGridOnce: true, eatSpecial: true);
        }
    }

    /// <summary>
    /// The helper's result is taken as a squared distance: a cell 3 across and 4 down from
    /// EffectPos waits 5 times RainbowEatPerCell, cut to a whole number.
    /// </summary>
    private int Delay(Position cell) =>
        (int)(Math.Sqrt(Position.GetSqrtDistance(cell, Area.Phase.EffectPos)) * EffectTimes.RainbowEatPerCell);
}
