namespace Game.Board;

/// <summary>Why a game was lost.</summary>
public enum TGameFailReason
{
    None,
    ScoreNotEnough,
    TimeBombIsBombed,
    StepLimit,

    /// <summary>No arrangement of the pieces offers a move.</summary>
    CanNotRestore,
    StepLimitAndTimeBombIsBombed,
    QuitBySelf,
}
