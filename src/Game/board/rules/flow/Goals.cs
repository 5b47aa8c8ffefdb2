namespace Game.Board;

/// <summary>The four goals: what counts for them, how far they are, and when all are met.</summary>
internal sealed class Goals(GameArea area) : BoardRule(area)
{
    private IEnumerable<int> UnfinishedSlots => Enumerable.Range(0, StageData.GoalSlots).Where(IsUnfinished);

    /// <summary>The first goal of the kind, full or not; -1 = none.</summary>
    public int FindColorCollectIndex(TBlockColor kind) => Array.IndexOf(Playing.CollectColors, kind);

    public int FindUnFinishedColorCollectIndex(TBlockColor kind)
    {
        for (int i = 0; i < StageData.GoalSlots; i++)
        {
            if (Playing.CollectColors[i] == kind && IsUnfinished(i))
            {
                return i;
            }
        }

        return -1;
    }

    public int Missing(int slot) => Area.Loaded.CollectCount[slot] - Playing.CollectCount[slot];

    public bool IsUnfinished(int slot) => Missing(slot) > 0;

    /// <summary>The kind of the first goal that isn't met; None when all are.</summary>
    public TBlockColor GetUnFinishedCollectColor() => UnfinishedSlots.Select(slot => Playing.CollectColors[slot]).FirstOrDefault();

    /// <summary>How many that goal still asks for.</summary>
    public int GetUnFinishedCountToCollect() => UnfinishedSlots.Select(Missing).FirstOrDefault();

    public int GetUnFinishedCollectColorCount() => UnfinishedSlots.Count();

    public bool IsStageFinish()
    {
        if (Area.Player.AutoJumpStage)
        {
            return true;
        }

        for (int i = 0; i < StageData.GoalSlots; i++)
        {
            if (IsUnfinished(i))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>How many of a goal's kind stand on the board: pieces, or else the hits that its layers take.</summary>
    public int GetBlockTypeCount(TBlockColor kind)
    {
        int pieces = 0;
        foreach (Position cell in Area.Range)
        {
            pieces += Area.GetBlock(cell) is { } piece && IsOfKind(piece, kind) ? 1 : 0;
        }

        return pieces > 0 ? pieces : CountLayers(kind);
    }

    /// <summary>Counts one of the kind, if some goal asks for it.</summary>
    public void TriggerCollect(TBlockColor kind, Position cell) => AddCollect(FindColorCollectIndex(kind), kind, cell, cell);

    /// <summary>Counts one for a goal at once, and lets it fly there. A full goal takes no more.</summary>
    /// <param name="eatPos">The match that ate it, or no cell.</param>
    public void AddCollect(int slot, TBlockColor kind, Position cell, Position eatPos)
    {
        if (slot < 0 || !IsUnfinished(slot))
        {
            return;
        }

        Playing.CollectCount[slot]++;
        Area.Scores.GoalFlightsEnd = Area.CurTime + Settings.GoalFlight;
        Area.Turn.NeedCheckStageFinished = true;
        Listener.GoalCollected(slot, kind, cell, eatPos, Settings.GoalFlight);
    }

    /// <summary>Counts a piece whose eating has begun. A flying bomb counts for its own goal where it lands.</summary>
    public void CollectPiece(LogicBlock block)
    {
        int slot = block.CollectIndex;
        if (slot < 0 || block.special == TSpecialBlock.RandomBox
            || Area.Phase.Flow != TGameFlow.EGameState_Playing && Area.Phase.Effect == TSpecialEffect.ENone)
        {
            return;
        }

        TBlockColor kind = Playing.CollectColors[slot];
        if (block.special != TSpecialBlock.FlyBomb || GameUitil.IsPlainColor(kind))
        {
            AddCollect(slot, kind, block.Cell, block.eatLinePos);
        }
    }

    /// <summary>Marks how a cell's layers relate to the goals.</summary>
    public void RefreshGridData(Position cell)
    {
        ref GridData data = ref Area.GridDatas[cell];
        data.IsCollectTarget = false;
        data.IsIndirectionEatGrid = false;
        foreach (GridFlag flag in GameUitil.IndirectionEatGridFlag)
        {
            if (!Playing.CheckFlag(cell, flag))
            {
                continue;
            }

            data.IsIndirectionEatGrid = true;
            int slot = FindColorCollectIndex(GameUitil.GetColorByGridFlag(flag, cell.ToInt(), Playing));
            if (slot >= 0 && IsUnfinished(slot))
            {
                data.IsCollectTarget = true;
                return;
            }
        }
    }

    private static bool IsOfKind(LogicBlock piece, TBlockColor kind) =>
        piece.color == kind && piece.special != TSpecialBlock.Rainbow || kind switch
        {
            TBlockColor.XBomb => piece.special == TSpecialBlock.XBomb,
            TBlockColor.WenXiang or TBlockColor.TimeBomb or TBlockColor.Bomb or TBlockColor.LineBomb or TBlockColor.ColorBomb
                or TBlockColor.Virus or TBlockColor.FissionVirus or TBlockColor.SuperVirus => GameUitil.GetBlockColor(piece.special) == kind,
            _ => false,
        };

    private int CountLayers(TBlockColor kind) => kind switch
    {
        TBlockColor.BigGrid1 or TBlockColor.BigGrid2 or TBlockColor.BigGrid3 => Playing.Count(GridFlag.BigBlock),

        // Its hits are its petals.
        TBlockColor.Flower => 0,
        _ => Playing.CountOf(kind),
    };
}
