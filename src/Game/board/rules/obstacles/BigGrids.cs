namespace Game.Board;

/// <summary>Big blocks lie over several cells and break as one.</summary>
internal sealed class BigGrids(GameArea area) : BoardRule(area)
{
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
        Area.Counters.CountHit(goal);
        Area.Goals.TriggerCollect(goal, anchor);
        Playing.BigGridsMap.Remove(anchor.ToInt());
        Area.GridDatas[anchor].isBeingRemoved = false;
        foreach (Position offset in kind.PositionArray)
        {
            var cell = new Position(anchor.x + offset.x, anchor.y + offset.y);
            Area.GridDatas[cell].bigGridData = null;
            Area.CellObstacles.Open(cell, GridFlag.BigBlock);
            Area.Goals.RefreshGridData(cell);
            Listener.CellChanged(cell);
        }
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
}
