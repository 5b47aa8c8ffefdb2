using System.Globalization;
using System.Text.Json.Nodes;
using Game.App;
using Game.Config;
using Game.Social;

namespace Game.Cloud;

/// <summary>One attempt to tie a social id to an account, so that another save finds the same progress.</summary>
internal sealed class SocialBinding(CloudLoginManager login, string platformid, Action? onSuccess, Action? onError)
{
    private readonly CloudGameUser _user = login.CurrentUser;

    public void Begin(string nickName, string headUrl) =>
        new CloudGameUser { Account = platformid, Passward = CloudInitializing.Instance!.Password }.Login((found, state) =>
        {
            if (_user != login.CurrentUser)
            {
                onError?.Invoke();
            }
            else if (state.ResponseSuccess)
            {
                CloudLog.Log("[kiicloud] find social account in server!");
                ConnectionGold.CancelUnlessDueFor(found.UserId);
                ChangeAccount();
            }
            else if (_user.IsConnected)
            {
                MakeAnother(nickName, headUrl);
            }
            else
            {
                Rename(nickName, headUrl);
            }
        });

    /// <summary>The present account is known by somebody else's social id, and they must find it again.</summary>
    private void MakeAnother(string nickName, string headUrl)
    {
        CloudLog.Log("[kiicloud] make an account for the social id");
        CloudGameUser account = LoginSteps.NewAccount(login, platformid);
        account.LoadFrom(Profile(nickName, headUrl));
        account.Register((_, state) =>
        {
            if (state.ResponseSuccess)
            {
                ChangeAccount();
            }
            else
            {
                EndWithout(state);
            }
        });
    }

    /// <summary>The record stays as it was if the server doesn't take the name.</summary>
    private void Rename(string nickName, string headUrl)
    {
        CloudLog.Log("[kiicloud] regeister social account in server!");
        ConnectionGold.PromiseTo(_user.UserId!);
        JsonObject changes = Profile(nickName, headUrl);
        OnceSaved.Do(_ => _user.Write(changes, state =>
        {
            if (state.ResponseSuccess)
            {
                _user.LoadFrom(changes);
                login.Account = platformid;
                onSuccess?.Invoke();
            }
            else
            {
                EndWithout(state);
            }
        }));
    }

    private JsonObject Profile(string nickName, string headUrl) => new()
    {
        ["loginName"] = platformid,
        ["displayName"] = nickName,
        ["HeadUrl"] = HeadPictures.Plain(headUrl),
        ["Version"] = GameEnviroment.Instance.clientVersionNumber.ToString(CultureInfo.InvariantCulture),
        ["UserType"] = (int)KiiUserType.SocialUser,
        ["NewSocialUser"] = 1,
        ["SocialName"] = nickName,
    };

    /// <summary>The server hasn't given the social id to the account that asked for it.</summary>
    private void EndWithout(CloudRequestState state)
    {
        if (state.ResponseCode == CloudRequestState.Conflict)
        {
            CloudLog.Log("[kiicloud] server social account is exist!");

            // Whoever was quicker has had the coins.
            GlobalVars.GiveFacebookGold = 0;
            ChangeAccount();
        }
        else
        {
            Fail();
        }
    }

    /// <summary>To the one that the social id leads to.</summary>
    private void ChangeAccount() => login.OnRegistered(onSuccess, platformid);

    private void Fail()
    {
        CloudLog.Log("[kiicloud] bind social account failed!");

        // The old account is still there, and a retry finds it from the beginning.
        login.ChangeLoginFlow(KiiLoginFlow.None);
        login.ChangeLoginState(KiiLoginState.LoginFailed);
        onError?.Invoke();
    }
}
