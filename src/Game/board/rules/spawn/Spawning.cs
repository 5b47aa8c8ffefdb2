namespace Game.Board;

/// <summary>Decides what a new piece is: a nut, one of the stage's specials, or a plain colour.</summary>
internal sealed class Spawning(GameArea area) : BoardRule(area)
{
    /// <summary>Makes the piece of an empty cell and counts it in. False only when no colour avoids a line; the piece then stays.</summary>
    public bool CreateBlock(Position cell, int birthY, bool avoidLine) => throw new NotImplementedException();

    /// <summary>A colour of the stage, by the board's own chance.</summary>
    public TBlockColor GetRandomColor() => throw new NotImplementedException();

    /// <summary>The next colour of the stage, the first after the last.</summary>
    public TBlockColor GetNextColor(TBlockColor color) => throw new NotImplementedException();
}
