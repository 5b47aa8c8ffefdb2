namespace Game.Board;

/// <summary>The swap that is being carried out.</summary>
internal struct SwapState()
{
    public Position From = Position.UnAvailablePos;
    public Position To = Position.UnAvailablePos;
    public int StartTime;
    public int Duration;
    public bool IsRunning;

    /// <summary>It made nothing, and the pieces go back.</summary>
    public bool ChangeBack;

    /// <summary>The exchange booster needs no match.</summary>
    public bool ByItem;

    /// <summary>What hangs in a swap doesn't fall.</summary>
    public readonly bool Holds(Position cell) => IsRunning && (cell == From || cell == To);
}
