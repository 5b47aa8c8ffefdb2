namespace Game.Board;

/// <summary>The phase of a running game.</summary>
public enum TGameFlow
{
    /// <summary>No move is left; the reshuffle is announced.</summary>
    EGameState_ResortAnim,
    EGameState_Playing,

    /// <summary>A timed effect runs.</summary>
    EGameState_EffectTime,
    EGameState_BonusPhaseAnim,

    /// <summary>The goals are met; the specials left go off.</summary>
    EGameState_EndEatingSpecial,

    /// <summary>The goals are met; the steps left become specials.</summary>
    EGameState_EndStepRewarding,
    EGameState_End,
    EGameState_UnStart,

    /// <summary>A tutorial step holds the board.</summary>
    EGameState_FTUE,
}
