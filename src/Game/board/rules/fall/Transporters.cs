namespace Game.Board;

/// <summary>Closed belts carry their pieces one cell on after each step.</summary>
internal sealed class Transporters(GameArea area) : BoardRule(area)
{
    /// <summary>Whether some belt of the stage can move at all; an open one never does.</summary>
    public bool HasAutoPortal() => throw new NotImplementedException();

    /// <summary>Starts the belts; false when none can move now.</summary>
    public bool ProcessPortalMoveStart() => throw new NotImplementedException();

    /// <summary>Each tick: ends a move whose time is over.</summary>
    public void ProcessPortalMoveEnd() => throw new NotImplementedException();
}
