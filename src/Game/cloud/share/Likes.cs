using Game.Config;

namespace Game.Cloud;

/// <summary>
/// Gives likes. The server takes only a count that is one above its own, so each starts from a fresh one, and
/// again when another player was quicker.
/// </summary>
internal sealed class Likes(OtherPlayers others)
{
    private const int Tries = 3;

    private readonly InTurn _jobs = new();

    public void Give(string userId, Action<int>? onSuccess, Action? onError)
    {
        int likes = 0;
        _jobs.Run(
            end =>
            {
                if (!CloudStore.CanReach(userId) || userId == CloudGameUser.Current.UserId || !LocalUser.Current.CanSentiment(userId))
                {
                    end(false);
                    return;
                }

                Try(userId, Tries, stored =>
                {
                    likes = stored is null ? 0 : Book(userId, stored);
                    end(stored is not null);
                });
            },
            () => onSuccess?.Invoke(likes),
            onError);
    }

    private static void Try(string userId, int triesLeft, Action<CloudUserPublicData?> ended) => ShareBucket.Fetch<CloudUserPublicData>(userId, found =>
    {
        if (found is null)
        {
            ended(null);
            return;
        }

        CloudUserPublicData record = found.LastOrDefault() ?? ShareBucket.New<CloudUserPublicData>(userId);
        record.Sentiment++;
        record.Save((_, state) =>
        {
            if (state.ResponseCode == CloudRequestState.Conflict && triesLeft > 1)
            {
                Try(userId, triesLeft - 1, ended);
            }
            else
            {
                ended(state.ResponseSuccess ? record : null);
            }
        });
    });

    private int Book(string userId, CloudUserPublicData stored)
    {
        LocalUser.Current.SaveSentimentRecord(userId);
        LocalUser.Current.GameStatistics?.TotalSentiment += 1;
        if (others.Known(userId) is { } liked)
        {
            liked.PublicData = stored;
            liked.Sentiment = stored.Sentiment;
        }

        return stored.Sentiment;
    }
}
