/*
 * Drives LevelCommentManager through its singleton, with a repeated login standing for a new start
 * of the game. The tests cover which stage comment is shown next, when a challenge room is read
 * again and when a player is invited to comment. What was shown or liked is remembered between
 * logins, so the order of the steps matters.
 */
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.OutOfReach;

namespace Game.Tests.OutOfReach;

public sealed class LevelCommentTests : SharingTest
{
    private static LevelCommentManager Comments => LevelCommentManager.Singleton!;

    [Fact]
    public void EachCommentIsShownOnceTheMostLikedFirstAlsoAcrossStarts()
    {
        LogIn("ann");
        string empty = Localization.Get("LevelCommentEmpty");
        Assert.Equal((0, empty), (Count(), Next()));
        Post("plain");
        string liked = Post("liked");
        Post("last");
        Comments.Sentiment(3, liked);
        // A second like from the same player must not count: the list below expects 1, not 2.
        Comments.Sentiment(3, liked);
        PlayUntilAnswered();
        LogIn("ann");
        Assert.Equal((true, false), (Comments.IsSentimented(liked), Comments.IsSentimented("other")));

        LogIn("bob");
        CloudOrders.Order(CloudAnswer.Fail, "StageComment");
        Assert.False(Succeeds((ok, failed) => Comments.GetLevelComment(3, _ => ok(), failed)));
        // The failed request before this has used up no comment, so the most liked one is still
        // the next.
        Assert.Equal((3, "liked"), (Count(), Next()));
        Assert.Equal([1, 0], Answer<List<CloudCommentData>?>((got, _) => Comments.GetCommentList(3, 2, got))!.Select(comment => comment.Sentiment));
        LogIn("bob");
        // Neither has a like, so their order is left open and the texts are sorted before they are
        // compared.
        Assert.Equal(["last", "plain"], new[] { Next(), Next() }.Order());
        Assert.Equal((empty, 3), (Next(), DB.GetStringArray("LevelCommentShowdComments3").Length));

        int Count() => Answer<int>((got, _) => Comments.GetCommentNum(3, got));
        string Next() => Answer<CloudCommentData>((got, failed) => Comments.GetLevelComment(3, got, failed)).Comment;
        string Post(string words) => Answer<List<CloudCommentData>>((got, failed) => Comments.Comment(3, words, got, failed))[0].Id;
    }

    [Fact]
    public void ARoomIsReadAnewAfterReadyMadeWordsButNotAtOnceAfterThePlayersOwn()
    {
        LogIn("ann");
        Me.ChallengeRoomId = 1;
        Me.ChallengeDay = GlobalVars.ServerTime.ToChallengeDay();
        string ready = LevelCommentManager.DefaultChallengeComments.Distinct().ElementAt(4);
        Say(ready, 100);
        Assert.Equal(ready, At(0));
        Say("my own", 200);
        // The elements are evaluated in order. The first reading after the player's own words
        // still gives the old list, and the next one has the new comment with its higher score on
        // top.
        Assert.Equal([ready, "my own", ready, Localization.Get("LevelCommentChallengeEmpty")], [At(0), At(0), At(1), At(2)]);
        // With the cloud silent, the answer has to come from what was read before.
        CloudOrders.Order(CloudAnswer.Silent);
        Assert.Equal("my own", At(0));

        void Say(string words, int score) => Assert.True(Succeeds((ok, failed) => Comments.CommentChallenge(words, 1, score, ok, failed)));
        string At(int place) => Answer<CloudCommentData>((got, _) => Comments.GetChallengeComment(place, got)).Comment;
    }

    [Fact]
    public void ThreeStarsInviteACommentButNotSoonAfterTheLast()
    {
        LogIn("ann");
        DB.SetInt("LastLevelCommentStage", 10);
        int threeStars = BuiltInStars.Scores.OfStage("", 13)![2];
        // With 10 as the last stage, 11 and 12 are too near and 13 is far enough. Stage 9 passes
        // but leaves the stored 10 alone, or 12 would pass after it.
        Assert.Equal([9], new[] { 0, 9, 10, 11, 12, CapsConfig.TotalStageCount + 1 }.Where(stage => Comments.CheckPositiveComment(stage, int.MaxValue)));
        Assert.Equal((false, 10), (Comments.CheckPositiveComment(13, threeStars - 1), DB.GetInt("LastLevelCommentStage")));
        Assert.Equal((true, 13), (Comments.CheckPositiveComment(13, threeStars), DB.GetInt("LastLevelCommentStage")));
    }
}
