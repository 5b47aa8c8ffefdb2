/*
 * Checks comments on stages and in challenge rooms against a cloud that can be told to spoil
 * requests. The helpers at the end turn the callbacks of Store into plain results, so that a test
 * reads as a sequence of steps. One test follows a comment from Ann to Bob through failures and
 * retries; the other fixes the order of a long list and how many requests it costs. Both depend on
 * the order of their calls, as records and spoiled requests carry over from step to step.
 */
using Game.Cloud;
using Game.Modes;
using Game.OutOfReach;

namespace Game.Tests.OutOfReach;

public sealed class CommentTests : SharingTest
{
    [Theory]
    [MemberData(nameof(Troubles))]
    public void CommentsAreCountedLikedAndShownToOthers(CloudServerType server, CloudAnswer trouble)
    {
        Use(server);
        LogIn("Ann");
        Assert.Null(First(10));
        Spoil(after: 1, trouble);
        // The spoiled count gives -1, so that it can be told from the 0 of a stage without
        // comments, which the next call gets.
        Assert.Equal(-1, Count());
        Assert.Equal(0, Count());
        Spoil(after: 0, trouble);
        Assert.False(Comment());
        Assert.True(Comment());
        Assert.Equal(1, Count());
        // A second counter for stage 3, with 0, now stands beside the one that holds 1. Bob's
        // count must still be 1 and leave a single record.
        Put(new CloudBucket("StageCommentCount"), """{"Stage": 3, "Count": 0}""");
        Assert.True(Succeeds(Store.AutoJoinRoom));
        int room = Me.ChallengeRoomId;
        Assert.Equal(1, FailuresBeforeSuccess(trouble, (ok, failed) => Store.UploadChallangeComment("Low", room, 9, 100, ok, failed)));

        LogIn("Bob");
        Spoil(after: 0, trouble);
        Assert.False(Succeeds((ok, failed) => Store.GetStageCommentCount(3, _ => ok(), failed)));
        Assert.Equal((1, 1), (Count(), Stored("StageCommentCount", CloudClause.Equals("Stage", 3)).Count));

        // The player's own comments are only an addition.
        Assert.Equal(1, FailuresBeforeSuccess(trouble, (ok, failed) => Store.GetAllStageComment(3, _ => ok(), failed)));
        CloudCommentData comment = Assert.Single(First(1)!);
        Store.SentimentComment(3, comment.Id);
        CloudObject liked = Assert.Single(Stored("StageComment", CloudClause.Equals("Level", 3)));
        Assert.Equal(("Ann", "Hard!", 1, comment.UserId), (comment.DisplayName, comment.Comment, liked.Get<int>("Sentiment"), liked.Owner));

        Assert.True(Succeeds((ok, failed) => Store.ChangeChallengeRoom(room, ok, failed)));
        Store.UploadChallengeData(900, 1);
        Assert.True(Succeeds((ok, failed) => Store.UploadChallangeComment("High", room, 2, 900, ok, failed)));
        // A comment for another room, which must be missing from the list read for this one.
        Assert.True(Succeeds((ok, failed) => Store.UploadChallangeComment("Elsewhere", room + 1, 2, 900, ok, failed)));
        Assert.Equal(1, FailuresBeforeSuccess(trouble, (ok, failed) => Store.GetChallangeComments(room, _ => ok(), failed)));
        Assert.Equal([("High", 2), ("Low", 9)], ChallengeManager.Comments.Select(one => (one.Comment, one.Rank)));
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheOwnComeFirstThenTheMostLikedThenTheNewestAndPagesFollow()
    {
        LogIn("Ann");
        CloudGameUser other = Stranger();
        As(other, () => Enumerable.Range(0, 300).ToList().ForEach(i => Post($"old{i}", 2)));
        foreach (int likes in (int[])[5, 6, 7, 8, 9, 4])
        {
            As(other, () => Post($"other{likes}", likes));
        }

        foreach ((string text, int likes) in (ReadOnlySpan<(string, int)>)[("early", 3), ("late", 3), ("least", 1)])
        {
            As(Me, () => Post(text, likes));
        }

        // Of the nine, Ann's three come first, and "late" precedes "early" because both have 3
        // likes. Then come the four most liked, 9 to 6. The last two places go by age: "other4"
        // has fewer likes than "other5" but was posted after it.
        Assert.Equal(["late", "early", "least", "other9", "other8", "other7", "other6", "other4", "other5"], First(9)!.Select(comment => comment.Comment));
        Assert.Equal(300, First(300)!.Count);
        int sent = CloudTransport.Instance!.Sent;
        Assert.Equal(309, First(309)!.DistinctBy(comment => comment.Id).Count());
        // The tuple is filled from left to right, so Sent is read after the full list has arrived.
        // It must equal the number noted after the request for 300: the 309 comments are already
        // held.
        Assert.Equal((309, sent), (Answer<List<CloudCommentData>?>((found, failed) => Store.GetAllStageComment(3, found, failed))!.Count, CloudTransport.Instance.Sent));
    }

    private void Post(string text, int likes) => Put(new CloudBucket("StageComment"), $$"""{"Level": 3, "Comment": "{{text}}", "Sentiment": {{likes}}}""");

    private bool Comment() => Succeeds((ok, failed) => Store.UploadStageComment("Hard!", 3, _ => ok(), failed));

    private int Count() => Answer<int>((counted, failed) => Store.GetStageCommentCount(3, counted, failed));

    private List<CloudCommentData>? First(int count) => Answer<List<CloudCommentData>?>((found, failed) => Store.GetStageComment(3, count, found, failed));
}
