using Game.OutOfReach;

namespace Game.Cloud;

/// <summary>Comments on stages and on the challenge.</summary>
public sealed partial class CloudStore
{
    private readonly StageComments _stageComments = new();
    private readonly StageCommentCounts _stageCommentCounts = new();

    /// <summary>The order in which they are shown: the player's own, the four most liked, then the newest.</summary>
    public static List<CloudCommentData> SortStageComment(List<CloudCommentData> comments) => StageComments.Sorted(comments);

    /// <param name="callback">Gets -1 when the stage has no count and none could be begun.</param>
    public void GetStageCommentCount(int stageNum, Action<int> callback, Action? onError) => _stageCommentCounts.Get(stageNum, callback, onError);

    /// <summary>The first so many.</summary>
    /// <param name="callback">Gets no list when the page that was asked for is empty.</param>
    public void GetStageComment(int stage, int targetNum, Action<List<CloudCommentData>?> callback, Action? onError) =>
        _stageComments.Get(stage, targetNum, callback, onError);

    /// <summary>All that are known, or else the first page.</summary>
    public void GetAllStageComment(int stage, Action<List<CloudCommentData>?> callback, Action? onError)
    {
        if (_stageComments.Known(stage) is { } known)
        {
            callback(known);
        }
        else
        {
            GetStageComment(stage, StageComments.PageSize, callback, onError);
        }
    }

    /// <param name="callback">Gets all that are known, the new one first.</param>
    public void UploadStageComment(string content, int stage, Action<List<CloudCommentData>>? callback, Action? errorCallback) => _stageComments.Post(
        content,
        stage,
        comments =>
        {
            _stageCommentCounts.Raise(stage);
            callback?.Invoke(comments);
        },
        errorCallback);

    /// <summary>Likes a comment that was fetched.</summary>
    public void SentimentComment(int stage, string dataId) => _stageComments.Like(stage, dataId);

    public void UploadChallangeComment(string content, int roomid, int rank, int challengeScore, Action? callback, Action? onError) =>
        ChallengeComments.Post(content, roomid, rank, challengeScore, callback, onError);

    /// <summary>Those of the day of the player's last result, the highest score first.</summary>
    public void GetChallangeComments(int roomid, Action<List<CloudCommentData>>? callback, Action? onError = null) => ChallengeComments.Get(roomid, callback, onError);
}
