using Game.Config;

namespace Game.Cloud;

/// <summary>The player's account. There is no server to log in to, so it stays offline.</summary>
public sealed class CloudLoginManager
{
    public CloudLoginManager() => Only<CloudLoginManager>.Set(this);

    public event Action<KiiLoginState>? OnLoginStateChange;

    public static CloudLoginManager? Instance => Only<CloudLoginManager>.Instance;

    public KiiLoginState CurrLoginState
    {
        get;
        set
        {
            field = value;
            OnLoginStateChange?.Invoke(value);
        }
    } = KiiLoginState.OffLine;

    public string Account { get; set; } = "";

    public CloudGameUser CurrentUser { get; set; } = new();

    public bool IsUploadingUserData { get; set; }

    public void LogOut() => CurrentUser = new CloudGameUser();

    public void RaiseRollbackDataFromServer()
    {
    }

    public static void LoadDownloadConfig() => CloudConfig.Restore();

    public void RetryAutoLogin()
    {
    }

    /// <summary>After a milestone. Offline there is nowhere to send the profile.</summary>
    public void UploadUserData(Action? onSuccess = null, Action? onError = null) => onError?.Invoke();

    public string GetUserHeadStr(CloudGameUser? user) => user?.HeadUrl ?? LocalUser.Current.LocalHead;

    public void RemoveFriendsNomination(string userId)
    {
    }

    /// <summary>The downloaded copy of a configuration file, if there is one.</summary>
    public static bool GetConfigString(string fileName, out string content) =>
        CloudConfig.LocalMap.TryGetValue(fileName, out content!);
}
