using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Social;

/// <summary>The ways out of an account. Its progress stays in the cloud and leaves the save.</summary>
public sealed partial class SocialLoginManager
{
    /// <summary>Ends the program too: all that runs still holds the old progress.</summary>
    public void LogOut()
    {
        ForgetAccount();
        LocalUser.Current.GameStatistics = null;
        News.Tell(SocialNews.LoggedOut);
    }

    /// <summary>Begins anew without ending the program.</summary>
    public void ResetAccountToNewUser()
    {
        ForgetAccount();
        LocalData.LoadLocalData();
        LocalUser.Current.InitStatisticsData("");
        LocalUser.Current.GameStatistics!.Init();
        BaseManager.ReloadAll();
        News.Tell(LoginNews.ProgressReplaced);
        Cloud.AutoLogin();
    }

    private void ForgetAccount()
    {
        LoginType.Delete();
        HasLoggedIn.Delete();
        _curLoginAdapter.CancelAuthorize();
        Cloud.LogOut();
        CloudStore.Instance!.ClearLocalProgress();
        CurrentLoginState = SocialLoginState.UnLogin;
    }
}
