/*
 * Writes the player's row into today's nomination bucket and deletes other users' rows from it, in
 * both cases without waiting for the cloud's answer.
 */
using System.Globalization;
using Game.Config;

namespace Game.Cloud;

/// <summary>Puts the player among the day's suggested friends, and takes others out of them.</summary>
internal sealed class FriendsNomination
{
    private readonly HashSet<string> _removed = [];

    public static bool Enter(CloudGameUser user)
    {
        LocalUser profile = LocalUser.Current;
        // The day flag is asked last, so a player with a default name, or a missing store, returns
        // before reaching it.
        if (profile.IsDefaultName() || CloudStore.Instance?.CheckUserQuality() != true || !profile.CheckEveryDayFlag("FriendNomination"))
        {
            return false;
        }

        CloudObject entry = CloudFriendNomination.TodaysBucket().CreateNewObj();
        entry["AvailabeStage"] = user.AvailabeStage;
        entry["FriendCount"] = user.Friends.Count;
        entry["Reputation"] = user.ChallengeReputation;
        entry["UserId"] = user.UserId;
        entry["DisplayName"] = user.DisplayName;
        entry["HeadUrl"] = user.HeadUrl;
        entry["TotalStar"] = user.Stars.Sum().ToString(CultureInfo.InvariantCulture);
        entry.Save(static (_, state) =>
        {
            if (state.ResponseSuccess)
            {
                CloudLog.Log("[kiicloud]Set user to FriendsNomination!");
            }
        });
        // Means that the save was started; its answer comes later and only reaches the log.
        return true;
    }

    /// <summary>Once in a run for each player.</summary>
    public void Remove(string userId)
    {
        // The id is noted before the query is answered, so a removal that fails isn't tried again
        // by this instance.
        if (_removed.Add(userId))
        {
            CloudFriendNomination.TodaysBucket().Query(
                new CloudQuery(CloudClause.Equals("_owner", userId)),
                static (entries, _) => entries.FirstOrDefault()?.Delete(null));
        }
    }
}
