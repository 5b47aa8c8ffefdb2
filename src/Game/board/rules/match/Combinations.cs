/*
 * Resolves a swap of two pieces that set each other off, before an ordinary match is looked for.
 * Combine runs once both pieces stand in their new cells, so p1 holds the one the player moved. It
 * decides whether the pair counts, reports and scores it, then passes it to WithRainbow or Fire.
 * Those remove pieces through Eat and start the joint effect in another rule of the board. Nothing
 * is kept here between calls.
 */
namespace Game.Board;

/// <summary>Two specials swapped together, or a rainbow with a colour.</summary>
internal sealed class Combinations(GameArea area) : BoardRule(area)
{
    private const int BigRange = 3;
    private const int BigImpact = 4;

    /// <summary>Sets the combination off; false when the two make none.</summary>
    /// <param name="p1">Where the piece that the player moved has arrived; most combinations start here.</param>
    public bool Combine(Position p0, Position p1)
    {
        // Both cells must hold a piece. Swaps checks that before it resolves a swap, and a null
        // would throw just below.
        LogicBlock a = Area.GetBlock(p0)!;
        LogicBlock b = Area.GetBlock(p1)!;
        bool bombs = GameUitil.IsBomb(a.special) && GameUitil.IsBomb(b.special);
        bool rainbowWithColor = a.special == TSpecialBlock.Rainbow && b.Config.hasColor || b.special == TSpecialBlock.Rainbow && a.Config.hasColor;
        // Nothing has been changed yet, so after false the caller can still look for ordinary
        // matches or swap the pieces back.
        if (!bombs && !rainbowWithColor)
        {
            return false;
        }

        Listener.SwapFiredSpecial();
        Area.Score.AddScoreToShow(ScorePoints.Combination, p1);
        if (bombs)
        {
            Listener.Combined(PairKind(a.special, b.special), p1, p0);
        }

        if (a.special == TSpecialBlock.Rainbow)
        {
            WithRainbow(a, b);
        }
        else if (b.special == TSpecialBlock.Rainbow)
        {
            WithRainbow(b, a);
        }
        else
        {
            Fire(a, b);
        }

        return true;
    }

    private static bool IsLine(TSpecialBlock special) => special is TSpecialBlock.EatLineDir0 or TSpecialBlock.EatLineDir1;

    /// <summary>The kind under which a pair counts, whichever of the two was moved.</summary>
    private static TBlockColor PairKind(TSpecialBlock one, TSpecialBlock other)
    {
        TBlockColor first = SepcialDropConfig.Of(one).goal;
        TBlockColor second = SepcialDropConfig.Of(other).goal;
        // Mixed pairs are listed in one order, and the last arm turns the other order round:
        // LineBomb with Bomb finds no arm, is asked again as Bomb with LineBomb and gives
        // Bomb_LineBomb. This ends only because each pair of the five kinds is listed one way or
        // the other, so a new kind needs its own arms.
        return (first, second) switch
        {
            (TBlockColor.FlyBomb, _) or (_, TBlockColor.FlyBomb) => TBlockColor.FlyBomb,
            (TBlockColor.ColorBomb, TBlockColor.ColorBomb) => TBlockColor.ColorBomb_ColorBomb,
            (TBlockColor.Bomb, TBlockColor.Bomb) => TBlockColor.Bomb_Bomb,
            (TBlockColor.XBomb, TBlockColor.XBomb) => TBlockColor.XBomb_XBomb,
            (TBlockColor.LineBomb, TBlockColor.LineBomb) => TBlockColor.LineBomb_LineBomb,
            (TBlockColor.Bomb, TBlockColor.LineBomb) => TBlockColor.Bomb_LineBomb,
            (TBlockColor.Bomb, TBlockColor.ColorBomb) => TBlockColor.Bomb_ColorBomb,
            (TBlockColor.Bomb, TBlockColor.XBomb) => TBlockColor.Bomb_XBomb,
            (TBlockColor.XBomb, TBlockColor.LineBomb) => TBlockColor.XBomb_LineBomb,
            (TBlockColor.XBomb, TBlockColor.ColorBomb) => TBlockColor.XBomb_ColorBomb,
            (TBlockColor.LineBomb, TBlockColor.ColorBomb) => TBlockColor.LineBomb_ColorBomb,
            _ => PairKind(other, one),
        };
    }

