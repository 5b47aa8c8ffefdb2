namespace Game.Board;

/// <summary>The board's own moves once a turn has settled, in their fixed order.</summary>
internal sealed class EndOfTurn(GameArea area) : BoardRule(area)
{
    /// <summary>Runs the rules until one needs time; called again after it, it goes on with the rest, each once for a step.</summary>
    public void OnDropEnd()
    {
        if (Area.Flow != TGameFlow.EGameState_Playing)
        {
            return;
        }

        foreach (Position cell in Area.Range)
        {
            OnDropEndResetLogicFlag(cell);
        }

        Area.Counters.CalcPowerDownAndGridElements();
        Area.Turn.StepChange = false;
        Area.Turn.Dropping = false;
        Area.StageEnd.OnGameDropFinish();
    }

    /// <summary>Clears the marks that hits leave on a cell and its piece.</summary>
    public void OnDropEndResetLogicFlag(Position cell)
    {
        ref GridData data = ref Area.GridDatas[cell];
        data.hasChangedByEat = false;
        data.hasProcessThingsAround = false;
        data.hitBy = HitType.None;
        data.noActionStep++;
        if (Area.GetBlock(cell) is { } piece)
        {
            piece.hitBy = HitType.None;
            piece.HasBeenHit = false;
            piece.IsRealEat = false;
            piece.eatLinePos = Position.UnAvailablePos;
            piece.hittingCount = 0;
        }
    }

    /// <summary>The goals are met: what the rules still had to do is dropped.</summary>
    public void OnStageFinished() => throw new NotImplementedException();
}
