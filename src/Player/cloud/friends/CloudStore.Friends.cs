using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>The player's friends, and the ways to new ones.</summary>
public sealed partial class CloudStore
{
    private readonly FriendSuggestions _suggestions = new();

    public CloudFriendData? GetFriend(string userId) => CurrentUser.FindFriend(userId);

    /// <summary>Learns how far the friends have come.</summary>
    public void SyncFriendsDatas(Action? onSuccess = null, Action? onError = null) => ChangeFriends(FriendList.Sync, onSuccess, onError);

    /// <summary>Ends a friendship on both sides.</summary>
    public void DeleteFriend(string targetUserId, Action? callback, Action? onError = null)
    {
        ChangeFriends((me, end) => FriendList.Remove(me, targetUserId, end), Count, onError);

        void Count()
        {
            LocalUser.Current.GameStatistics?.DeleteFriendCount += 1;
            callback?.Invoke();
        }
    }

    /// <summary>Whether the player may be suggested to others.</summary>
    public bool CheckUserQuality() => FriendSuggestions.Qualifies(CurrentUser);

    /// <summary>Up to ten strangers.</summary>
    /// <param name="onError">Also when there is none.</param>
    public void GetNominationFriends(Action<List<CloudFriendNomination>> onSuccess, Action? onError) => _suggestions.Get(CurrentUser, onSuccess, onError);

    /// <param name="datas">The fields of the request.</param>
    /// <param name="onSuccess">Also when the request is used up without a friendship: one of the two lists is full, or its fields make no sense.</param>
    public void AgreeToBeFriend(string userid, string[]? datas, Action? onSuccess, Action? onError) =>
        ChangeFriends((me, end) => new FriendAcceptance(me, userid, datas, end).Start(), onSuccess, onError);

    /// <param name="onSuccess">Is told whether they are a friend now, since they had asked or agreed already.</param>
    /// <param name="onError">Gets a text for the player.</param>
    public void SendAddGameFriendRequest(int numberId, Action<bool>? onSuccess, Action<string>? onError) =>
        new FriendByNumber(this, CurrentUser, onSuccess, () => onError?.Invoke(Localization.Get("AddFriendMsg6"))).Start(numberId);

    private void ChangeFriends(Action<CloudGameUser, Action<bool>> change, Action? onSuccess, Action? onError)
    {
        CloudGameUser me = CurrentUser;
        me.ShareJobs.Run(end => change(me, end), onSuccess, onError);
    }
}
