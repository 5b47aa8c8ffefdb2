/*
 * Decides who may be suggested, and picks strangers from today's bucket. Get first counts the
 * rows, since the random start depends on their number, then queries one page and drops the
 * player, existing friends and duplicates. A failed count or an empty remainder goes to onError.
 */
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>Who may be suggested as a friend, and a page by chance of those who are today.</summary>
internal sealed class FriendSuggestions
{
    private const int PageSize = 10;

    private readonly MyRandom _seed = new((int)GlobalVars.TimeUtcNow.TimeOfDay.TotalMilliseconds);

    public static bool Qualifies(CloudGameUser user)
    {
        int mostFriends = ServerFlag.Instance.GetIntFlag("FriendCount");
        int leastStages = ServerFlag.Instance.GetIntFlag("FriendPassStage");
        // A stage flag of 0 means that nobody qualifies; otherwise the friend count must stay
        // below its flag, while the stage count may equal its own.
        return leastStages != 0 && user.Friends.Count < mostFriends && user.FinishedStageCount >= leastStages;
    }

    public void Get(CloudGameUser me, Action<List<CloudFriendNomination>> onSuccess, Action? onError)
    {
        CloudBucket bucket = CloudFriendNomination.TodaysBucket();
        bucket.Count(null, (count, state) =>
        {
            if (!state.ResponseSuccess)
            {
                onError?.Invoke();
                return;
            }

            bucket.Query<CloudFriendNomination>(PageAmong(count), (found, _, _) =>
            {
                // Filtering comes after paging and nothing is refilled, so fewer than ten can
                // remain.
                List<CloudFriendNomination> strangers = [.. found.Where(one => one.UserId != me.UserId && me.FindFriend(one.UserId) is null).DistinctBy(one => one.UserId)];
                if (strangers.Count > 0)
                {
                    onSuccess(strangers);
                }
                else
                {
                    onError?.Invoke();
                }
            });
        });
    }

    private CloudQuery PageAmong(int count)
    {
        // Up to ten rows give 0, so the page starts at the top; 25 rows give 16, and a draw of 7
        // makes the key 10/7.
        int lastStart = count > PageSize ? count - PageSize + 1 : 0;
        var query = new CloudQuery { Limit = PageSize, NextPaginationKey = $"{PageSize}/{_seed.Next(0, lastStart + 1)}" };
        query.SortByDesc("_created");
        return query;
    }
}
