using System.Text.Json.Nodes;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Cloud;

/// <summary>
/// Gives likes. The server adds each to its own count, so none is lost between two players who like at once. A like
/// stands in the save until it is answered, with a mark by which the server knows it if a kill has it sent again.
/// </summary>
internal sealed class Likes(OtherPlayers others)
{
    /// <summary>What a like earns that was counted.</summary>
    public const int PetPoints = 2;

    private const string UnansweredKey = "UnansweredLike";

    private readonly InTurn _jobs = new();
    private bool _isUnderWay;

    public void Give(string userId, Action<int>? onSuccess, Action? onError) => Give(userId, $"{SteadyClock.UtcNow.Ticks}", onSuccess, onError);

    public void RepeatUnanswered()
    {
        if (!_isUnderWay && DB.GetString(UnansweredKey).Split(',') is [var userId, var mark])
        {
            DB.DeleteKey(UnansweredKey);
            Give(userId, mark, onSuccess: null, onError: null);
        }
    }

    private void Give(string userId, string mark, Action<int>? onSuccess, Action? onError)
    {
        CloudUserPublicData like = ShareBucket.New<CloudUserPublicData>(userId);
        like.Sentiment = 1;
        like["Mark"] = mark;
        _jobs.Run(end => Send(like, mark, end), () => onSuccess?.Invoke(like.Sentiment), onError);
    }

    private void Send(CloudUserPublicData like, string mark, Action<bool> end)
    {
        if (!CloudStore.CanReach(like.Owner) || like.Owner == CloudGameUser.Current.UserId || !LocalUser.Current.CanSentiment(like.Owner))
        {
            end(false);
            return;
        }

        _isUnderWay = true;
        DB.SetString(UnansweredKey, $"{like.Owner},{mark}");
        OnceSaved.Do(_ => like.Save((_, state) =>
        {
            _isUnderWay = false;
            DB.DeleteKey(UnansweredKey);
            if (state.TryRead(out JsonObject? counted))
            {
                like.LoadFromJson(counted);
                Book(like);
            }

            end(state.ResponseSuccess);
        }));
    }

    private void Book(CloudUserPublicData likes)
    {
        Ledger.Grant(RewardValue.PetPoints(PetPoints), "Praise");
        LocalUser.Current.SaveSentimentRecord(likes.Owner);
        LocalUser.Current.GameStatistics?.TotalSentiment += 1;
        if (others.Known(likes.Owner) is { } liked)
        {
            liked.PublicData = likes;
            liked.Sentiment = likes.Sentiment;
        }
    }
}
