namespace Game.App;

/// <summary>What waits for a player who comes back after a reminder.</summary>
public enum PushType
{
    Text = 1,
    Likes,
    FriendRequests,
    Reward,
}
