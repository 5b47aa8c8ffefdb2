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
        Area.Drop.NeedProcessDropDownEnd = true;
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
        Area.Counters.AddDestroyed(JellyGoal(TBlockColor.Syrup, TBlockColor.Bee, TBlockColor.Jelly), 1);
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
        CountHit(TBlockColor.Stone);
        Area.Score.AddProgress(ScorePoints.EatStonePoint, cell);
        Area.Goals.TriggerCollect(TBlockColor.Stone, cell);
        Area.Goals.RefreshGridData(cell);
        Listener.LayerHit(cell, StoneLevels[level], level);
    }

    /// <summary>Gone, and no chocolate grows this turn.</summary>
    public void HitChocolate(Position cell)
    {
        Open(cell, GridFlag.Chocolate);
        CountHit(TBlockColor.SelfGrowBlock);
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

    /// <summary>A wave from around hits a big block once, an effect once for each of its cells.</summary>
    public void HitBigGrid(Position cell, bool fromAround)
    {
        if (Area.GridDatas[cell].bigGridData is not { } kind)
        {
            return;
        }

        Position anchor = Area.GridDatas[cell].bigGridAttachTo;
        if (fromAround && !MarkBigGrid(kind, anchor))
        {
            return;
        }

        ref GridData data = ref Area.GridDatas[anchor];
        if (data.isBeingRemoved)
        {
            return;
        }

        data.hp--;
        Listener.LayerHit(anchor, GridFlag.BigBlock, data.hp);
        if (data.hp <= 0)
        {
            data.isBeingRemoved = true;
            Area.Score.AddProgress(ScorePoints.EatBigGrid, cell);
            Listener.BigGridBreaks(anchor, kind, Settings.BigGridRemove);
            Area.Due.Add(DueRule.RemoveBigGrid, Settings.BigGridRemove, anchor);
        }
    }

    /// <summary>A big block has broken.</summary>
    public void RemoveBigGrid(Position anchor)
    {
        if (Area.GridDatas[anchor].bigGridData is not { } kind)
        {
            return;
        }

        TBlockColor goal = TBlockColor.BigGrid1 + kind.ID;
        CountHit(goal);
        Area.Goals.TriggerCollect(goal, anchor);
        Playing.BigGridsMap.Remove(anchor.ToInt());
        Area.GridDatas[anchor].isBeingRemoved = false;
        foreach (Position offset in kind.PositionArray)
        {
            var cell = new Position(anchor.x + offset.x, anchor.y + offset.y);
            Area.GridDatas[cell].bigGridData = null;
            Open(cell, GridFlag.BigBlock);
            Area.Goals.RefreshGridData(cell);
            Listener.CellChanged(cell);
        }
    }

    /// <summary>Takes one petal, of the colour beside it or (None) any; true when one went.</summary>
    public bool HitFlower(Position cell, TBlockColor hitColor)
    {
        ref GridData data = ref Area.GridDatas[cell];
        if (!data.HasPetals)
        {
            return false;
        }

        Area.Score.AddScoreToShow(ScorePoints.EatCagePoint, cell);
        int petal = hitColor == TBlockColor.None ? ChoosePetal(data) : data.flowerColor.IndexOf(hitColor);
        if (petal < 0)
        {
            return false;
        }

        data.flowerColor = data.flowerColor.SetItem(petal, TBlockColor.None);
        int left = data.flowerColor.Count(color => color != TBlockColor.None);
        CountHit(TBlockColor.Flower);
        if (left == 0)
        {
            Open(cell, GridFlag.Flower);
            Area.Goals.TriggerCollect(TBlockColor.Flower, cell);
            Area.Goals.RefreshGridData(cell);
        }

        Listener.LayerHit(cell, GridFlag.Flower, left);
        return true;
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
            Area.Drop.NeedProcessDropDownEnd = true;
        }
    }

    /// <summary>A key was eaten: one hit on every box. With the last one open, keys are worth nothing and become plain.</summary>
    public void HitTreasureBox()
    {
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

    /// <summary>The layer is gone, and the cell takes pieces again.</summary>
    private void Open(Position cell, GridFlag layer)
    {
        Playing.ClearFlag(cell, layer | GridFlag.NotGenerateCap);
        Playing.AddFlag(cell, GridFlag.GenerateCap);
    }

    /// <summary>Marks the whole block as hit in this wave; false when it was.</summary>
    private bool MarkBigGrid(BigGridData kind, Position anchor)
    {
        foreach (Position offset in kind.PositionArray)
        {
            ref GridData data = ref Area.GridDatas[anchor.x + offset.x, anchor.y + offset.y];
            if (data.hasProcessThingsAround)
            {
                return false;
            }
        }

        foreach (Position offset in kind.PositionArray)
        {
            Area.GridDatas[anchor.x + offset.x, anchor.y + offset.y].hasProcessThingsAround = true;
        }

        return true;
    }

    /// <summary>An effect takes first what no goal wants, from the end; or else the first petal left.</summary>
    private int ChoosePetal(in GridData data)
    {
        int first = -1, last = -1, left = 0;
        bool anyWanted = false;
        for (TBlockColor color = TBlockColor.Purple; color <= TBlockColor.Red; color++)
        {
            anyWanted |= IsPetalWanted(color);
        }

        for (int i = 0; i < data.flowerColor.Length; i++)
        {
            TBlockColor color = data.flowerColor[i];
            if (color == TBlockColor.None)
            {
                continue;
            }

            left++;
            first = first < 0 ? i : first;
            last = IsPetalWanted(color) ? last : i;
        }

        return anyWanted && left > 1 && last >= 0 ? last : first;
    }

    private bool IsPetalWanted(TBlockColor color) =>
        color <= TBlockColor.Red && Area.Goals.FindUnFinishedColorCollectIndex(TBlockColor.Flower1 + (int)color - 1) >= 0;

    /// <summary>The first of the three kinds that some goal asks for, or else the last.</summary>
    private TBlockColor JellyGoal(TBlockColor first, TBlockColor second, TBlockColor last) =>
        Area.Goals.FindColorCollectIndex(first) >= 0 ? first : Area.Goals.FindColorCollectIndex(second) >= 0 ? second : last;

    private void CountHit(TBlockColor kind)
    {
        Area.Counters.GetGameCounter(kind).currentCount--;
        Area.Counters.AddDestroyed(kind, 1);
    }
}
