namespace Game.Map;

/// <summary>Who speaks a line of a scene.</summary>
public enum ActiveHead
{
    Left,
    Right,
    Both,
    None,
}
