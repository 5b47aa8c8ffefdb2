namespace Game.BoardView;

/// <summary>Which part of a number stands on its object.</summary>
public enum NumberAlign
{
    Left,
    Right,
    Center,
}
