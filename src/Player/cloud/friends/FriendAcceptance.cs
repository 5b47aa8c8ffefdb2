/*
 * Turns a request into two saved records, asking the sender's list in the cloud before anything is
 * written. Start checks the player's own side, OnTheirFriends picks the case from the fetched
 * list, and one of the two write methods finishes it. The sender's record is written before the
 * player's own, so a repeat after a half-done attempt finds the first one and writes only the
 * second. Each path reports through end, where true means that the request is settled, even
 * without a friendship.
 */
using Game.App;

namespace Game.Cloud;

/// <summary>
/// Accepts one friend request. It has succeeded only when both players have their record; after a failure the
/// request is still there, and accepting it again writes what is missing.
/// </summary>
internal sealed class FriendAcceptance(CloudGameUser me, string senderId, string[]? fields, Action<bool> end)
{
    /// <summary>
    /// Looked up afresh at each use, because the list can change while a server call is under way.
    /// </summary>
    private bool IsMyFriend => me.FindFriend(senderId) is not null;

    public void Start()
    {
        if (!CloudStore.ValidateUserId(senderId))
        {
            end(false);
        }
        else if (!IsMyFriend && !me.HasRoomForFriend)
        {
            UseUpAsFull(me.UserId!);
        }
        else
        {
            ShareBucket.Fetch<CloudFriendData>(senderId, OnTheirFriends);
        }
    }

    private void OnTheirFriends(List<CloudFriendData>? theirs)
    {
        if (theirs is null)
        {
            end(false);
            return;
        }

        bool amTheirFriend = theirs.Exists(friend => friend.FriendUserId == me.UserId);
        // Somebody who already has the player in their list needs no further room, and duplicate
        // records of one friend count once.
        if (!amTheirFriend && !CloudGameUser.HasRoomAmong(theirs.DistinctBy(friend => friend.FriendUserId)))
        {
            UseUpAsFull(senderId);
        }
        else if (senderId == me.UserId || FriendRequestText.Read(senderId, fields) is not { } sender)
        {
            // A request to oneself or with unreadable fields would fail again at each retry, so it
            // counts as settled.
            end(true);
        }
        else if (amTheirFriend)
        {
            WriteMySideUnlessTheyHave(sender);
        }
        else
        {
            WriteBothSides(sender);
        }
    }

    private void UseUpAsFull(string userId)
    {
        CloudLoginManager.Instance!.RemoveFriendsNomination(userId);
        end(true);
    }

    private void WriteBothSides(CloudFriendData sender) => ShareBucket.New<CloudFriendData>(senderId).Describing(me, GlobalVars.ServerTime).Save((_, state) =>
    {
        // The sender may have become a friend during the save; adding them again would make a
        // second record.
        if (state.ResponseSuccess && !IsMyFriend)
        {
            FriendList.Add(me, sender, end);
        }
        else
        {
            end(state.ResponseSuccess);
        }
    });

    /// <summary>Two who have asked each other may both accept.</summary>
    private void WriteMySideUnlessTheyHave(CloudFriendData sender)
    {
        if (IsMyFriend)
        {
            end(true);
            return;
        }

        ShareBucket.Fetch<CloudFriendData>(me.UserId, mine =>
        {
            if (mine is null)
            {
                end(false);
            }
            else if (mine.Find(friend => friend.FriendUserId == senderId) is { } written)
            {
                // The cloud already holds this record, so it only joins the list in memory and
                // isn't saved again.
                me.Friends.Add(written);
                end(true);
            }
            else
            {
                FriendList.Add(me, sender, end);
            }
        });
    }
}
