namespace Game.Events;

/// <summary>What an activity is about. All but <see cref="LEVEL"/> and <see cref="DAILY"/> have a time window.</summary>
public enum ActivityType
{
    LEVEL,
    NOLIMIT_HEART,
    NOLIMIT_CHALLENGE,
    DAILY,
    LUCKY_DRAW,
    PHONE_FARE,
    MISSION,
}
