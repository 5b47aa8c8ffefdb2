/*
 * Stores and fetches the comments of a challenge room, which are told apart by room and day. Post
 * stamps a comment with the challenge day by server time, while Get asks for the day held in
 * CloudGameUser. What Get finds replaces ChallengeManager.Comments before its callback runs.
 */
using Game.App;
using Game.Cloud;
using Game.Modes;

namespace Game.OutOfReach;

/// <summary>The comments on one day in a room of the challenge.</summary>
internal static class ChallengeComments
{
    public static void Post(string content, int roomId, int rank, int score, Action? onSuccess, Action? onError)
    {
        // Draft fills in the author, the text and zero likes; the fields below are what the
        // challenge adds.
        CloudObject draft = CloudCommentData.Draft(OpenBucket(), content);
        draft["Rank"] = rank;
        draft["Score"] = score;
        draft["RoomId"] = roomId;
        draft["ChallengeDay"] = GlobalVars.ServerTime.ToChallengeDay();
        draft.Save((_, state) => (state.ResponseSuccess ? onSuccess : onError)?.Invoke());
    }

    public static void Get(int roomId, Action<List<CloudCommentData>>? onSuccess, Action? onError) => OpenBucket().Query(
        new CloudQuery(CloudClause.And(CloudClause.Equals("RoomId", roomId), CloudClause.Equals("ChallengeDay", CloudGameUser.Current.ChallengeDay))),
        found =>
        {
            // The callback gets this same list, so a change made to it shows in
            // ChallengeManager.Comments too. A failed query leaves the former list in place.
            ChallengeManager.Comments = [.. found.Select(one => new CloudCommentData(one)).OrderByDescending(comment => comment.Score)];
            onSuccess?.Invoke(ChallengeManager.Comments);
        },
        onError);

    private static CloudBucket OpenBucket() => new("ChallengeComment");
}
