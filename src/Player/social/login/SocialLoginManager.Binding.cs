using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Social;

/// <summary>The last step of a social login: the account takes on the id, the name and the picture.</summary>
public sealed partial class SocialLoginManager
{
    /// <summary>Account and player are called as they have connected, and the account is found by that name from elsewhere.</summary>
    public void TakeOnName()
    {
        CloudGameUser account = Cloud.CurrentUser;
        if (account.Account == MyInfo.Id)
        {
            LocalUser.Current.DisplayName = account.DisplayName = account.SocialName = MyInfo.NickName;
        }
    }

    private void BindToCloudServer()
    {
        CloudGameUser account = Cloud.CurrentUser;
        if (string.IsNullOrEmpty(account.UserId))
        {
            Log.Error("fb 登录发生意外!userid is null");
            ChangeSDKState(SocialLoginState.Failed);
        }
        else if (account.Account == MyInfo.Id)
        {
            SocialTrack.Step("DirectLogin");
            ConnectionGold.CancelUnlessDueFor(account.UserId);
            TakeOnProfile();
        }
        else
        {
            SocialTrack.Step("StartBind");
            Cloud.RegeisterToLoginWithSocial(MyInfo.Id, MyInfo.NickName, MyInfo.PlatformHeadUrl, OnBound, OnNotBound);
        }
    }

    private void OnBound()
    {
        if (CurrentLoginState == SocialLoginState.LoginingToKii)
        {
            SocialTrack.Report("SocialLogin:Logined", "SocialLogin:Authorized");
            Analytics.AttributionEvent(GameEnviroment.Instance.AttributionSocialBind);
            TakeOnProfile();
        }
    }

    private void OnNotBound()
    {
        SocialTrack.Step("RegisterToKiiFailed");
        ChangeSDKState(SocialLoginState.Failed);
    }

    private void TakeOnProfile()
    {
        TakeOnName();
        if (MyInfo.PlatformHeadUrl is { Length: > 0 } address)
        {
            TakeOnHead(address);
        }

        ChangeSDKState(SocialLoginState.Success);
    }

    /// <summary>The cloud gets its copy only once.</summary>
    private static void TakeOnHead(string address)
    {
        if (Cloud.CurrentUser.HeadUrl.Contains("kii"))
        {
            News.Tell(HeadNews.PortraitKnown);
        }
        else
        {
            HeadPictures.Waiting.Value = address;
            Cloud.SaveHeadImg(address, null);
        }
    }
}
