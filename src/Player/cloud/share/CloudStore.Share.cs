namespace Game.Cloud;

/// <summary>Share data, and the accounts of other players.</summary>
public sealed partial class CloudStore
{
    private readonly OtherPlayers _others = new();

    private Likes Likes => field ??= new Likes(_others);

    /// <summary>Whether it has the form of this kind of server's ids.</summary>
    public static bool ValidateUserId(string? id) =>
        !string.IsNullOrEmpty(id) && id.Contains('-') == (CloudInitializing.Instance?.ServerType == CloudServerType.Kii);

    /// <summary>Loads an account's friends, messages, likes, invites, backups and used codes. Until it ends, the old ones stay.</summary>
    public void RefreshPublicData(CloudGameUser user, Action? onSuccess = null, Action? onError = null) =>
        user.ShareJobs.Run(new ShareDataLoad(user).Start, onSuccess, onError);

    /// <summary>Of a friend, it brings their record up to date too.</summary>
    /// <param name="getWholeInfo">With the share data.</param>
    public void GetOtherUserInfo(string userId, bool getWholeInfo, Action<CloudGameUser> callback, Action? onError = null) =>
        _others.Get(userId, getWholeInfo, callback, onError);

    public void GetOtherUserInfo(int numberid, Action<CloudGameUser> callback, Action? onError) => _others.Get(numberid, callback, onError);

    /// <summary>Adds exactly one to another player's likes. Only then is one of the day's likes spent.</summary>
    /// <param name="onSuccess">Gets their new count.</param>
    /// <param name="onError">Also when the player has no like left for them today.</param>
    public void LikePlayer(string userId, Action<int>? onSuccess, Action? onError) => Likes.Give(userId, onSuccess, onError);

    /// <summary>Spends and pays the like whose answer was lost to a kill.</summary>
    internal void RepeatUnansweredLike() => Likes.RepeatUnanswered();

    internal static bool CanReach(string? userId) => IsLoggedIn && ValidateUserId(userId);
}
