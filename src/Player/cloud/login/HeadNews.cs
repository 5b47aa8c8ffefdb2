namespace Game.Cloud;

/// <summary>What has become of the player's own head.</summary>
public enum HeadNews
{
    /// <summary>The player has chosen a built-in one.</summary>
    Chosen,

    /// <summary>The account has brought a photo.</summary>
    PhotoKnown,

    /// <summary>The social network has a photo, and the cloud has its copy already.</summary>
    PortraitKnown,

    /// <summary>The player has left the account, and their photo with it.</summary>
    PhotoLeft,
}
