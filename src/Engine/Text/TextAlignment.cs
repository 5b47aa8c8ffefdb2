namespace Engine.Text;

public enum TextAlignment
{
    /// <summary>Towards the pivot.</summary>
    Automatic,
    Left,
    Center,
    Right,
}
