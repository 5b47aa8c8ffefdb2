namespace Engine.Ui;

/// <summary>Which point of a widget stands at its object's place.</summary>
public enum Pivot
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}
