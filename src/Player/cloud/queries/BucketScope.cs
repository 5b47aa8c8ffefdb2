namespace Game.Cloud;

/// <summary>Whose a bucket is.</summary>
public enum BucketScope
{
    /// <summary>Shared by all players.</summary>
    Application,
    Group,

    /// <summary>Private to the account that is logged in.</summary>
    User,
}
