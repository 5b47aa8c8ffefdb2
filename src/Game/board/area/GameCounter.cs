namespace Game.Board;

/// <summary>How many of one kind stand on the board, and how many went.</summary>
public struct GameCounter
{
    public int currentCount;

    /// <summary>Destroyed since a birth tied to this kind last used it up.</summary>
    public int destoryCount;
}
