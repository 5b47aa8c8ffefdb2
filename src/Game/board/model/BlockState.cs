namespace Game.Board;

/// <summary>What a piece is doing.</summary>
public enum BlockState
{
    Normal,

    /// <summary>Held by a cage, a treasure box or a closed door: it neither falls nor swaps.</summary>
    Locked,
    Moving,

    /// <summary>Arrived, but not yet settled and checked for a match.</summary>
    MovingEnd,
    Eating,
}
