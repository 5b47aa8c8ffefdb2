using Game.App;
using Game.Social;

namespace Game.Cloud;

/// <summary>The login of a <see cref="PlayerDay"/>. That of a start begins while the game still loads.</summary>
internal static class FirstLogin
{
    public static void Try()
    {
        if (CloudLoginManager.Instance is not { } login)
        {
            return;
        }

        if (CloudInitializing.Instance is null or { IsOffLine: true })
        {
            login.OffLineMode();
            return;
        }

        LoginTrack.Try();
        News.Tell(LoginNews.Begun);
        login.AutoLogin();
        if (SocialLoginManager.HasLogined())
        {
            SocialLoginManager.Instance.Login();
        }
    }

    /// <summary>Without a cloud, what else follows a login begins once the game has loaded.</summary>
    public static void GoOnWithoutAccount()
    {
        if (CloudLoginManager.Instance is { CurrLoginState: KiiLoginState.OffLine })
        {
            LoginDay.Count();
            AfterLogin.Run();
        }
    }
}
