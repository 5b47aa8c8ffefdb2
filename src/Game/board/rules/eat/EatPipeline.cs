namespace Game.Board;

/// <summary>
/// The one way in which anything leaves the board: a piece is hit and starts to be eaten, at its time the cell
/// is processed (its layer or the pieces around are hit), and when the eating is over the piece goes or becomes
/// something else.
/// </summary>
internal sealed class EatPipeline(GameArea area) : BoardRule(area)
{
    /// <summary>Hits later than this after the running one only reach the cell.</summary>
    private const int SameHit = 50;

    private readonly List<Position> _newSpecials = [];

    /// <summary>Hits the piece in a cell and has the cell processed after the delay.</summary>
    /// <param name="onlyChangeGridOnce">Effects that ask for it touch each cell once between two rests.</param>
    /// <param name="eatSpecial">Whether a special on the piece goes off.</param>
    public void EatBlock(Position cell, EatLook look, int delay, bool onlyChangeGridOnce, bool eatSpecial)
    {
        if (!GameArea.CheckPosAvailable(cell))
        {
            return;
        }

        ref GridData data = ref Area.GridDatas[cell];
        if (onlyChangeGridOnce && data.hasChangedByEat)
        {
            return;
        }

        data.hasChangedByEat |= onlyChangeGridOnce;
        if (Area.GetBlock(cell) is not { } block)
        {
            if (!Area.IsClosedDoor(cell))
            {
                AddDelayProceedGrid(cell, delay, null);
            }

            return;
        }

        if (Area.IsSealed(cell) || IsLeftAlone(block, delay))
        {
            return;
        }

        // A cage takes the hit for its piece.
        if (!Playing.CheckFlag(cell, GridFlag.Cage) && !HitToEatBlock(block))
        {
            Listener.PieceLook(block, look);
            HitSurvivor(block, delay);
            return;
        }

        bool wasEating = block.IsEating();
        if (!wasEating)
        {
            Listener.PieceLook(block, look);
        }

        block.Eat(delay);
        if (eatSpecial)
        {
            FireSpecial(block, delay, wasEating);
        }

        AddDelayProceedGrid(cell, delay, block);
    }

    /// <summary>Counts one hit; true when the piece goes now.</summary>
    public bool HitToEatBlock(LogicBlock block)
    {
        block.hittingCount++;
        if (block.special == TSpecialBlock.Normal)
        {
            return true;
        }

        bool hurts = !block.Config.onlyHitByBomb || block.hitBy is HitType.LineBomb or HitType.Bomb or HitType.Rainbow or HitType.FlyBomb;
        if ((block.Config.successionHit || !block.HasBeenHit) && hurts && block.specialHitCount > 0)
        {
            block.HasBeenHit = true;
            block.specialHitCount--;
        }

        return block.specialHitCount == 0;
    }

    /// <summary>Processes the cell after the delay, or inside this call when it is exactly 0.</summary>
    public void AddDelayProceedGrid(Position cell, int delay, LogicBlock? block) => Area.Due.Add(DueRule.ProcessCell, delay, cell, block);

    /// <summary>Hits the layer of a cell, or else finishes the piece that was eaten there and hits around it.</summary>
    public void ProcessEatChanges(Position cell, LogicBlock? block)
    {
        if (!Area.IsUsed(cell) || !(HitLayer(cell) || FinishPiece(cell, block)))
        {
            return;
        }

        Area.GridDatas[cell].noActionStep = 0;
        Area.Goals.RefreshGridData(cell);
    }

    /// <summary>Hits what stands around a cell that a match ate, or on which it made a special.</summary>
    /// <param name="eaten">The piece of the match, whose colour flowers ask for.</param>
    public void EatAround(Position cell, LogicBlock? eaten)
    {
        if (!Playing.CheckDropAble(cell.x, cell.y) || Area.GridDatas[cell].hasProcessThingsAround
            || Area.GetBlock(cell) is { } centre && (IsHitByEffect(centre) || centre.IndirectionEat))
        {
            return;
        }

        foreach (TDirection direction in GameUitil.Around)
        {
            Position neighbour = cell.GoTo(direction);
            if (GameArea.CheckPosAvailable(neighbour) && !Area.GridDatas[neighbour].hasProcessThingsAround)
            {
                HitNeighbour(neighbour, eaten);
            }
        }
    }

    /// <summary>Whether the cell has a layer that is hit from around.</summary>
    public bool IsIndirectionEatGrid(Position cell) => Area.GridDatas[cell].IndirectionEatCount is >= 1 or -1;

    /// <summary>Each tick: moves every eating on, and ends those whose time is over.</summary>
    public void ProcessEatUpdate()
    {
        if (Area.EatingBlockCount <= 0)
        {
            return;
        }

        bool ended = false;
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is not { } block || !block.IsEating())
            {
                continue;
            }

            if (Area.CurTime > block.EatStartTime && !block.HasBeenCollected)
            {
                block.HasBeenCollected = true;
                Listener.PieceEatStarted(block);
                Area.Goals.CollectPiece(block);
            }

