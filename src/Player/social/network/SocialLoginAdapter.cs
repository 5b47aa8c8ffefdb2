namespace Game.Social;

/// <summary>The game's only way to a social network.</summary>
public abstract class SocialLoginAdapter
{
    /// <summary>
    /// Answers on a later tick: with <see cref="SocialLoginManager.FillUserData"/> and a request for
    /// <see cref="SocialLoginState.LoginingToKii"/>, or with one for <see cref="SocialLoginState.Failed"/>.
    /// </summary>
    public abstract void Authorize(int loginType);

    /// <summary>Forgets the authorisation, and gives up one that is being asked for.</summary>
    public abstract void CancelAuthorize();

    public abstract bool IsAuthorizedValid();

    public abstract void RefreshHead();

    public abstract string GetSocialLoginID();

    /// <summary>The login has ended well, and shall outlast this run.</summary>
    public abstract void SaveAuthorizeState();
}
