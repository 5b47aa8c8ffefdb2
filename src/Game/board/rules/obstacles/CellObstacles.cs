namespace Game.Board;

/// <summary>The layers of cells: what a hit takes off, and what is left open then.</summary>
internal sealed class CellObstacles(GameArea area) : BoardRule(area)
{
    public const int JetBottleHits = 3;

    private static readonly GridFlag[] StoneLevels =
        [GridFlag.Stone, GridFlag.Stone2, GridFlag.Stone3, GridFlag.Stone4, GridFlag.Stone5, GridFlag.Stone6];

    /// <summary>Puts a layer in the place of the piece.</summary>
    public void Close(Position cell, GridFlag layer)
    {
        Area.MakeBlockFree(cell);
        Playing.ClearFlag(cell, GridFlag.GenerateCap);
        Playing.AddFlag(cell, layer | GridFlag.NotGenerateCap);
        Area.Goals.RefreshGridData(cell);
        Listener.CellChanged(cell);
    }

    /// <summary>The layer is gone, and the cell takes pieces again.</summary>
    public void Open(Position cell, GridFlag layer)
    {
        Playing.ClearFlag(cell, layer | GridFlag.NotGenerateCap);
        Playing.AddFlag(cell, GridFlag.GenerateCap);
    }

    /// <summary>Locks a piece or lets go of it, after a cage, a box or a door over it has changed.</summary>
    public void RefreshLock(Position cell)
    {
        BlockState state = Area.IsWithinReach(cell) ? BlockState.Normal : BlockState.Locked;
        if (Area.GetBlock(cell) is not { } piece || piece.CurState == state)
        {
            return;
        }

        piece.CurState = state;
        Area.SetIdleStateEatPos(cell);
        Area.Settling.Request();
    }

    /// <summary>Hits what closes a cell or holds its piece; false when there is nothing of the kind.</summary>
    /// <param name="fromAround">By a match beside it, not by what happens on the cell itself.</param>
    /// <param name="color">The colour that flowers are hit by, None for any; null doesn't reach them.</param>
    public bool HitLayer(Position cell, bool fromAround, TBlockColor? color)
    {
        GridFlag flags = Playing.GridData[cell];
        if ((flags & GridFlag.Cage) != 0)
        {
            HitCage(cell);
        }
        else if ((flags & GridFlag.Flower) != 0 && color is { } hitColor)
        {
            Area.Flowers.HitFlower(cell, hitColor);
        }
        else if ((flags & GridFlag.JetBottle) != 0)
        {
            HitJetBottle(cell);
        }
        else if ((flags & GridFlag.Chocolate) != 0)
        {
            Area.Scores.EatCreameCount += fromAround ? 0 : 1;
            HitChocolate(cell);
        }
        else if ((flags & GridFlag.AnyStone) != 0)
        {
            HitStone(cell);
        }
        else if ((flags & GridFlag.BigBlock) != 0)
        {
            Area.BigGrids.HitBigGrid(cell, fromAround);
        }
        else
        {
            return false;
        }

        return true;
    }

    /// <summary>Does nothing on a sealed cell or one without jelly.</summary>
    public void HitJelly(Position cell)
    {
        if (Area.IsSealed(cell) || !Playing.CheckFlag(cell, GridFlag.AnyJelly))
        {
            return;
        }

        bool isDouble = Playing.CheckFlag(cell, GridFlag.JellyDouble);
        Playing.ClearFlag(cell, GridFlag.AnyJelly);
        if (isDouble)
        {
            Playing.AddFlag(cell, GridFlag.Jelly);
        }

        Playing.RefreshJellyCount();
        Area.Scores.EatIceCount++;
        Area.Score.AddScoreToShow(ScorePoints.EatJelly, cell);
        Area.Counters.GetGameCounter(Area.Counters.JellyKey).currentCount--;
        Area.Counters.AddDestroyed(JellyGoal(TBlockColor.Syrup, TBlockColor.Bee, TBlockColor.Jelly));
        Area.Goals.TriggerCollect(JellyGoal(TBlockColor.Jelly, TBlockColor.Syrup, TBlockColor.Bee), cell);
        Listener.LayerHit(cell, isDouble ? GridFlag.JellyDouble : GridFlag.Jelly, isDouble ? 1 : 0);
    }

