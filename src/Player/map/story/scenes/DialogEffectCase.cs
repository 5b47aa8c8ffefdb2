namespace Game.Map;

/// <summary>What can happen with a line of a scene. The table Dialog names them by their numbers.</summary>
public enum DialogEffectCase
{
    FlashFrontColorIn,
    FlashFrontColorOut,
    ChangeColorTo,
    ChangeMusic,
    PlaySound,
    Shake,
    FlashColorIn,
    FlashColorOut,
}
