using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;

namespace Game.Social;

/// <summary>
/// Asks the social network who the player is, waits for the cloud's login, and has the account named after the social id,
/// so that another save finds the same progress.
/// </summary>
public sealed partial class SocialLoginManager
{
    /// <summary>Seconds in the foreground.</summary>
    private const double LongestWait = 40;

    private readonly SocialLoginAdapter _curLoginAdapter;
    private Action? _loginSucFunc;
    private Action? _loginFailedFunc;

    /// <summary>None unless the cloud's login is waited for.</summary>
    private double? _waitingSince;
    private double _pauseTime;

    public SocialLoginManager()
    {
        Only<SocialLoginManager>.Set(this);
        _curLoginAdapter = CloudInitializing.Instance is { IsOffLine: false } && Only<ISocialNetwork>.Instance is { } network
            ? new FBLoginAdapter(this, network)
            : new EmptyAdapter();
        CurrentLoginState = _curLoginAdapter.IsAuthorizedValid() ? SocialLoginState.Success : SocialLoginState.UnLogin;
        MyInfo = SavedInfo.Value;
    }

    /// <summary>The state has become <see cref="SocialLoginState.Success"/> in this run.</summary>
    public event Action? OnLoginSuccess;

    public static SocialLoginManager Instance => Only<SocialLoginManager>.Needed;

    /// <summary>Also asked while the game loads.</summary>
    public static SocialLoginState State => Only<SocialLoginManager>.Instance?.CurrentLoginState ?? SocialLoginState.UnLogin;

    public static string NickName => Instance.MyInfo.NickName;

    /// <summary>A button that connects has something to do.</summary>
    public static bool CanConnect => HasCreatedSocialLoginAdapter() && State != SocialLoginState.Success;

    public static int AdapterLoginType => LoginType.Value;

    public SocialLoginState CurrentLoginState { get; private set; }

    public SDKUser MyInfo { get; private set; }

    public bool AdapterLoginResult { get; private set; }

    /// <summary>The last attempt has failed for no other reason than that the player changed their mind.</summary>
    public bool IsDeclined { get; private set; }

    public int AdapterLoginingType { get; private set; } = -1;

    /// <summary>Booked for the first connection, and not yet seen to fly.</summary>
    public int GoldToShow { get; set; }

    private static CloudLoginManager Cloud => CloudLoginManager.Instance!;

    private static double Now => GameClock.Current.RealTime;

    private static Saved<int> LoginType => new($"{GameEnviroment.Instance.ChannelName}LoginType", -1);

    private static Saved<bool> HasLoggedIn => new($"{GameEnviroment.Instance.ChannelName}LoginState", false);

    private SavedSDKUser SavedInfo => new(_curLoginAdapter.GetType().Name);

    /// <summary>Without a cloud there is nothing to connect to, and every social button is hidden.</summary>
    public static bool HasCreatedSocialLoginAdapter() => Instance._curLoginAdapter is not EmptyAdapter;

    public static bool HasLogined() => Instance._curLoginAdapter.IsAuthorizedValid();

    public static string GetSocialLoginID() => Instance._curLoginAdapter.GetSocialLoginID();

    /// <summary>Forgets the authorisation and the profile that came with it.</summary>
    public static void CancelSDKLogin()
    {
        Instance.SavedInfo.Clear();
        Instance._curLoginAdapter.CancelAuthorize();
    }

    /// <summary>The callbacks belong to a login that has to ask the network.</summary>
    /// <param name="loginPlatform">Below 0 for that of the last time.</param>
    public void Login(Action? sucFunc = null, Action? failedFunc = null, int loginPlatform = -1)
    {
        if (!HasCreatedSocialLoginAdapter())
        {
            return;
        }

        // An attempt that has failed leaves the cloud logged out, and the next would fail for that alone.
        if (Cloud.CurrLoginState is KiiLoginState.LoginFailed or KiiLoginState.UnLogin)
        {
            Cloud.AutoLogin();
        }

        SetLoginPlatform(loginPlatform < 0 ? AdapterLoginType : loginPlatform);
        if (CurrentLoginState is not (SocialLoginState.UnLogin or SocialLoginState.Failed))
        {
            return;
        }

        if (!HasLogined())
        {
            Log.Info($"[socialLogin] login state = {CurrentLoginState}");
            _loginSucFunc = sucFunc;
            _loginFailedFunc = failedFunc;
            ChangeSDKState(SocialLoginState.LoginingToSDK);
            News.Tell(SocialNews.Asked);
        }
        else if (Cloud.CurrLoginState == KiiLoginState.LoginSuccess)
        {
            CurrentLoginState = SocialLoginState.Success;
            Log.Info("[socialLogin] login success!");
        }
        else
        {
            ChangeSDKState(SocialLoginState.LoginingToKii);
        }
    }

