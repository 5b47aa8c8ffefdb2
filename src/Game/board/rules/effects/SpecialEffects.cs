/*
 * Works out which cells a line eater, cross bomb, bomb or big line reaches, and hands each to
 * Area.Eating with a delay that grows with its distance. GoOff picks the effect for an eaten piece
 * and passes rainbows and flying bombs on to their own rules. Lines of all kinds end in
 * EatDirLine, which walks one direction, while BombExplode scans a diamond by itself. No state is
 * kept here: cells and pieces are read from Area as the walk goes on, and Listener hears what
 * happened.
 */
namespace Game.Board;

/// <summary>Lines and bombs: each only has cells eaten, later the farther they are.</summary>
internal sealed class SpecialEffects(GameArea area) : BoardRule(area)
{
    public const int BombRange = 2;

    /// <summary>
    /// What the piece does when it is eaten. A line eater or bomb that waited and is hit earlier goes off again, a
    /// rainbow or flying bomb doesn't.
    /// </summary>
    public void GoOff(LogicBlock piece, int delay, bool wasEating)
    {
        // This check ignores wasEating, so a bomb hit a second time during a swap's match is
        // reported again.
        if (Area.Swap.IsExchangeMatch && GameUitil.IsBomb(piece.special) && piece.special != TSpecialBlock.FlyBomb)
        {
            Listener.SwapFiredSpecial();
        }

        // The wasEating guards cover just the last two cases. When a guard fails, or the special
        // has no case, nothing more happens.
        switch (piece.special)
        {
            case TSpecialBlock.EatLineDir0 or TSpecialBlock.EatLineDir1 or TSpecialBlock.XBomb:
                FireLines(piece.Cell, piece.special, delay);
                Listener.PieceLook(piece, EatLook.Own);
                break;
            case TSpecialBlock.Bomb:
                BombExplode(piece.Cell, BombRange, BombRange, EffectTimes.EatBombEffectStartDelay + delay);
                Listener.PieceLook(piece, EatLook.Own);
                break;
            case TSpecialBlock.Rainbow when !wasEating:
                Area.ColorSweeps.EatAColor(Area.Spawning.GetRandomColor(), piece.Cell, bExchange: false, delay);
                break;
            case TSpecialBlock.FlyBomb when !wasEating:
                Area.FlyBombs.StartFlyBomb(piece.Cell, delay, TSpecialBlock.Normal, TBlockColor.None);
                break;
        }
    }

    /// <summary>Eats in the directions of a line eater or cross bomb.</summary>
    public void FireLines(Position cell, TSpecialBlock special, int delay)
    {
        // Everything but the two straight line eaters falls into the last case and gets the four
        // diagonals, so pass only a special that has lines.
        ReadOnlySpan<TDirection> directions = special switch
        {
            TSpecialBlock.EatLineDir0 => [TDirection.EDir_Up, TDirection.EDir_Down],
            TSpecialBlock.EatLineDir1 => [TDirection.EDir_Left, TDirection.EDir_Right],
            _ => [TDirection.EDir_UpRight, TDirection.EDir_DownRight, TDirection.EDir_LeftDown, TDirection.EDir_LeftUp],
        };
        foreach (TDirection direction in directions)
        {
            EatDirLine(cell, Settings.EatLineEffectStartDelay + delay, Settings.EatLineEffectInterval, direction);
        }
    }

    /// <summary>Lines in all eight directions.</summary>
    public void BigXBomb(Position cell)
    {
        // All three calls use delay 0, so the eight lines run together. None of them eats the cell
        // itself.
        FireLines(cell, TSpecialBlock.XBomb, 0);
        FireLines(cell, TSpecialBlock.EatLineDir0, 0);
        FireLines(cell, TSpecialBlock.EatLineDir1, 0);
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

        // One report covers all the lines, and it is sent even when neither rows nor columns is
        // set.
        Listener.LinesFired(startPos, rows, columns, extraEat);
    }

