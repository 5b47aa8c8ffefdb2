namespace Game.Board;

/// <summary>An effect that takes time and holds the player back meanwhile.</summary>
public enum TSpecialEffect
{
    ENone,
    EAllDir,

    /// <summary>Three columns, then three rows.</summary>
    EAllDirBig,
    EEatAColor,
    EEatAllColor,
    EBigBomb,
    EEatAColorNDXBomb,
    EEatAColorNDBomb,
    EEatAColorNDDir,
    EEatAColorNDFlyBomb,
    EResortEffect,
    ERestartEffect,
    EStartEffect,
    EEatAllByFlame,
}
