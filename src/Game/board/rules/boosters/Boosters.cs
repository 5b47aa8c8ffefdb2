namespace Game.Board;

/// <summary>The boosters of a running game: hammer, colour item and exchange.</summary>
internal sealed class Boosters(GameArea area) : BoardRule(area)
{
    /// <summary>Whether the hammer may hit this cell.</summary>
    public bool CanHammerEat(Position cell)
    {
        if (!GameArea.CheckPosAvailable(cell))
        {
            return false;
        }

        return Area.GetBlock(cell) is { } piece
            ? piece.special is not (TSpecialBlock.Nut or TSpecialBlock.Flame) && !Area.IsSealed(cell)
            : Playing.CheckFlag(cell, CellLayers.Breakable);
    }

    /// <summary>Hits one cell; false when there was nothing to hit.</summary>
    public bool HammerEat(Position cell)
    {
        if (!CanUse() || !CanHammerEat(cell))
        {
            return false;
        }

        Area.Hints.ClearHelpPoint();
        Listener.HammerHit(cell);
        if (Area.GetBlock(cell) is { } piece)
        {
            Hit(piece);
        }
        else
        {
            Area.Eating.ProcessEatChanges(cell, null);
        }

        Area.Score.ProcessTempBlocks();
        Area.ClearHasProcessThingsAround();
        Area.Gravity.DropDown();
        return true;
    }

    /// <summary>Takes every piece of one colour.</summary>
    public bool ItemEatAColor(TBlockColor color)
    {
        if (!CanUse() || !GameUitil.IsPlainColor(color))
        {
            return false;
        }

        Area.Hints.ClearHelpPoint();
        bool any = false;
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { } piece && piece.color == color && piece.Config.hasColor)
            {
                any = true;
                Area.Due.Add(DueRule.ColorItemEats, Settings.ColorItem, cell, piece);
                Listener.ColorItemTook(piece, Settings.ColorItem);
            }
        }

        return any;
    }

    /// <summary>A piece has reached the colour item.</summary>
    public void EatColored(LogicBlock? piece)
    {
        if (piece is not null)
        {
            Area.Eating.EatBlock(piece.Cell, EatLook.Quiet, 0, onlyChangeGridOnce: false, eatSpecial: true);
        }
    }

    /// <summary>Whether the player may choose this piece for an exchange.</summary>
    public bool CanExchange(Position cell) => IsFree(cell) && Area.GetBlock(cell) is not { special: TSpecialBlock.Nut };

    /// <summary>Swaps any two pieces without asking for a match.</summary>
    public bool StartExchange(Position from, Position to)
    {
        if (!CanUse() || from == to || !IsFree(from) || !IsFree(to))
        {
            return false;
        }

        int duration = (int)(Math.Sqrt(Position.GetSqrtDistance(from, to)) * Settings.ExchangeItemMoveTimePerBlock);
        Area.Swaps.Start(new SwapState { From = from, To = to, Duration = duration, ByItem = true });
        Listener.SwapStarted(from, to, duration);
        return true;
    }

    /// <summary>The exchange has arrived. A nut that came onto an exit leaves.</summary>
    public void InGameItemExchangeUse(Position from, Position to)
    {
        Area.IdleMatches.EatAllLines();
        Area.Score.ProcessTempBlocks();
        Area.Gravity.DropDown();
        Listener.ExchangeEnded(from, to);
    }

    private bool CanUse() => Area.Flow == TGameFlow.EGameState_Playing && Area.Swaps.IsMoveAble();

    /// <summary>Whether the cell holds a piece that nothing keeps in its place.</summary>
    private bool IsFree(Position cell) =>
        GameArea.CheckPosAvailable(cell)
        && Area.GetBlock(cell) is { CurState: BlockState.Normal, Config.exchange: true, special: not TSpecialBlock.Flame }
        && !Area.IsSealed(cell);

    private void Hit(LogicBlock piece)
    {
        piece.hitBy = HitType.Item;

        // A blow is a wave of its own: no hit before it shields the piece, and it shields from none that follows.
        piece.HasBeenHit = false;
        Area.Eating.EatBlock(piece.Cell, EatLook.Quiet, 0, onlyChangeGridOnce: false, eatSpecial: true);
        piece.HasBeenHit &= piece.IsEating();
        if (piece.special == TSpecialBlock.FissionVirus)
        {
            // Only effects hurt it; the hammer has it split instead.
            piece.specialHitCount = 0;
            piece.Refresh();
            Area.Due.Add(DueRule.HammerFission, Settings.HammerFission, piece.Cell);
        }
    }
}
