namespace Engine.Ui;

/// <summary>The side at which a partly filled picture begins.</summary>
public enum FillFrom
{
    Left,
    Right,
    Top,
    Bottom,
}