            if (Area.CurTime - block.EatStartTime > block.EatDuration)
            {
                ended = true;
                Listener.PieceEaten(block);
                EndEating(cell, block);
            }
        }

        if (ended)
        {
            Area.Gravity.UpdateSwapLock();
            Area.Drop.NeedProcessDropDownEnd = true;
        }
    }

    /// <summary>Looks for matches at the cells that waited for rest; true when any was eaten.</summary>
    public bool IdleStateCheckEat()
    {
        bool ate = false;
        List<Position> cells = Area.IdleStateCheckList;
        while (cells.Count > 0)
        {
            Position cell = cells[^1];
            cells.RemoveAt(cells.Count - 1);
            if (Area.GetBlock(cell) is not { } block || block.IsEating())
            {
                continue;
            }

            if (block.special == TSpecialBlock.Nut)
            {
                ate |= Area.PieceObstacles.EatNut(cell);
            }
            else if (Area.Matches.EatLine(cell))
            {
                ate = true;

                // The match that made a special is still there, and would match it once more.
                if (cells.Remove(Area.Matches.PosToGenSpecial))
                {
                    _newSpecials.Add(Area.Matches.PosToGenSpecial);
                }
            }
        }

        cells.AddRange(_newSpecials);
        _newSpecials.Clear();
        return ate;
    }

    private static bool IsHitByEffect(LogicBlock block) => block.hitBy is HitType.LineBomb or HitType.Bomb or HitType.FlyBomb;

    /// <summary>Pieces that this hit passes by; their cell may still be processed.</summary>
    private bool IsLeftAlone(LogicBlock block, int delay)
    {
        int limit = Area.CurTime + delay + SameHit;
        if (block.special == TSpecialBlock.Flame)
        {
            AddDelayProceedGrid(block.Cell, delay, block);
            return true;
        }

        if (block.special == TSpecialBlock.Nut)
        {
            AddDelayProceedGrid(block.Cell, delay, null);
            return true;
        }

        if (block.Config.changeSkin && block.specialHitCount == 0)
        {
            if (block.EatStartTime > limit)
            {
                block.Eat(delay);
            }

            block.hittingCount++;
            return true;
        }

        if (block.CurState == BlockState.Moving || block.IsEating() && block.EatStartTime <= limit)
        {
            AddDelayProceedGrid(block.Cell, delay, null);
            return true;
        }

        return false;
    }

    private void HitSurvivor(LogicBlock block, int delay)
    {
        switch (block.special)
        {
            case TSpecialBlock.SuperVirus:
                Area.PieceObstacles.HitSuperVirus(block.Cell, delay);
                break;
            case TSpecialBlock.Syrup:
                Area.PieceObstacles.HitSyrup(block.Cell, delay);
                break;
        }
    }

    /// <summary>Lines and bombs that waited and are hit earlier go off again; rainbows and flying bombs don't.</summary>
    private void FireSpecial(LogicBlock block, int delay, bool wasEating)
    {
        switch (block.special)
        {
            case TSpecialBlock.EatLineDir0:
                FireLines(block, EatLook.LineDir0, delay, TDirection.EDir_Up, TDirection.EDir_Down);
                break;
            case TSpecialBlock.EatLineDir1:
                FireLines(block, EatLook.LineDir1, delay, TDirection.EDir_Left, TDirection.EDir_Right);
                break;
            case TSpecialBlock.XBomb:
                FireLines(
                    block, EatLook.XBomb, delay, TDirection.EDir_UpRight, TDirection.EDir_DownRight, TDirection.EDir_LeftDown, TDirection.EDir_LeftUp);
                break;
            case TSpecialBlock.Bomb:
                Area.SpecialEffects.BombExplode(block.Cell, 2, 2, EffectTimes.EatBombEffectStartDelay + delay, onlyChangeGridOnce: false);
                Listener.PieceLook(block, EatLook.Bomb);
                break;
            case TSpecialBlock.Rainbow when !wasEating:
                Area.SpecialEffects.EatAColor(Area.Spawning.GetRandomColor(), block.Cell, bExchange: false, delay);
                break;
            case TSpecialBlock.FlyBomb when !wasEating:
                Area.FlyBombs.StartFlyBomb(block.Cell, delay, TSpecialBlock.Normal, TBlockColor.None);
                break;
        }
    }

    private void FireLines(LogicBlock block, EatLook look, int delay, params ReadOnlySpan<TDirection> directions)
    {
        foreach (TDirection direction in directions)
        {
            Area.SpecialEffects.EatDirLine(
                block.Cell, Settings.EatLineEffectStartDelay + delay, Settings.EatLineEffectInterval, direction, onlyChangeGridOnce: false);
        }

        Listener.PieceLook(block, look);
    }

    private bool HitLayer(Position cell)
    {
        GridFlag flags = Playing.GridData[cell];
        CellObstacles layers = Area.CellObstacles;
        if ((flags & GridFlag.Cage) != 0)
        {
            layers.HitCage(cell);
        }
        else if ((flags & GridFlag.Flower) != 0)
        {
            layers.HitFlower(cell, TBlockColor.None);
        }
        else if ((flags & GridFlag.JetBottle) != 0)
        {
            layers.HitJetBottle(cell);
        }
        else if ((flags & GridFlag.Chocolate) != 0)
        {
            Area.Scores.EatCreameCount++;
            layers.HitChocolate(cell);
        }
        else if ((flags & GridFlag.AnyStone) != 0)
        {
            layers.HitStone(cell);
        }
        else if ((flags & GridFlag.BigBlock) != 0)
        {
            layers.HitBigGrid(cell, fromAround: false);
        }
        else
        {
            return false;
        }

        return true;
    }

    private bool FinishPiece(Position cell, LogicBlock? block)
    {
        if (block is null || block.IsRealEat)
        {
            Area.CellObstacles.HitJelly(cell);
            return true;
        }

        block.IsRealEat = true;
        if (block.special != TSpecialBlock.Rainbow && !block.Config.hasColor)
        {
            HitObstacle(block);
            return true;
        }

        if (block.special == TSpecialBlock.Key)
        {
            Area.CellObstacles.HitTreasureBox();
        }
        else if (block.special == TSpecialBlock.RandomItemBox)
        {
            Area.PieceObstacles.HitRandomItemBox(cell);
        }

        Area.CellObstacles.HitJelly(cell);
        Area.Score.AddEatenPiece(block);
        EatAround(cell, block);
        return true;
    }

    private void HitObstacle(LogicBlock block)
    {
        PieceObstacles pieces = Area.PieceObstacles;
        switch (block.special)
        {
            case TSpecialBlock.WenXiang:
                pieces.HitWenXiang(block.Cell);
                break;
            case TSpecialBlock.Bee:
                pieces.HitBee(block.Cell);
                break;
            case TSpecialBlock.SuperVirus:
                pieces.HitSuperVirus(block.Cell, 0);
                break;
            case TSpecialBlock.Syrup:
                pieces.HitSyrup(block.Cell, 0);
                break;
            case TSpecialBlock.Flame:
                pieces.HitFlame(block.Cell);
                break;
        }
    }

    private void HitNeighbour(Position cell, LogicBlock? eaten)
    {
        if (!Area.IsWithinReach(cell)
            || IsIndirectionEatGrid(cell) && (Playing.CheckFlag(cell, GridFlag.ChocolateMachine) || HitLayerFromAround(cell, eaten)))
        {
            return;
        }

        if (Area.GetBlock(cell) is { } block && !block.IsEating() && !block.IsDroping()
            && block.Config.needIndirectionEat && !block.Config.onlyHitByBomb && !IsHitByEffect(block))
        {
            HitPieceFromAround(cell, block);
        }
    }

    private bool HitLayerFromAround(Position cell, LogicBlock? eaten)
    {
        GridFlag flags = Playing.GridData[cell];
        CellObstacles layers = Area.CellObstacles;
        if ((flags & GridFlag.BigBlock) != 0)
        {
            layers.HitBigGrid(cell, fromAround: true);
        }
        else if ((flags & GridFlag.Flower) != 0 && eaten is not null)
        {
            layers.HitFlower(cell, eaten.color);
        }
        else if ((flags & GridFlag.JetBottle) != 0)
        {
            layers.HitJetBottle(cell);
        }
        else if ((flags & GridFlag.Chocolate) != 0)
        {
            layers.HitChocolate(cell);
        }
        else if ((flags & GridFlag.AnyStone) != 0)
        {
            layers.HitStone(cell);
        }
        else
        {
            return false;
        }

        return true;
    }

    private void HitPieceFromAround(Position cell, LogicBlock block)
    {
        if (!block.Config.successionHit)
        {
            Area.GridDatas[cell].hasProcessThingsAround = true;
        }

        if (HitToEatBlock(block))
        {
            Listener.PieceLook(block, EatLook.Own);
            block.Eat(0);
        }

        HitObstacle(block);
    }

    private void EndEating(Position cell, LogicBlock block)
    {
        if (block.Config.changeSkin)
        {
            block.CurState = BlockState.Normal;
            Area.PieceObstacles.ChangeSkin(block);
            if (Area.Goals.IsStageFinish())
            {
                Area.MakeBlockFree(cell);
            }
            else if (Area.GetBlock(cell) is { hittingCount: > 1 })
            {
                EatBlock(cell, EatLook.None, 0, onlyChangeGridOnce: false, eatSpecial: true);
            }
        }
        else if (block.special == TSpecialBlock.Normal && Playing.CheckFlag(cell, GridFlag.FishBirth))
        {
            Area.PieceObstacles.HitFishBirth(cell);
        }
        else
        {
            Area.MakeBlockFree(cell);
        }
    }
}
