namespace Game.Board;

/// <summary>What falling keeps between two ticks.</summary>
internal struct DropState()
{
    /// <summary>No column lock: rows end before it.</summary>
    public const int NoLock = 10;

    /// <summary>The side that slides into a gap first; it changes with every pass that moved something.</summary>
    public bool DropFromLeft = true;

    /// <summary>By column: from this row on nothing slides in.</summary>
    public ColumnRows SlopeDropLock = ColumnRows.All(NoLock);
    public bool SlopeLocked;

    /// <summary>By column: the lowest row with a falling or eating piece; what lies above can't be swapped. -1 = none.</summary>
    public ColumnRows SwapLock = ColumnRows.All(-1);

    /// <summary>When the belts started to move; -1 = they stand.</summary>
    public int AutoMoveStartTime = -1;
}
