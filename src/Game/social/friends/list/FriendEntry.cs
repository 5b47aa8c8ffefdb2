using Game.Cloud;

namespace Game.Social;

/// <summary>A friend in the ranked list.</summary>
/// <param name="AskAgainAt">From then on they can be asked for a heart.</param>
/// <param name="DaysAway">Since their last login.</param>
internal sealed record FriendEntry(CloudFriendData Friend, PlayerCard Card, int Rank, DateTime AskAgainAt, int DaysAway)
{
    /// <summary>Longer ago than that, the date is taken to be missing.</summary>
    private const int MostDaysAway = 365;

    /// <summary>The most stars first. The player comes after all who have as many, and that rank is left free.</summary>
    public static FriendEntry[] Ranked(IEnumerable<CloudFriendData> friends, int ownStars, DateTime now) =>
    [
        .. friends.OrderByDescending(friend => friend.TotalStars).Take(FriendLists.MostRows).Select((friend, index) => new FriendEntry(
            friend,
            PlayerCard.Of(friend),
            index + (friend.TotalStars >= ownStars ? 1 : 2),
            friend.RequestHeartTime,
            (now - friend.LastLoginTime).Days is <= MostDaysAway and int days ? Math.Max(days, 0) : 1)),
    ];
}
