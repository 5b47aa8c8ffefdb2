namespace Game.Social;

/// <summary>How far the social login has come. It is not saved: a start with a valid authorisation begins with success.</summary>
public enum SocialLoginState
{
    UnLogin,

    /// <summary>Only a new attempt leads out of it.</summary>
    Failed,

    /// <summary>The network asks the player.</summary>
    LoginingToSDK,

    /// <summary>The cloud's login is waited for, or the account is being bound.</summary>
    LoginingToKii,
    Success,
}
