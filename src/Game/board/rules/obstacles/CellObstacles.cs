namespace Game.Board;

/// <summary>The layers of cells: what a hit takes off, and what is left open then.</summary>
internal sealed class CellObstacles(GameArea area) : BoardRule(area)
{
    public const int JetBottleHits = 3;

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
            return true;
        }

        CellLayer layer = CellLayers.Of(flags & CellLayers.Breakable);
        switch (layer.Flag)
        {
            case GridFlag.None:
            case GridFlag.Flower when color is null:
                return false;
            case GridFlag.Flower:
                Area.Flowers.HitFlower(cell, color.Value);
                break;
            case GridFlag.JetBottle:
                HitJetBottle(cell);
                break;
            case GridFlag.BigBlock:
                Area.BigGrids.HitBigGrid(cell, fromAround);
                break;
            case GridFlag.Chocolate:
                Area.Scores.EatCreameCount += fromAround ? 0 : 1;
                HitChocolate(cell);
                break;
            case var stone when (stone & GridFlag.AnyStone) != 0:
                HitStone(cell);
                break;
            default:
                HitFiller(cell, layer);
                break;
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

        CellLayer jelly = CellLayers.Of(Playing.GridData[cell] & GridFlag.AnyJelly);
        Playing.ClearFlag(cell, GridFlag.AnyJelly);
        Playing.AddFlag(cell, jelly.Next);
        Playing.RefreshJellyCount();
        Area.Scores.EatIceCount++;
        Area.Score.AddScoreToShow(jelly.Points, cell);
        Area.Counters.GetGameCounter(Area.Counters.JellyKey).currentCount--;
        Area.Counters.AddDestroyed(JellyGoal(TBlockColor.Syrup, TBlockColor.Bee, TBlockColor.Jelly));
        Area.Goals.TriggerCollect(JellyGoal(TBlockColor.Jelly, TBlockColor.Syrup, TBlockColor.Bee), cell);
        Listener.LayerHit(cell, jelly.Flag, jelly.Hits - 1);
    }

    /// <summary>Frees the piece, which stays. A cage without a piece holds on.</summary>
    public void HitCage(Position cell)
    {
        Area.Score.AddScoreToShow(CellLayers.Of(GridFlag.Cage).Points, cell);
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
        CellLayer stone = CellLayers.Of(Playing.GridData[cell] & GridFlag.AnyStone);
        Playing.StoneCount--;
        Area.Score.AddProgress(stone.Points, cell);
        TakeOff(cell, stone);
    }

    /// <summary>Gone, and no chocolate grows this turn.</summary>
    public void HitChocolate(Position cell)
    {
        HitFiller(cell, CellLayers.Of(GridFlag.Chocolate));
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
        Area.Score.AddScoreToShow(CellLayers.Of(GridFlag.JetBottle).Points, cell);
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

    /// <summary>What has no rule of its own gives its points and goes, level by level.</summary>
    private void HitFiller(Position cell, CellLayer layer)
    {
        Area.Score.AddScoreToShow(layer.Points, cell);
        TakeOff(cell, layer);
    }

    /// <summary>One hit less, which its goal counts; with the last one the cell is open.</summary>
    private void TakeOff(Position cell, CellLayer layer)
    {
        if (layer.Next == GridFlag.None)
        {
            Open(cell, layer.Flag);
        }
        else
        {
            Playing.ClearFlag(cell, layer.Flag);
            Playing.AddFlag(cell, layer.Next);
        }

        Area.Counters.CountHit(layer.Goal);
        Area.Goals.TriggerCollect(layer.Goal, cell);
        Area.Goals.RefreshGridData(cell);
        Listener.LayerHit(cell, layer.Flag, layer.Hits - 1);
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
