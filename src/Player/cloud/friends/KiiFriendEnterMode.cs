namespace Game.Cloud;

/// <summary>How a friend came to the game.</summary>
public enum KiiFriendEnterMode
{
    SelfJoin,
    Invite,
}
