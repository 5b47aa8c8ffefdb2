namespace Game.BoardView;

/// <summary>The kind of a flying picture. It decides whether it flies with the board or above the windows.</summary>
public enum EffectSprite
{
    GameElemSprite,
    UISIngleSprite,
    UIBoardSpriteOnUI,
    UISingleSpriteOnUI,
    Particle,
    GameElemSprite1,
    UIRiddleSprite,
    UIActivitySpriteOnUI,
}
