namespace Game.Social;

/// <summary>There is no social network to log in to.</summary>
public static class SocialLoginManager
{
    public static SocialLoginState State => SocialLoginState.UnLogin;

    public static bool HasLogined() => State == SocialLoginState.Success;
}
