namespace Game.Cloud;

/// <summary>Makes friends with the player of a number id if they have asked or agreed already, and otherwise asks them.</summary>
internal sealed class FriendByNumber(CloudStore store, CloudGameUser me, Action<bool>? onSuccess, Action onError)
{
    public void Start(int numberId) => store.RefreshPublicData(me, () => store.GetOtherUserInfo(numberId, OnFound, onError), onError);

    private void OnFound(CloudGameUser other)
    {
        if (other.UserId == me.UserId || me.FindFriend(other.UserId) is not null)
        {
            onError();
        }
        else if (me.Messages.Find(message => message.MsgType == KiiMsgType.SendFriendRequest && message.FromUserId == other.UserId) is { } request)
        {
            request.Read(() => EndAsFriends(other), onError);
        }
        else if (other.FindFriend(me.UserId) is not null)
        {
            // That is from an earlier load, and either of the two may have ended it since.
            ShareBucket.Fetch<CloudFriendData>(other.UserId, theirs => OnTheirFriends(other, theirs));
        }
        else
        {
            Ask(other);
        }
    }

    private void OnTheirFriends(CloudGameUser other, List<CloudFriendData>? theirs)
    {
        if (theirs is null)
        {
            onError();
        }
        else if (theirs.Exists(friend => friend.FriendUserId == me.UserId))
        {
            CloudFriendData friend = ShareBucket.New<CloudFriendData>(me.UserId).Describing(other, other.LoginTime);
            me.ShareJobs.Run(end => FriendList.Add(me, friend, end), () => EndAsFriends(other), onError);
        }
        else
        {
            Ask(other);
        }
    }

    /// <summary>A request from somebody whose list is full by now is used up for nothing.</summary>
    private void EndAsFriends(CloudGameUser other)
    {
        if (me.FindFriend(other.UserId) is not null)
        {
            onSuccess?.Invoke(true);
        }
        else
        {
            onError();
        }
    }

    private void Ask(CloudGameUser other) => store.UploadGameMessage(other.UserId!, KiiMsgType.SendFriendRequest, () => onSuccess?.Invoke(false), onError);
}