    /// <summary>Eats a diamond around the cell, the cell included.</summary>
    public void BombExplode(Position cell, int eatRange, int impactRange, int delay)
    {
        for (int x = cell.x - eatRange; x <= cell.x + eatRange; x++)
        {
            for (int y = cell.y - eatRange; y <= cell.y + eatRange; y++)
            {
                var near = new Position(x, y);
                int distance = Math.Abs(x - cell.x) + Math.Abs(y - cell.y);
                // With eatRange 2 the loops visit 25 cells and keep at most 13: the centre, 4 at
                // distance 1 and 8 at distance 2. A cell 2 across and 1 down has distance 3 and is
                // left out.
                if (distance <= eatRange && GameArea.CheckPosAvailable(near))
                {
                    Area.MarkHit(near, HitType.Bomb);
                    int cellDelay = delay + distance * EffectTimes.BombEffectInterval;
                    Area.Eating.EatBlock(near, EatLook.Quiet, cellDelay, onlyChangeGridOnce: false, eatSpecial: true);
                }
            }
        }

        // impactRange is only passed on here; it has no say in which cells are eaten.
        Listener.BombExploded(cell, eatRange, impactRange, delay);
    }

    /// <summary>Eats the cells from the next one on, until incense stops it.</summary>
    private void EatDirLine(Position startPos, int startDelay, int intervalTime, TDirection dir)
    {
        // The longer side is enough for any start: on a board 9 wide and 7 high, i runs to 8,
        // which leads from one edge to the other. Shorter ways end at the availability check.
        int length = Math.Max(Area.Range.Width, Area.Range.Height);
        Position last = startPos;
        for (int i = 1; i < length; i++)
        {
            Position cell = startPos.GoTo(dir, i);
            if (!GameArea.CheckPosAvailable(cell))
            {
                break;
            }

            // Unused cells don't stop the line, but they don't lengthen it either: last stays at
            // the farthest used cell, where the reported line ends.
            last = Area.IsUsed(cell) ? cell : last;
            int delay = startDelay + i * intervalTime;
            LogicBlock? piece = Area.GetBlock(cell);
            // Such a piece is neither marked nor eaten by this line, yet the line passes over it
            // and still counts its cell as reached.
            if (piece is not null && Area.RainbowConversion.FiresItself(piece))
            {
                continue;
            }

            // Only unsealed incense stops the line. Sealed incense is treated like any other cell,
            // and the line goes on behind it.
            if (piece is { special: TSpecialBlock.WenXiang } && !Area.IsSealed(cell))
            {
                StopAt(piece, delay);
                break;
            }

            Area.MarkHit(cell, HitType.LineBomb);
            Area.Eating.EatBlock(cell, EatLook.Quiet, delay, onlyChangeGridOnce: false, eatSpecial: true);
            Listener.LineReached(cell, delay);
        }

        // When no used cell lies in this direction, last is still the start and no line is
        // reported.
        if (last != startPos)
        {
            Listener.LineFired(startPos, last, startDelay, intervalTime);
        }
    }

    /// <summary>Incense breaks and lets nothing through. Under a cage, the cage breaks instead.</summary>
    private void StopAt(LogicBlock incense, int delay)
    {
        if (Playing.CheckFlag(incense.Cell, GridFlag.Cage))
        {
            // The eating goes through the cell with eatSpecial off, whereas uncaged incense is
            // eaten directly as a piece.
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

        // One and three quarter turns from forth give the two opposite sides, so the extra lines
        // run parallel to the first. Each neighbour is eaten here because EatDirLine leaves out
        // its own start.
        foreach (Position beside in (ReadOnlySpan<Position>)[side, start.GoTo(Turn(forth, 3))])
        {
            Area.Eating.EatBlock(beside, EatLook.BombChain, 0, onlyChangeGridOnce: false, eatSpecial: true);
            EatBothWays(beside, startDelay, intervalTime, forth);
        }
    }

    private void EatBothWays(Position start, int startDelay, int intervalTime, TDirection forth)
    {
        EatDirLine(start, startDelay, intervalTime, forth);
        // Two quarters turn a direction round. Turn wraps at 4, so value 3 becomes (3 + 2) % 4 =
        // 1; it relies on the straight directions being numbered 0 to 3 clockwise.
        EatDirLine(start, startDelay, intervalTime, Turn(forth, 2));
    }

    /// <summary>So many quarters clockwise.</summary>
    private static TDirection Turn(TDirection direction, int quarters) => (TDirection)(((int)direction + quarters) % 4);
}
