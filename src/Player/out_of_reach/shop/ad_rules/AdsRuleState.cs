namespace Game.OutOfReach;

/// <summary>What a rule says to an advertisement. Those with "Sub" are reasons only: the placement's own limit was hit.</summary>
public enum AdsRuleState
{
    NotOpen,
    NotArrivedStage,
    NotArrivedStage_Sub,
    SpaceError,
    SpaceErrot_Sub,
    LimitPopCount,
    LimitPopCount_Sub,
    ADNotReady,
    Success,
}
