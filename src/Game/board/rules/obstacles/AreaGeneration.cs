namespace Game.Board;

/// <summary>What a destroyed syrup spreads, and in which shape.</summary>
internal sealed class AreaGeneration(GameArea area) : BoardRule(area)
{
    /// <summary>Lays jelly at once and puts the rest into GameArea.GenAreaBlocks.</summary>
    public void GenAreaElements(Position cell) => throw new NotImplementedException();

    /// <summary>Applies what waits for the end of the turn.</summary>
    public void GenAreaBlockWhenDropEnd() => throw new NotImplementedException();
}