    public void ChangeSDKState(SocialLoginState state)
    {
        SocialLoginState before = CurrentLoginState;
        if (before == SocialLoginState.Failed && state != SocialLoginState.LoginingToSDK)
        {
            Log.Info($"[socialLogin]Can only change to LoginingToSDK from failed state{state}");
            return;
        }

        if (before == SocialLoginState.Success && state is SocialLoginState.LoginingToKii or SocialLoginState.Success)
        {
            return;
        }

        Log.Info($"Change to {state}");
        CurrentLoginState = state;
        _waitingSince = null;
        switch (state)
        {
            case SocialLoginState.Failed:
                Fail();
                break;
            case SocialLoginState.LoginingToSDK:
                AskTheNetwork();
                break;
            case SocialLoginState.LoginingToKii:
                TurnToTheCloud();
                break;
            case SocialLoginState.Success:
                Succeed();
                break;
        }

        News.Tell(SocialNews.Moved);
    }

    /// <summary>The player doesn't want to connect after all.</summary>
    public void Decline()
    {
        IsDeclined = true;
        ChangeSDKState(SocialLoginState.Failed);
    }

    /// <summary>Once a fixed step after loading.</summary>
    public void Update()
    {
        if (_waitingSince is not { } since)
        {
            return;
        }

        if (Cloud.CurrLoginState != KiiLoginState.Logining)
        {
            ChangeSDKState(SocialLoginState.LoginingToKii);
        }
        else if (Now - since > LongestWait)
        {
            SocialTrack.Step("Time out");
            Log.Info("[socialLogin]time out!");
            ChangeSDKState(SocialLoginState.Failed);
        }
    }

    public void OnPause()
    {
        Log.Info("Social Login Pause");
        _pauseTime = Now;
    }

    public void OnResume()
    {
        Log.Info("[socialLogin]resume time delay", ("seconds", Now - _pauseTime));
        _waitingSince += Now - _pauseTime;
    }

    public void SetLoginPlatform(int loginPlatform) => AdapterLoginingType = loginPlatform;

    public void RefreshMyInfo() => _curLoginAdapter.RefreshHead();

    /// <summary>The adapter tells who the player is. The profile takes the nickname only once the login has ended well.</summary>
    public void FillUserData(string nickName, string id, string headUrl)
    {
        Log.Info($"[Social] id:{id}  nickName:{nickName}  headUrl:{headUrl}");
        MyInfo = new SDKUser(nickName, id, headUrl);
        SavedInfo.Value = MyInfo;
    }

    private void AskTheNetwork()
    {
        AdapterLoginResult = IsDeclined = false;
        Log.Info("[socialLogin]Request Authroize");
        SocialTrack.Step("Request Login");
        StopFollowing();
        Cloud.OnLoginStateChange += OnLoginStageChanged;
        _curLoginAdapter.Authorize(AdapterLoginingType);
    }

    private void TurnToTheCloud()
    {
        if (MyInfo.Id.Length == 0)
        {
            SocialTrack.Fault("User Data Error");
            ChangeSDKState(SocialLoginState.Failed);
            return;
        }

        LoginType.Value = AdapterLoginingType;
        HasLoggedIn.Value = true;
        switch (Cloud.CurrLoginState)
        {
            case KiiLoginState.Logining:
                _waitingSince = Now;
                break;
            case KiiLoginState.LoginSuccess:
                BindToCloudServer();
                break;
            default:
                SocialTrack.Fault("Cloud Login Faile");
                ChangeSDKState(SocialLoginState.Failed);
                break;
        }
    }

    /// <summary>Authorisation, name and coins reach the save in one tick.</summary>
    private void Succeed()
    {
        Log.Info("[socialLogin]Login Suc");
        AdapterLoginResult = true;
        StopFollowing();
        _curLoginAdapter.SaveAuthorizeState();
        GoldToShow += ConnectionGold.Book();
        Cloud.UploadUserData();
        News.Tell(SocialNews.Connected);
        RankManager.Singleton?.ClearCache();
        Guard.Run("following the social login", OnLoginSuccess);
        Analytics.RegisterAccount(MyInfo.NickName);
        Guard.Run("what follows the social login", _loginSucFunc);
    }

    private void Fail()
    {
        Log.Info("[socialLogin]failed!");
        StopFollowing();
        _curLoginAdapter.CancelAuthorize();
        Guard.Run("what follows a failed social login", _loginFailedFunc);
    }

    /// <summary>A later login of the cloud, such as the next day's, is no part of this attempt, and may fail without parting the player from the account.</summary>
    private void StopFollowing() => Cloud.OnLoginStateChange -= OnLoginStageChanged;

    private void OnLoginStageChanged(KiiLoginState cloudState)
    {
        if (cloudState == KiiLoginState.LoginFailed)
        {
            ChangeSDKState(SocialLoginState.Failed);
            Cloud.LogOut(keepName: true);
        }
    }
}
