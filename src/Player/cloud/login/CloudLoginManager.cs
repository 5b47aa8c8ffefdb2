using System.Globalization;
using Foundation;
using Game.App;
using Game.Config;
using Game.Social;

namespace Game.Cloud;

/// <summary>The player's account and how far its login has come, as the rest of the game knows them. The work is done by its parts.</summary>
public sealed class CloudLoginManager
{
    /// <summary>Its own, so that a login shifts nobody else's chance.</summary>
    private readonly MyRandom _seed = new(GlobalVars.Seed.GetSeed());
    private readonly LoginSteps _steps;
    private readonly FriendsNomination _nomination = new();

    public CloudLoginManager()
    {
        Only<CloudLoginManager>.Set(this);
        _steps = new LoginSteps(this);
    }

    /// <summary>Also when the state is set to what it was.</summary>
    public event Action<KiiLoginState>? OnLoginStateChange;

    /// <summary>The profile has been written into the account, which is about to be saved.</summary>
    public event Action? OnUploadDataToServer;

    /// <summary>A login has ended well, and the profile holds what the account knew.</summary>
    public event Action? OnDownloadDataFromServer;

    /// <summary>The profile has been set back to a backup.</summary>
    public event Action? OnRollbackDataFromServer;

    /// <summary>The player's own photo has come or gone.</summary>
    public event Action? OnDownloadHead;

    /// <summary>None after a quick start, which has no cloud.</summary>
    public static CloudLoginManager? Instance => Only<CloudLoginManager>.Instance;

    /// <summary>The player is logged in, or plays without a cloud: there is no login to wait for.</summary>
    public static bool IsSettled => Instance?.CurrLoginState is null or KiiLoginState.LoginSuccess or KiiLoginState.OffLine;

    /// <summary>The account isn't known yet, or not any more: its record is being replaced.</summary>
    public static bool IsLoggingIn => Instance is { CurrLoginState: KiiLoginState.Logining };

    public KiiLoginState CurrLoginState { get; private set; }

    public KiiLoginFlow CurrLoginFlow { get; private set; }

    /// <summary>An empty record while nobody is logged in.</summary>
    public CloudGameUser CurrentUser { get; internal set; } = new();

    /// <summary>The name under which the player logs in.</summary>
    public string Account { get; internal set; } = "";

    public bool IsUploadingUserData { get; set; }

    /// <summary>The account had more stages open than the save.</summary>
    public bool GetNewProgress => NewProgress is not null;

    public string GetNewProgressMsg => NewProgress?.Message ?? "";

    internal NewProgress? NewProgress { get; set; }

    private static bool IsBinding => SocialLoginManager.State == SocialLoginState.LoginingToKii;

    public static void LoadDownloadConfig() => CloudConfig.Restore();

    /// <summary>The downloaded copy of a configuration file, if there is one.</summary>
    public static bool GetConfigString(string fileName, out string content) =>
        CloudConfig.LocalMap.TryGetValue(fileName, out content!);

    public void ChangeLoginState(KiiLoginState state)
    {
        if (state != CurrLoginState)
        {
            LoginTrack.Change(state);
            CurrLoginState = state;
        }

        foreach (Action<KiiLoginState> listener in Delegate.EnumerateInvocationList(OnLoginStateChange))
        {
            Guard.Run("following the login", () => listener(state));
        }
    }

    public void ChangeLoginFlow(KiiLoginFlow flow) => CurrLoginFlow = flow;

    /// <summary>There is no cloud, and none will come in this run.</summary>
    public void OffLineMode() => CurrLoginState = KiiLoginState.OffLine;

    /// <summary>With the stored token, or else by registering.</summary>
    public void AutoLogin()
    {
        ChangeLoginState(KiiLoginState.Logining);
        _steps.Begin();
    }

    /// <summary>Goes on at the step that has failed. Nothing does so by itself.</summary>
    public void RetryAutoLogin()
    {
        if (CurrLoginState is KiiLoginState.OffLine or KiiLoginState.Logining || CurrLoginFlow == KiiLoginFlow.EndLogin || IsBinding)
        {
            return;
        }

        LoginTrack.Retry();
        ChangeLoginState(KiiLoginState.Logining);
        _steps.Resume();
    }

    /// <summary>Forgets the account. Answers that are still on their way for it lead nowhere.</summary>
    /// <param name="keepName">The player hasn't asked for this, and stays who they were.</param>
    public void LogOut(bool keepName = false)
    {
        CloudInitializing.Instance!.ForgetToken();
        CurrentUser = new CloudGameUser();
        HeadPictures.Published.Delete();
        HeadPictures.Waiting.Delete();
        DB.DeleteKey(nameof(LocalUser.UserShortId));
        if (!keepName)
        {
            DB.DeleteKey(nameof(LocalUser.DisplayName));
            UnsentChoices.Forget();
        }

        NewProgress = null;
        News.Tell(HeadNews.PhotoLeft);
        CurrLoginFlow = KiiLoginFlow.None;
        ChangeLoginState(KiiLoginState.UnLogin);
    }

