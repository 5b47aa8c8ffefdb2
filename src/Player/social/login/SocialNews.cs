namespace Game.Social;

/// <summary>What has become of the social login.</summary>
public enum SocialNews
{
    /// <summary>The network is being asked who the player is.</summary>
    Asked,

    /// <summary>The state has changed.</summary>
    Moved,

    /// <summary>The account is named after the social id, and has its name and coins.</summary>
    Connected,

    /// <summary>The account has left the save. All that runs still holds its progress.</summary>
    LoggedOut,
}
