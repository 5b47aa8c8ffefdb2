namespace Game.Social;

/// <summary>What the network makes of a request to connect.</summary>
public enum SocialAnswer
{
    Done,
    Cancel,
    Fail,

    /// <summary>It stays silent, until the wait runs out.</summary>
    None,
}
