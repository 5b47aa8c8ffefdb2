namespace Game.Board;

/// <summary>The board's own moves once a turn has settled, in their fixed order.</summary>
internal sealed class EndOfTurn(GameArea area) : BoardRule(area)
{
    /// <summary>Runs the rules until one needs time; called again after it, it goes on with the rest, each once for a step.</summary>
    public void OnDropEnd() => throw new NotImplementedException();

    /// <summary>Clears the marks that hits leave on a cell and its piece.</summary>
    public void OnDropEndResetLogicFlag(Position cell) => throw new NotImplementedException();

    /// <summary>The goals are met: what the rules still had to do is dropped.</summary>
    public void OnStageFinished() => throw new NotImplementedException();
}
