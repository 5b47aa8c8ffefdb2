using Game.App;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;
using Game.Map;

namespace Game.Social;

/// <summary>The ways out of an account. Its progress stays in the cloud and leaves the save.</summary>
public sealed partial class SocialLoginManager
{
    /// <summary>From the map back to the title, behind the loading screen.</summary>
    public static void LogOutToLoginUI(Action? callback)
    {
        if (GameEnviroment.CheckIsSDK("wechat"))
        {
            DB.DeleteAll();
        }

        if (Windows.IsVisible<UILogin>())
        {
            callback?.Invoke();
            return;
        }

        UILoading.ShowLoading(() =>
        {
            Windows.CloseFront();
            HudManager.Instance?.HideAllItem(false);
            Timer.AddDelayFunc(FtueManager.IsLoadingFinished, (Action)ShowTitle + callback);
        });
    }

    /// <summary>Ends the program too: all that runs still holds the old progress.</summary>
    public void LogOut()
    {
        ForgetAccount();
        LocalUser.Current.GameStatistics = null;
        BaseApplication.BaseSingleton.Quit();
    }

    /// <summary>Begins anew without ending the program.</summary>
    public void ResetAccountToNewUser()
    {
        ForgetAccount();
        LocalData.LoadLocalData();
        LocalUser.Current.InitStatisticsData("");
        LocalUser.Current.GameStatistics!.Init();
        BaseManager.ReloadAll();
        MapController.Instance?.ChangeMapArea(0, bforce: true);
        Cloud.AutoLogin();
    }

    private static void ShowTitle()
    {
        FtueManager.Instance!.LoadStageFtue(FtueType.Map);
        GlobalVars.BackToLoginUIStep1();
        GlobalVars.BackToLoginUIStep2();
        Windows.Get<UILogin>().ShowWindow();
        GlobalVars.Sounds?.PlayMusic("MapMusic");
        UILoading.HideLoading();
    }

    private void ForgetAccount()
    {
        DB.DeleteKey(LoginTypeKey);
        DB.DeleteKey(LoginStateKey);
        _curLoginAdapter.CancelAuthorize();
        Cloud.LogOut();
        CloudStore.Instance!.ClearLocalProgress();
        CurrentLoginState = SocialLoginState.UnLogin;
    }
}