    /// <summary>Changes to the account that is named after a social id, or else gives that name to the present one.</summary>
    public void RegeisterToLoginWithSocial(string platformid, string nickName, string headUrl, Action? onSuccess, Action? onError) =>
        new SocialBinding(this, platformid, onSuccess, onError).Begin(nickName, headUrl);

    /// <summary>The whole login once more, under another name.</summary>
    public void OnRegistered(Action? onSuccess, string account)
    {
        LogOut(keepName: true);
        ChangeLoginState(KiiLoginState.Logining);
        _steps.Login(account, onSuccess);
    }

    /// <summary>After a milestone. One at a time: without a login, or during another, nothing is sent.</summary>
    /// <param name="onError">Runs at once when nothing is sent.</param>
    public void UploadUserData(Action? onSuccess = null, Action? onError = null)
    {
        if (CurrLoginState != KiiLoginState.LoginSuccess || IsUploadingUserData || IsBinding
            || !Guard.Run("writing the profile into the account", () => CloudSyncManager.Instance?.SyncDataToCloud()))
        {
            onError?.Invoke();
            return;
        }

        IsUploadingUserData = true;
        Raise(OnUploadDataToServer);
        CurrentUser.Save(UnsentChoices.Send() + DB.ClearCoreResourceChange + onSuccess, onError);
    }

    /// <summary>The caller uploads. False for an empty name, and while a login is missing.</summary>
    public bool ChangeName(string name)
    {
        if (name.Length == 0 || !IsSettled)
        {
            return false;
        }

        CurrentUser.DisplayName = LocalUser.Current.DisplayName = name;
        CurrentUser.UserType = KiiUserType.NameChangedUser;
        UnsentChoices.KeepName(name);
        Analytics.RegisterAccount(name);
        return true;
    }

    /// <summary>Gives the account the profile's built-in head; the caller uploads. False if it has that one, or a picture.</summary>
    public bool ChangeHead()
    {
        string had = CurrentUser.HeadUrl;
        if (had == LocalUser.Current.LocalHead || (had.Length > 0 && !int.TryParse(had, CultureInfo.InvariantCulture, out _)))
        {
            return false;
        }

        CurrentUser.HeadUrl = LocalUser.Current.LocalHead;
        UnsentChoices.KeepHead(CurrentUser.HeadUrl);
        return true;
    }

    /// <summary>The number of a built-in head, or the address of a picture.</summary>
    /// <param name="user">None for the player.</param>
    public string GetUserHeadStr(CloudGameUser? user) =>
        user?.HeadUrl ?? (HeadPictures.IsAddress(CurrentUser.HeadUrl) ? CurrentUser.HeadUrl : LocalUser.Current.LocalHead);

    /// <summary>Makes the picture at an address the player's head, for all to see. The callback runs however that ends.</summary>
    public void SaveHeadImg(string headUrl, Action? callback)
    {
        CloudLog.Log($"[kiicloud]try save head url{headUrl}");
        CloudTransport.Fetch(headUrl, (file, state) =>
        {
            if (!state.ResponseSuccess || Only<PhotoCheck>.Instance?.Invoke(headUrl, file) is not { } kept)
            {
                CloudLog.LogWarning($"[kiicloud] no head at {headUrl}");
                callback?.Invoke();
                return;
            }

            News.Tell(new OwnPhoto(headUrl, file));
            UploadHeadImage(kept, callback);
        });
    }

    /// <inheritdoc cref="HeadUpload"/>
    public void UploadHeadImage(byte[] bytes, Action? callback) => new HeadUpload(this, bytes, callback).Start();

    /// <summary>Reads the player's friends and messages anew.</summary>
    public void RefreshMyPublicData()
    {
        if (CurrLoginState == KiiLoginState.LoginSuccess)
        {
            CloudStore.Instance?.RefreshPublicData(CurrentUser, null, null);
        }
    }

    /// <summary>Once a day the player is put among those who are suggested as friends. True when that was now.</summary>
    public bool RefreshFriendsNomination() => CurrLoginState == KiiLoginState.LoginSuccess && FriendsNomination.Enter(CurrentUser);

    public void RemoveFriendsNomination(string userId) => _nomination.Remove(userId);

    /// <summary>For the one who has restored a backup.</summary>
    public void RaiseRollbackDataFromServer() => Raise(OnRollbackDataFromServer);

    internal void RaiseDownloadDataFromServer() => Raise(OnDownloadDataFromServer);

    internal void RaiseDownloadHead() => Raise(OnDownloadHead);

    internal string PickHead() => _seed.Next(1, HeadPictures.BuiltInCount + 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>A listener that fails costs no other its news.</summary>
    private static void Raise(Action? listeners)
    {
        foreach (Action listener in Delegate.EnumerateInvocationList(listeners))
        {
            Guard.Run("following the account", listener);
        }
    }
}
