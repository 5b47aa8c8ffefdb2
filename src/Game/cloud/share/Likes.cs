using System.Text.Json.Nodes;
using Game.Config;

namespace Game.Cloud;

/// <summary>Gives likes. The server adds each to its own count, so none is lost between two players who like at once.</summary>
internal sealed class Likes(OtherPlayers others)
{
    private readonly InTurn _jobs = new();

    public void Give(string userId, Action<int>? onSuccess, Action? onError)
    {
        CloudUserPublicData like = ShareBucket.New<CloudUserPublicData>(userId);
        like.Sentiment = 1;
        _jobs.Run(end => Send(like, end), () => onSuccess?.Invoke(like.Sentiment), onError);
    }

    private void Send(CloudUserPublicData like, Action<bool> end)
    {
        if (!CloudStore.CanReach(like.Owner) || like.Owner == CloudGameUser.Current.UserId || !LocalUser.Current.CanSentiment(like.Owner))
        {
            end(false);
            return;
        }

        like.Save((_, state) =>
        {
            if (state.TryRead(out JsonObject? counted))
            {
                like.LoadFromJson(counted);
                Book(like);
            }

            end(state.ResponseSuccess);
        });
    }

    private void Book(CloudUserPublicData likes)
    {
        LocalUser.Current.SaveSentimentRecord(likes.Owner);
        LocalUser.Current.GameStatistics?.TotalSentiment += 1;
        if (others.Known(likes.Owner) is { } liked)
        {
            liked.PublicData = likes;
            liked.Sentiment = likes.Sentiment;
        }
    }
}
