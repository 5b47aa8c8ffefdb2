namespace Game.Board;

/// <summary>Where a pre-game item comes from, in the order in which they are applied.</summary>
public enum PreGameSource
{
    Free,
    Subscription,
    TimedRainbow,

    /// <summary>By the player, from the inventory.</summary>
    Chosen,
}
