using System.Collections;
using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Social;

namespace Game.Cloud;

/// <summary>The first login of a run, which begins while the game still loads.</summary>
internal sealed class LoginFeature : Feature
{
    public override string? Moving => GlobalVars.InitFinished && CloudLoginManager.Instance?.CurrLoginState == KiiLoginState.Logining ? "the login" : null;

    public override void Create()
    {
        if (CloudLoginManager.Instance is { } login)
        {
            TryToLogin(login);
        }
    }

    public override void AddTo(Dump dump) => dump.Add("login", () => CloudLoginManager.Instance is not { } login ? [] : new JsonObject
    {
        ["today"] = LocalUser.Current.LoginToServerCountToday,
        ["uploading"] = login.IsUploadingUserData,
        ["accountStage"] = login.CurrentUser.AvailabeStage,
        ["newProgress"] = login.GetNewProgress,
    });

    public override void AddTo(Script script, InputCommands hand) => script.Add("until login", line => GameCommands.Until(
        line,
        2,
        static () => GlobalVars.InitFinished && CloudLoginManager.Instance is { CurrLoginState: not KiiLoginState.Logining, IsUploadingUserData: false },
        static () => $"the login is at {CloudLoginManager.Instance?.CurrLoginFlow}"));

    private static void TryToLogin(CloudLoginManager login)
    {
        if (CloudInitializing.Instance is null or { IsOffLine: true })
        {
            login.OffLineMode();
            BaseApplication.BaseSingleton.StartCoroutine(GoOnWithoutAccount());
            return;
        }

        LoginTrack.Try();
        UICloudConnect.ShowWifiState();
        login.AutoLogin();
        if (SocialLoginManager.HasLogined())
        {
            SocialLoginManager.Instance!.Login();
        }
    }

    private static IEnumerator GoOnWithoutAccount()
    {
        while (!Match3Application.Singleton.LoadingFinished)
        {
            yield return null;
        }

        LoginDay.Count();
        AfterLogin.Run();
    }
}
