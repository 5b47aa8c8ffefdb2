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

    /// <summary>How many cells the hint held that this swap cleared.</summary>
    public int Hinted;

    /// <summary>What is eaten now is the player's own doing: the first match of the swap.</summary>
    public bool IsExchangeMatch;

    /// <summary>What hangs in a swap doesn't fall.</summary>
    public readonly bool Holds(Position cell) => IsRunning && (cell == From || cell == To);
}
