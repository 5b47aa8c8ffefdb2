namespace Game.Events;

/// <summary>Whether an activity's pictures are the game's own or downloaded.</summary>
public enum IconType
{
    SPRITE,
    TEXTURE,
}