    /// <summary>
    /// Of two rainbows, Combine passes the one at p0 as the first argument, so other is then the
    /// moved one.
    /// </summary>
    private void WithRainbow(LogicBlock rainbow, LogicBlock other)
    {
        Position cell = rainbow.Cell;
        if (other.special == TSpecialBlock.Rainbow)
        {
            // Both are rainbows: the one that was moved empties the board.
            Eat(rainbow, EatLook.ByRainbow);
            Area.ColorSweeps.EatAColor(TBlockColor.None, other.Cell, bExchange: true, 0);
            Area.Goals.TriggerCollect(TBlockColor.ColorBomb_ColorBomb, other.Cell);
        }
        else if (GameUitil.IsBomb(other.special))
        {
            Area.RainbowConversion.Start(other.special, other.color, cell);
            Eat(rainbow, EatLook.RainbowWithSpecial);
        }
        else
        {
            // Unlike the branches above, this one doesn't call Eat: the sweep is given the
            // rainbow's own cell.
            Area.ColorSweeps.EatAColor(other.color, cell, bExchange: true, 0);
        }
    }

    /// <summary>
    /// The order of the tests decides mixed pairs. FlyBomb comes before XBomb, so that pair sends
    /// off a FlyBomb carrying an XBomb, and XBomb takes a line or a Bomb as its partner without a
    /// difference.
    /// </summary>
    private void Fire(LogicBlock a, LogicBlock b)
    {
        Position cell = b.Cell;
        TSpecialBlock s0 = a.special;
        TSpecialBlock s1 = b.special;
        if (s0 == TSpecialBlock.FlyBomb || s1 == TSpecialBlock.FlyBomb)
        {
            // With two FlyBombs the first test holds, so b is carried. Its special and colour are
            // read after it was eaten, which relies on EatBlock leaving them on the piece.
            LogicBlock carried = s0 == TSpecialBlock.FlyBomb ? b : a;
            Eat(a, EatLook.Quiet);
            Eat(b, EatLook.Quiet);
            Area.FlyBombs.StartFlyBomb(cell, 0, carried.special, carried.color);
        }
        else if (s0 == TSpecialBlock.XBomb || s1 == TSpecialBlock.XBomb)
        {
            Eat(a, EatLook.Quiet);
            Eat(b, EatLook.BigXBomb);
            Area.SpecialEffects.BigXBomb(cell);
        }
        else if (s0 == TSpecialBlock.Bomb && s1 == TSpecialBlock.Bomb)
        {
            Eat(a, EatLook.Quiet);
            Eat(b, EatLook.BigBomb);
            Area.SpecialEffects.BombExplode(cell, BigRange, BigImpact, EffectTimes.EatBigBombEffectStartDelay);
            Area.Goals.TriggerCollect(TBlockColor.Bomb_Bomb, cell);
        }
        else if (IsLine(s0) && IsLine(s1))
        {
            Eat(a, EatLook.Quiet);
            Eat(b, EatLook.Quiet);
            // Row and column both go, whichever way the two lines pointed.
            Area.SpecialEffects.EatALLDirLine(
                cell, extraEat: false, Settings.EatLineEffectStartDelay, Settings.EatLineEffectInterval, rows: true, columns: true);
        }
        else
        {
            Eat(a, EatLook.Quiet);
            // Reached by a line with a Bomb, for example. The delay of this piece and the length
            // of the effect state are the same time, so change them together.
            Eat(b, EatLook.LineWithBomb, EffectTimes.EffectAllDirBigTime);
            Area.Phases.SetSpecialEffectState(TSpecialEffect.EAllDirBig, EffectTimes.EffectAllDirBigTime, TBlockColor.None, cell);
        }
    }

    /// <summary>The two themselves go without setting off what each would do alone.</summary>
    private void Eat(LogicBlock piece, EatLook look, int delay = 0) =>
        Area.Eating.EatBlock(piece.Cell, look, delay, onlyChangeGridOnce: false, eatSpecial: false);
}
