namespace Game.OutOfReach;

/// <summary>What was last heard of the advertisement of a placement.</summary>
public enum AdState
{
    None,
    Loaded,
    Click,
    Played,
    Cancel,
    Error,
    Reward,
    Requesting,
}
