using System.Collections;
using Foundation;

namespace Game.Cloud;

/// <summary>
/// One load of a player's share data. It takes a record a frame, so that many don't stall the game, and hands
/// them over all at once at its end. Only the player's own are tidied in the cloud.
/// </summary>
internal sealed class ShareDataLoad(CloudGameUser user)
{
    private const int MostFriendsKept = 50;

    private readonly List<CloudMessageData> _messages = [];
    private readonly List<CloudFriendData> _friends = [];
    private readonly List<CloudUserUseCode> _useCodes = [];
    private readonly List<CloudBackUpData> _backUps = [];
    private readonly List<CloudInviteData> _invites = [];
    private CloudUserPublicData _publicData = ShareBucket.New<CloudUserPublicData>(user.UserId);

    private bool IsOwn => user.UserId == CloudGameUser.Current.UserId;

    public void Start(Action<bool> end)
    {
        CloudBucket bucket = ShareBucket.Open();
        user.SetShareDataBucket(bucket);
        bucket.Query(new CloudQuery(ShareBucket.OwnedBy(user.UserId)), (found, state) =>
            Only<Routines>.Needed.Start(RefreshPublicDataQuerySuccess(found, state, end)));
    }

    private IEnumerator RefreshPublicDataQuerySuccess(List<CloudObject> found, CloudRequestState state, Action<bool> end)
    {
        bool loaded = false;
        try
        {
            yield return null;
            if (!state.ResponseSuccess)
            {
                yield break;
            }

            foreach (CloudObject one in found)
            {
                if (one.Text(ShareBucket.TypeKey).Length > 0)
                {
                    Take(one);
                    yield return null;
                }
                else if (IsOwn)
                {
                    one.Delete();
                }
            }

            HandOver();
            yield return null;
            CloudLog.Log($"[kiicloud] get user public data! numberid= {user.NumberId} count = {found.Count}");
            loaded = true;
        }
        finally
        {
            end(loaded);
        }
    }

    private void Take(CloudObject one)
    {
        switch ((ShareDataType)one.Number(ShareBucket.TypeKey))
        {
            case ShareDataType.Message:
                _messages.Add(ShareBucket.As<CloudMessageData>(one));
                break;
            case ShareDataType.Friend:
                TakeFriend(ShareBucket.As<CloudFriendData>(one));
                break;
            case ShareDataType.UseCode:
                _useCodes.Add(ShareBucket.As<CloudUserUseCode>(one));
                break;
            case ShareDataType.BackUp:
                _backUps.Add(ShareBucket.As<CloudBackUpData>(one));
                break;
            case ShareDataType.Invite:
                _invites.Add(ShareBucket.As<CloudInviteData>(one));
                break;
            case ShareDataType.Public:
                _publicData = ShareBucket.As<CloudUserPublicData>(one);
                break;
        }
    }

    private void TakeFriend(CloudFriendData friend)
    {
        if (!CloudStore.ValidateUserId(friend.FriendUserId) || !_friends.Exists(known => known.FriendUserId == friend.FriendUserId))
        {
            _friends.Add(friend);
        }
    }

    private void HandOver()
    {
        user.PublicData = _publicData;
        user.ReplaceFriends(_friends.OrderByDescending(friend => friend.AvailabeStage).Take(MostFriendsKept));
        user.UseCodes.ReplaceWith(_useCodes);
        user.BackUpDatas.ReplaceWith(_backUps);
        user.Invites.ReplaceWith(_invites);

        // A message whose answer is under way must stay the one that knows so.
        user.Messages.ReplaceWith(_messages.Select(loaded => user.Messages.Find(known => known.Id == loaded.Id) ?? loaded));
        if (IsOwn)
        {
            new SettledMessages(user.UserId).SweepOut(user.Messages);
            Inbox.ReduceMessageData(user);
        }

        user.Messages.ReplaceWith(Inbox.InOrder(user.Messages));
        user.HasShareData = true;
    }
}
