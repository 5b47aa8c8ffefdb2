namespace Game.Board;

/// <summary>The player's swap: whether it may start, its time, and what comes of it.</summary>
internal sealed class Swaps(GameArea area) : BoardRule(area)
{
    /// <summary>Whether the player may swap these two now.</summary>
    public bool CanSwap(Position from, Position to) => throw new NotImplementedException();

    /// <summary>Starts the swap; false when it may not start.</summary>
    public bool MoveSelected(Position from, Position to) => throw new NotImplementedException();

    /// <summary>Each tick: moves the two pieces on and judges the swap when they have arrived.</summary>
    public void ProcessMoveBlock() => throw new NotImplementedException();

    /// <summary>Resolves a swap whose pieces have changed places; a swap that makes nothing is undone. True for a valid move.</summary>
    public bool ProcessExchange(Position p0, Position p1) => throw new NotImplementedException();
}
