namespace Game.Config;

/// <summary>Where a build of the game is sold.</summary>
public enum Channel
{
    None,
    GooglePlay,
    IOS,
    ChineseAppStore,
    oppo_India,
    vivo,
}
