namespace Game.Board;

/// <summary>What came of a tap of the editor. Only <see cref="Done"/> and <see cref="Linked"/> change the board.</summary>
public enum EditOutcome
{
    Done,
    NoPiece,
    NoItem,

    /// <summary>The cell will do as the start of a portal or belt.</summary>
    LinkBegun,
    LinkTaken,
    LinkFailed,
    Linked,

    /// <summary>From here on the tap is refused as a whole, and there is nothing to undo.</summary>
    Busy,
    NoRoom,
}
