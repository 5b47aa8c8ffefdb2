namespace Game.Social;

/// <summary>There is no social network to log in to.</summary>
public static class SocialLoginManager
{
    public static SocialLoginState State => SocialLoginState.UnLogin;

    public static string NickName => "";

    public static bool HasLogined() => State == SocialLoginState.Success;

    public static string GetSocialLoginID() => "";

    public static void CancelSDKLogin()
    {
    }
}
