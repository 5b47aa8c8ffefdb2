using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;

namespace Game.OutOfReach;

/// <summary>Comments on stages and on the challenge: which one to show, which were liked, and when to ask for one. They are closed.</summary>
public sealed class LevelCommentManager : FeatureManager<LevelCommentManager>
{
    public const int DEFAULT_CHALLENGE_COMMENT_COUNT = 5;

    private const string ShownKey = "LevelCommentShowdComments", LikedKey = "LevelCommentSentimentedComments", InvitedKey = "LastLevelCommentStage";

    /// <summary>So many stages after an invitation bring no other.</summary>
    private const int QuietStages = 2;

    private readonly HashSet<string> _sentimentedComments = [.. DB.GetStringArray(LikedKey)];
    private bool _isSkipRefreshChallengeComment;

    public static LevelCommentManager? Singleton => Instance;

    /// <summary>What a player can say without writing.</summary>
    public static IEnumerable<string> DefaultChallengeComments =>
        Enumerable.Range(1, DEFAULT_CHALLENGE_COMMENT_COUNT).Select(static number => Localization.Get($"LevelCommentChallenge{number}"));

    private static CloudStore Store => CloudStore.Instance!;

    public bool CheckCommentOpen() => false;

    /// <param name="callback">Doesn't run when the cloud fails, like that of the list.</param>
    public void GetCommentNum(int level, Action<int> callback) => Store.GetStageCommentCount(level, callback, null);

    public void GetCommentList(int level, int targetNum, Action<List<CloudCommentData>?> callback) => Store.GetStageComment(level, targetNum, callback, null);

    /// <summary>Each of a stage's comments once, the most liked first; after that, words of the game's own.</summary>
    public void GetLevelComment(int level, Action<CloudCommentData> callback, Action? onError) =>
        Store.GetAllStageComment(level, comments => callback(TakeUnseen(level, comments ?? [])), onError);

    /// <summary>The comment at that place in the room. Asking for the first reads them anew.</summary>
    public void GetChallengeComment(int progress, Action<CloudCommentData> callback)
    {
        bool fetches = progress == 0 && !_isSkipRefreshChallengeComment;
        _isSkipRefreshChallengeComment &= progress != 0;
        if (fetches)
        {
            Store.GetChallangeComments(Store.CurrentUser.ChallengeRoomId, _ => Answer(), Answer);
        }
        else
        {
            Answer();
        }

        void Answer() =>
            callback(ChallengeManager.Comments.ElementAtOrDefault(progress) ?? new CloudCommentData { Comment = Localization.Get("LevelCommentChallengeEmpty") });
    }

    public void Comment(int level, string commentStr, Action<List<CloudCommentData>>? successCallback, Action? errorCallback) =>
        Store.UploadStageComment(commentStr, level, successCallback, errorCallback);

    public void CommentChallenge(string commentStr, int rank, int score, Action? successCallback, Action? errorCallback)
    {
        _isSkipRefreshChallengeComment |= !DefaultChallengeComments.Contains(commentStr);
        Store.UploadChallangeComment(commentStr, Store.CurrentUser.ChallengeRoomId, rank, score, successCallback, errorCallback);
    }

    /// <summary>Likes a comment, once.</summary>
    public void Sentiment(int level, string commentId)
    {
        if (_sentimentedComments.Add(commentId))
        {
            Store.SentimentComment(level, commentId);
            DB.SetStringArray(LikedKey, [.. _sentimentedComments]);
        }
    }

    public bool IsSentimented(string id) => _sentimentedComments.Contains(id);

    /// <summary>Whether to invite a comment after a result. It takes three stars.</summary>
    public bool CheckPositiveComment(int stage, int score)
    {
        if (stage < 1 || stage > CapsConfig.TotalStageCount || BuiltInStars.Scores.OfStage("", stage) is not [.., int threeStars] || score < threeStars)
        {
            return false;
        }

        int last = DB.GetInt(InvitedKey);
        if (stage <= last + QuietStages)
        {
            return stage < last;
        }

        DB.SetInt(InvitedKey, stage);
        return true;
    }

    private static CloudCommentData TakeUnseen(int level, List<CloudCommentData> comments)
    {
        string[] shown = DB.GetStringArray(ShownKey + level);
        if (comments.Where(comment => !shown.Contains(comment.Id)).MaxBy(comment => comment.Sentiment) is not { } next)
        {
            return new CloudCommentData { Comment = Localization.Get("LevelCommentEmpty"), DisplayName = Localization.Get("LevelCommentDefaultName") };
        }

        DB.SetStringArray(ShownKey + level, [.. shown, next.Id]);
        return next;
    }
}
