namespace Game.Events;

/// <summary>What a mission of the phone fare measures.</summary>
public enum ActivityPhoneFareType
{
    STAGE,
    STAR,
    LOGIN,
    CHALLENGE_RANK,
}
