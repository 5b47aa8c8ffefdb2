/*
 * Changes friend records through the server and mirrors the result in me.Friends. Add, Remove and
 * Sync touch that list only inside the reply, after success, and then call end, so a failed call
 * leaves it as it was. BringUpToDate works the other way round: it rewrites the friend's record in
 * memory first and then saves it.
 */
using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>Keeps the player's friends the same here and in the cloud. The list changes when the server has agreed.</summary>
internal static class FriendList
{
    public static void Add(CloudGameUser me, CloudFriendData friend, Action<bool> end) => friend.Save((_, state) =>
    {
        if (state.ResponseSuccess)
        {
            me.Friends.Add(friend);
        }

        end(state.ResponseSuccess);
    });

    /// <summary>
    /// The server code does the deleting; here every local record with that id goes, duplicates
    /// included.
    /// </summary>
    public static void Remove(CloudGameUser me, string userId, Action<bool> end) =>
        new CloudServerCodeEntry().Execute("del_friend", new JsonObject { ["id"] = userId }, (_, state) =>
        {
            if (state.ResponseSuccess)
            {
                me.Friends.RemoveAll(friend => friend.FriendUserId == userId);
            }

            end(state.ResponseSuccess);
        });

    /// <summary>Has the server write into each record how far that friend has come.</summary>
    public static void Sync(CloudGameUser me, Action<bool> end)
    {
        // Records without an id are left out, and a friend listed twice is asked for once.
        JsonNode[] ids = [.. me.Friends.Select(friend => friend.FriendUserId).Where(id => id.Length > 0).Distinct()];
        if (!CloudStore.IsLoggedIn || ids.Length == 0)
        {
            // With nobody to ask about, a logged-in player has succeeded at once; without a login
            // it is a failure.
            end(CloudStore.IsLoggedIn);
            return;
        }

        CloudLog.Log("[kiiclou] sync friend data on first login everyday!");
        new CloudServerCodeEntry().Execute("syncfriends", new JsonObject { ["ids"] = new JsonArray(ids) }, (reply, _) =>
        {
            // Success is judged by the reply's shape alone: without a friends array the old list
            // stays.
            if ((reply["returnedValue"] as JsonObject)?["friends"] is not JsonArray friends)
            {
                end(false);
                return;
            }

            // The reply replaces the whole list, furthest stage first; entries that aren't objects
            // are skipped.
            me.ReplaceFriends(friends.OfType<JsonObject>().Select(data => ToFriend(me, data)).OrderByDescending(friend => friend.AvailabeStage));
            end(true);
        });
    }

    /// <summary>For an account that was just loaded, if it is a friend's.</summary>
    public static void BringUpToDate(CloudGameUser other) =>
        CloudGameUser.Current.FindFriend(other.UserId)?.Describing(other, other.LoginTime).Save((_, state) =>
        {
            if (state.ResponseSuccess)
            {
                CloudLog.Log($"[kiicloud] friend {other.DisplayName} sync to new!");
            }
        });

    private static CloudFriendData ToFriend(CloudGameUser me, JsonObject data)
    {
        // Created for the player's own user id before the server's fields are loaded into it.
        CloudFriendData friend = ShareBucket.New<CloudFriendData>(me.UserId);
        friend.LoadFromJson(data);
        return friend;
    }
}
