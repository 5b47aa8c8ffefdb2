namespace Game.Board;

/// <summary>Looks for a move while the player thinks, and calls for a reshuffle when there is none.</summary>
internal sealed class Hints(GameArea area) : BoardRule(area)
{
    /// <summary>Finds the best move into GameArea.HelpBlocks; false when none is left.</summary>
    public bool Help() => throw new NotImplementedException();

    /// <summary>Forgets the hint and starts its clock anew.</summary>
    public void ClearHelpPoint() => throw new NotImplementedException();

    /// <summary>Each tick: the hint clock.</summary>
    public void ProcessHelp() => throw new NotImplementedException();
}
