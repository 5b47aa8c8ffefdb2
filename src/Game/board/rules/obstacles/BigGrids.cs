using Foundation;

namespace Game.Board;

/// <summary>Big blocks lie over several cells and break as one.</summary>
internal sealed class BigGrids(GameArea area) : BoardRule(area)
{
    /// <summary>What a big block takes off the cells that it covers.</summary>
    private static readonly GridFlag Covered = GridFlag.GenerateCap | CellLayers.NotDropAble & ~(GridFlag.BigBlock | GridFlag.TreasureBox);

    /// <summary>The flags of a cell once a big block lies over it.</summary>
    public static GridFlag Cover(GridFlag flags) => (flags & ~Covered) | GridFlag.NotGenerateCap | GridFlag.BigBlock;

    /// <summary>Places those of the stage. One that has no room is left out.</summary>
    public void SetUp()
    {
        foreach ((int key, int id) in Area.Loaded.BigGridsMap)
        {
            if (!AddBigGrid(id, Position.CreatePosition(key)))
            {
                Log.Error($"A big block of kind {id} has no room at {Position.CreatePosition(key)}, or isn't known");
                Playing.BigGridsMap.Remove(key);
            }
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
            Area.Score.AddProgress(CellLayers.Of(GridFlag.BigBlock).Points, cell);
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
        Area.Counters.CountHit(goal);
        Area.Goals.TriggerCollect(goal, anchor);
        Playing.BigGridsMap.Remove(anchor.ToInt());
        Area.GridDatas[anchor].isBeingRemoved = false;
        foreach (Position cell in kind.CellsAt(anchor))
        {
            Area.GridDatas[cell].bigGridData = null;
            Area.CellObstacles.Open(cell, GridFlag.BigBlock);
            Area.Goals.RefreshGridData(cell);
            Listener.CellChanged(cell);
        }
    }

    /// <summary>Turns the covered cells into one big block; false and nothing done when one of them is missing.</summary>
    public bool AddBigGrid(int id, Position anchor)
    {
        if (!Settings.BigGrids.TryGetValue(id, out BigGridData? kind) || !kind.CellsAt(anchor).All(CanCover))
        {
            return false;
        }

        foreach (Position cell in kind.CellsAt(anchor))
        {
            Playing.GridData[cell] = Cover(Playing.GridData[cell]);
            Area.GridDatas[cell].bigGridData = kind;
            Area.GridDatas[cell].bigGridAttachTo = anchor;
            Area.MakeBlockFree(cell);
            Listener.CellChanged(cell);
        }

        Area.GridDatas[anchor].hp = kind.Strenth;
        return true;
    }

    private bool CanCover(Position cell) =>
        GameArea.CheckPosAvailable(cell) && Area.IsUsed(cell) && Area.GridDatas[cell].bigGridData is null;

    /// <summary>Marks the whole block as hit in this wave; false when it was.</summary>
    private bool MarkBigGrid(BigGridData kind, Position anchor)
    {
        if (kind.CellsAt(anchor).Any(cell => Area.GridDatas[cell].hasProcessThingsAround))
        {
            return false;
        }

        foreach (Position cell in kind.CellsAt(anchor))
        {
            Area.GridDatas[cell].hasProcessThingsAround = true;
        }

        return true;
    }
}
