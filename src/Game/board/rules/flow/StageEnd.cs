namespace Game.Board;

/// <summary>Decides whether a game at rest is won, lost, or goes on.</summary>
internal sealed class StageEnd(GameArea area) : BoardRule(area)
{
    /// <summary>A turn has ended: tells of it, starts the counts of the next, and looks at time bombs.</summary>
    public void OnGameDropFinish() => throw new NotImplementedException();

    /// <summary>Each tick: at real rest, goals first, then steps.</summary>
    public void CheckStageFinish() => throw new NotImplementedException();

    /// <summary>The game is lost.</summary>
    public void EndGameFailed(TGameFailReason reason) => throw new NotImplementedException();

    /// <summary>The game is won, the bonus phase included.</summary>
    public void EndGameWon() => throw new NotImplementedException();

    /// <summary>Plays on after a loss.</summary>
    public bool Continue(int steps) => throw new NotImplementedException();

    /// <summary>The player gives up.</summary>
    public bool Quit() => throw new NotImplementedException();
}
