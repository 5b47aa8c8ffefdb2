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
            Area.PieceObstacles.Hit(block, delay);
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
            Area.SpecialEffects.GoOff(block, delay, wasEating);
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
        if (!Area.IsUsed(cell))
        {
            return;
        }

        if (!Area.CellObstacles.HitLayer(cell, fromAround: false, TBlockColor.None))
        {
            FinishPiece(cell, block);
        }

        Area.GridDatas[cell].noActionStep = 0;
        Area.Goals.RefreshGridData(cell);
    }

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
            Area.Settling.Request();
        }
    }

    /// <summary>Pieces that this hit passes by; their cell may still be processed.</summary>
    private bool IsLeftAlone(LogicBlock block, int delay)
    {
        int limit = Area.CurTime + delay + SameHit;
        if (block.special is TSpecialBlock.Flame or TSpecialBlock.Nut)
        {
            AddDelayProceedGrid(block.Cell, delay, block.special == TSpecialBlock.Flame ? block : null);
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

    private void FinishPiece(Position cell, LogicBlock? block)
    {
        if (block is null || block.IsRealEat)
        {
            Area.CellObstacles.HitJelly(cell);
            return;
        }

        block.IsRealEat = true;
        if (block.special != TSpecialBlock.Rainbow && !block.Config.hasColor)
        {
            Area.PieceObstacles.Hit(block, 0);
            return;
        }

        if (block.special == TSpecialBlock.Key)
        {
            Area.CellObstacles.HitTreasureBox(block);
        }
        else if (block.special == TSpecialBlock.RandomItemBox)
        {
            Area.PieceObstacles.HitRandomItemBox(cell);
        }

        Area.CellObstacles.HitJelly(cell);
        Area.Score.AddEatenPiece(block);
        Area.Surroundings.EatAround(cell, block);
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
