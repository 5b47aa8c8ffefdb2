using System.Globalization;
using Foundation;
using Game.App;
using Game.Config;
using Game.Social;

namespace Game.Cloud;

/// <summary>
/// The way to a login: by the token, or by registering and then by name; then the share data, then the merge of the profile.
/// Each answer leads to the next step or to <see cref="KiiLoginState.LoginFailed"/>.
/// </summary>
internal sealed class LoginSteps(CloudLoginManager login)
{
    private static readonly string[] EmptyLists = ["Scores", "Stars", "RiddleStars", "Items"];

    private Action? _onLoginSuccess;

    private static CloudInitializing Endpoint => CloudInitializing.Instance!;

    private CloudGameUser User => login.CurrentUser;

    /// <summary>As it is registered: the merge brings it the rest of the profile.</summary>
    public static CloudGameUser NewAccount(CloudLoginManager login, string account)
    {
        LocalUser profile = LocalUser.Current;
        GameEnviroment enviroment = GameEnviroment.Instance;
        var user = new CloudGameUser
        {
            Account = account,
            Passward = Endpoint.Password,
            DisplayName = profile.GetDisplayName(),

            // A save that has outlived its account keeps its face.
            HeadUrl = DB.HasKey(nameof(profile.LocalHead)) ? profile.LocalHead : login.PickHead(),
            UserType = KiiUserType.NewAnonymousUser,
            AvailabeStage = profile.StageAvailableCount,
            FinishedStageCount = profile.FinishedStageCount,
            TotalStar = profile.TotalStar,
            ChallengeLevel = -1,
            ChallengeRank = 0,
            ["NeedMoveHeadToNextStage"] = profile.NeedMoveHeadToNextStage,
            ["LastLoginPlatform"] = 0,
            ["JoinVersion"] = enviroment.clientVersionNumber.ToString(CultureInfo.InvariantCulture),
            ["JoinConfigVersion"] = 0,
            ["Device"] = enviroment.Platform.ToString(),
            ["ChannelName"] = enviroment.ChannelName,
        };
        Array.ForEach(EmptyLists, key => user[key] = "0");

        // The cloud has lost the account of somebody who is connected. It is made anew under their social id.
        if (SocialLoginManager.HasLogined())
        {
            user.SocialName = SocialLoginManager.NickName;
        }

        return user;
    }

    public void Begin()
    {
        _onLoginSuccess = null;
        if (Endpoint.Token.Length == 0)
        {
            CloudLog.Log("[kiicloud] Register Login");
            RegisterToLogin();
        }
        else
        {
            CloudLog.Log("[kiicloud] Token Login");
            LoginKiiWithToken();
        }
    }

    public void Resume()
    {
        Action step = login.CurrLoginFlow switch
        {
            KiiLoginFlow.TryRegisterUser => RegisterToLogin,
            KiiLoginFlow.TryLoginAccount => () => Login(login.Account, null),
            KiiLoginFlow.TryLoginWithToken => LoginKiiWithToken,
            KiiLoginFlow.TryGetShareData => LoadPublicData,
            _ => Begin,
        };
        step();
    }

    /// <param name="onSuccess">Runs at the end of the whole login.</param>
    public void Login(string useraccount, Action? onSuccess)
    {
        _onLoginSuccess = onSuccess;
        login.Account = useraccount;
        CloudLog.Log($"[Cloud] try login with account:{useraccount}");
        CloudGameUser user = Enter(KiiLoginFlow.TryLoginAccount, new CloudGameUser { Account = useraccount, Passward = Endpoint.Password });
        user.Login((_, state) => Continue(user, () =>
        {
            if (!state.ResponseSuccess)
            {
                Fail();
                return;
            }

            Endpoint.KeepToken();
            CountDownManager.ServerAhead.Value = (int)(user.ServerTime - GlobalVars.TimeNow).TotalSeconds;
            OnLoggedIn("User");
        }));
    }

