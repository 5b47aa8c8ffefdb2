using System.Text.Json.Nodes;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Cloud;

/// <summary>
/// Gives likes. The server adds each to its own count, so none is lost between two players who like at once. A like
/// stands in the save until it is answered, with a mark by which the server knows it when it is sent again.
/// </summary>
internal sealed class Likes(OtherPlayers others)
{
    /// <summary>What a like earns that was counted.</summary>
    public const int PetPoints = 2;

    /// <summary>Whom the last one was for, its mark, and who gave it.</summary>
    private static readonly Saved<string> Sent = new("UnansweredLike", "");

    private readonly InTurn _jobs = new();

    private static string? Me => CloudGameUser.Current.UserId;

    private static (string UserId, string Mark)? Unanswered =>
        Sent.Value.Split(',') is [var userId, var mark, .. var giver] && (giver is [] || giver[0] == Me) ? (userId, mark) : null;

    /// <summary>One without an answer goes first: it may have counted, and isn't paid yet.</summary>
    public void Give(string userId, Action<int>? onSuccess, Action? onError)
    {
        if (Unanswered?.UserId != userId)
        {
            RepeatUnanswered();
        }

        CloudUserPublicData like = ShareBucket.New<CloudUserPublicData>(userId);
        like.Sentiment = 1;
        _jobs.Run(end => Send(like, end), () => onSuccess?.Invoke(like.Sentiment), onError);
    }

    public void RepeatUnanswered()
    {
        if (Unanswered is { } like)
        {
            Give(like.UserId, onSuccess: null, onError: null);
        }
    }

    private static bool CanGive(string userId) =>
        CloudStore.CanReach(userId) && userId != Me && LocalUser.Current.CanSentiment(userId) && (Unanswered is null || Unanswered?.UserId == userId);

    private void Send(CloudUserPublicData like, Action<bool> end)
    {
        if (!CanGive(like.Owner))
        {
            end(false);
            return;
        }

        string mark = Unanswered?.Mark ?? $"{SteadyClock.UtcNow.Ticks}";
        like["Mark"] = mark;
        Sent.Value = $"{like.Owner},{mark},{Me}";
        OnceSaved.Do(_ => like.Save((_, state) =>
        {
            if (state.ResponseCode != CloudRequestState.NoAnswer)
            {
                Sent.Delete();
            }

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
