namespace Game.Board;

/// <summary>The eight ways from a cell; the first four are its side neighbours, in the order in which rules try them.</summary>
public enum TDirection
{
    EDir_Up,
    EDir_Right,
    EDir_Down,
    EDir_Left,
    EDir_UpRight,
    EDir_DownRight,
    EDir_LeftDown,
    EDir_LeftUp,
}