    /// <summary>Frees the piece, which stays. A cage without a piece holds on.</summary>
    public void HitCage(Position cell)
    {
        Area.Score.AddScoreToShow(ScorePoints.EatCagePoint, cell);
        Area.Scores.EatCageCount++;
        if (Area.GetBlock(cell) is not { } piece)
        {
            return;
        }

        Playing.ClearFlag(cell, GridFlag.Cage);
        RefreshLock(cell);
        piece.EatStartTime = 0;
        piece.hitBy = HitType.Bomb;
        Listener.LayerHit(cell, GridFlag.Cage, 0);
    }

    /// <summary>One level down.</summary>
    public void HitStone(Position cell)
    {
        int level = StoneLevels.Length - 1;
        while (level > 0 && !Playing.CheckFlag(cell, StoneLevels[level]))
        {
            level--;
        }

        if (level > 0)
        {
            Playing.ClearFlag(cell, StoneLevels[level]);
            Playing.AddFlag(cell, StoneLevels[level - 1]);
        }
        else
        {
            Open(cell, GridFlag.Stone);
        }

        Playing.StoneCount--;
        Area.Counters.CountHit(TBlockColor.Stone);
        Area.Score.AddProgress(ScorePoints.EatStonePoint, cell);
        Area.Goals.TriggerCollect(TBlockColor.Stone, cell);
        Area.Goals.RefreshGridData(cell);
        Listener.LayerHit(cell, StoneLevels[level], level);
    }

    /// <summary>Gone, and no chocolate grows this turn.</summary>
    public void HitChocolate(Position cell)
    {
        Open(cell, GridFlag.Chocolate);
        Area.Counters.CountHit(TBlockColor.SelfGrowBlock);
        Area.Score.AddScoreToShow(ScorePoints.EatChocolate, cell);
        Area.Goals.TriggerCollect(TBlockColor.SelfGrowBlock, cell);
        Area.Goals.RefreshGridData(cell);
        Listener.LayerHit(cell, GridFlag.Chocolate, 0);

        Area.Turn.NeedGrowChocolate = false;
        if (Playing.CalcChocoCount() == 0 && Playing.CalcChocolateMachineCount() > 0)
        {
            Area.Turn.ChocolateMachineGrownLeftStep = 1;
        }
    }

    /// <summary>At its last hit it fires at the end of the turn.</summary>
    public void HitJetBottle(Position cell)
    {
        ref GridData data = ref Area.GridDatas[cell];
        if (data.hp < 1 || Area.Goals.IsStageFinish())
        {
            return;
        }

        data.hp--;
        Area.Score.AddScoreToShow(ScorePoints.EatCagePoint, cell);
        Listener.LayerHit(cell, GridFlag.JetBottle, data.hp);
        if (data.hp == 0)
        {
            Area.Turn.NeedJetingBlock = true;
            Area.Settling.Request();
        }
    }

    /// <summary>A key was eaten or converted: one hit on every box. With the last one open, keys are worth nothing and become plain.</summary>
    public void HitTreasureBox(LogicBlock key)
    {
        Listener.KeyUsed(key);
        bool anyOpened = false;
        bool anyLeft = false;
        foreach (Position cell in Area.Range)
        {
            if (!Playing.CheckFlag(cell, GridFlag.TreasureBox))
            {
                continue;
            }

            int left = --Area.GridDatas[cell].hp;
            anyLeft |= left > 0;
            Listener.LayerHit(cell, GridFlag.TreasureBox, left);
            if (left <= 0)
            {
                anyOpened = true;
                Playing.ClearFlag(cell, GridFlag.TreasureBox);
                RefreshLock(cell);
            }
        }

        if (anyOpened && !anyLeft)
        {
            ClearKeys();
        }
    }

    private void ClearKeys()
    {
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { special: TSpecialBlock.Key } key)
            {
                key.Become(TSpecialBlock.Normal, key.color);
            }
        }
    }

    /// <summary>The first of the three kinds that some goal asks for, or else the last.</summary>
    private TBlockColor JellyGoal(TBlockColor first, TBlockColor second, TBlockColor last) =>
        Area.Goals.FindColorCollectIndex(first) >= 0 ? first : Area.Goals.FindColorCollectIndex(second) >= 0 ? second : last;
}
