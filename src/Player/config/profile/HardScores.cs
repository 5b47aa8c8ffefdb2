namespace Game.Config;

/// <summary>What tells how well somebody plays. The first two are thresholds of the score.</summary>
public enum HardScores
{
    EasyScore,
    HardScore,
    WrongCollectColor,
    WrongCollectIce,
    WrongCollectNut,
    WrongMove,
    NoBomb,
    WrongClick,
    NoMoreMove,
    SlowAct1,
    SlowAct2,
    MissBomb,
    WrongMoves,
    SkipFTUE,
    FastPassLevel,
    FoundBombs,
    KeepGettingBombs,
    FastAct1,
    FastAct2,
    PassLevelUp,
    PassLevelDown,
    Challenge20,
    Challenge100,
    HaveyUser,
    LightUser,
}