    /// <summary>The social id while there is one, else the id of this device.</summary>
    private static string GenerateAccount()
    {
        if (SocialLoginManager.HasLogined())
        {
            if (SocialLoginManager.GetSocialLoginID() is { Length: > 0 } id)
            {
                return id;
            }

            SocialLoginManager.CancelSDKLogin();
            CloudLog.Log("Social id is null!");
        }

        return GlobalVars.GetDeviceId();
    }

    private void RegisterToLogin()
    {
        string account = login.Account = GenerateAccount();
        CloudLog.Log($"[Cloud] try to register with:{account}");
        CloudGameUser user = Enter(KiiLoginFlow.TryRegisterUser, NewAccount(login, account));
        user.Register((_, state) => Continue(user, () =>
        {
            if (state.ResponseSuccess || state.ResponseCode == CloudRequestState.Conflict)
            {
                Login(account, null);
            }
            else
            {
                login.ChangeLoginState(KiiLoginState.LoginFailed);
            }
        }));
    }

    /// <summary>Only a token that the server has refused is given up: one that didn't get there may still be good.</summary>
    private void LoginKiiWithToken()
    {
        CloudGameUser user = Enter(KiiLoginFlow.TryLoginWithToken, new CloudGameUser());
        user.LoginWithToken(Endpoint.Token, (_, state) => Continue(user, () =>
        {
            if (state.ResponseSuccess)
            {
                OnLoggedIn("Token");
            }
            else if (state.ResponseCode == CloudRequestState.Refused)
            {
                CloudLog.Log("[kiicloud] the token was refused");
                Endpoint.ForgetToken();
                RegisterToLogin();
            }
            else
            {
                Fail();
            }
        }));
    }

    private void OnLoggedIn(string by)
    {
        login.Account = User.Account ?? login.Account;
        CloudLog.Log($"[kiicloud] account: {login.Account}  number id:{User.NumberId}");
        CloudLog.Log($"[kiicloud] servertime:{User.ServerTime:s}");
        LoginTrack.Step(by);
        CloudStore.Instance!.GetGameInformation();
        LoadPublicData();
    }

    private void LoadPublicData()
    {
        CloudGameUser user = Enter(KiiLoginFlow.TryGetShareData, User);
        CloudStore.Instance!.RefreshPublicData(
            user,
            () => Continue(user, Merge),
            () => Continue(user, () => login.ChangeLoginState(KiiLoginState.LoginFailed)));
    }

    private void Merge()
    {
        LoginTrack.Step("GetData");
        login.NewProgress = NewProgress.Expect(User);
        LoginTrack.BeginStep();
        CloudSyncManager.Instance!.SyncDataToClient(End);
    }

    private void End()
    {
        login.ChangeLoginFlow(KiiLoginFlow.EndLogin);
        login.ChangeLoginState(KiiLoginState.LoginSuccess);
        LoginDay.Count();
        LoginDay.Stamp(User);
        login.RaiseDownloadDataFromServer();

        Action? onSuccess = _onLoginSuccess;
        _onLoginSuccess = null;
        Guard.Run("what follows the login", onSuccess);
        CloudLog.Log($"[kiicloud] login account:{login.Account}");
        LoginTrack.Step("Success");
    }

    private CloudGameUser Enter(KiiLoginFlow flow, CloudGameUser user)
    {
        login.ChangeLoginFlow(flow);
        LoginTrack.BeginStep();
        return login.CurrentUser = user;
    }

    /// <summary>Takes an answer, unless its record has been given up. No retry can leave a login that hangs, so an error fails it.</summary>
    private void Continue(CloudGameUser asked, Action step)
    {
        if (asked != User)
        {
            // The answer may have left its token with the endpoint.
            Endpoint.Token = User.Token;
        }
        else if (!Guard.Run("a step of the login", step))
        {
            login.ChangeLoginState(KiiLoginState.LoginFailed);
        }
    }

    private void Fail()
    {
        LoginTrack.Step("Fail");
        login.ChangeLoginState(KiiLoginState.LoginFailed);
    }
}
