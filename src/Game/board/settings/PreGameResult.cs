namespace Game.Board;

/// <summary>What became of a pre-game item.</summary>
public enum PreGameResult
{
    Applied,

    /// <summary>The board has no plain piece for it: its owner gets it back.</summary>
    NoPiece,

    /// <summary>The stage or its lesson allows none. It isn't used up, and holds back all that would follow.</summary>
    Refused,
}
