namespace Game.BoardView;

/// <summary>A door, and whether it warns that the next step turns it.</summary>
public enum DoorLook
{
    None,
    Open,
    AboutToClose,
    Closed,
    AboutToOpen,
}
