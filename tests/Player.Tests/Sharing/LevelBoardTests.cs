/*
 * Uploads results to the boards of the levels and reads them back, as the player sees them through
 * Shown and as the cloud holds them through Stored. A board has 20 places and is also kept as a
 * copy in DB, so what a player sees can lag behind the cloud until an upload or a new fetch. The
 * tests cover that lag, ties on a full board, wins booked without a connection, impossible entries
 * and a damaged copy.
 */
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Player.Tests.Sharing;

public sealed class LevelBoardTests : SharingTest
{
    /// <summary>No made-up player has been there.</summary>
    private const int Far = 50_000;

    [Theory]
    [MemberData(nameof(TroublesAndLosses))]
    public void AnUploadWorksOnTheBoardAsItIsNow(CloudServerType server, CloudAnswer trouble)
    {
        Use(server);
        LogIn("Ann");
        Assert.Equal(1, FailuresBeforeSuccess(trouble, (ok, failed) => Store.GetLevelScoreData(Far, "", _ => ok(), failed)));
        Assert.Equal(2, FailuresBeforeSuccess(trouble, (ok, failed) => Store.UploadLevelData(Far, 500, 1, "", ok, failed), () => Assert.Empty(Shown())));

        LogIn("Bob");
        Store.UploadLevelData(Far, 100, 2, "Stage");
        Assert.True(Upload(200, 2));

        LogIn("Ann");
        int sent = CloudTransport.Instance!.Sent;
        // Ann sees the copy kept on her machine, without Bob and without sending a request. Her
        // next upload works on the board in the cloud, and Bob appears.
        Assert.Equal([("Ann", 10_000_500)], Shown());
        Assert.Equal(sent, CloudTransport.Instance.Sent);
        // A total is the stars times 10,000,000 plus the score, so 3 stars and 1,000,000 give
        // 31,000,000. One point more is refused; the weaker 900 with 2 stars succeeds but changes
        // nothing.
        Assert.True(Upload(1_000_000, 3));
        Assert.False(Upload(1_000_001, 3));
        Assert.True(Upload(900, 2));
        Assert.True(Succeeds((ok, failed) => Store.UploadLevelData(Far, 7, 1, "Riddle", ok, failed)));
        Assert.Equal([("Ann", 31_000_000), ("Bob", 20_000_200)], Shown());
        Assert.Equal([1, 2, 3], Stored("NewGameLevel", CloudClause.Equals("Level", Far)).Select(entry => entry.Get<int>("StarNum")).Order());
        Assert.StartsWith(
            $$"""[{"Head":"{{Me.HeadUrl}}","Star":3,"Score":31000000,"UserId":"{{Me.UserId}}","DisplayName":"Ann","NumberId":10001,"Level":50000,"Tag":"Stage"},""",
            DB.GetString("LevelScore_50000_Stage"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void OnAFullBoardOnlyABetterResultTakesTheLastPlace()
    {
        LogIn("Ann");
        // Nineteen entries, from 1000 for i = 1 up to 1009 for 18 and 19, leave one place for Ann.
        for (int i = 1; i < 20; i++)
        {
            Put(new CloudBucket("NewGameLevel"), $$"""{"Level": {{Far}}, "Tag": "Stage", "Score": {{1000 + (i / 2)}}, "UserId": "{{i}}", "DisplayName": "{{i}}"}""");
        }

        Assert.True(Upload(100, 0));
        Assert.Equal(20, Shown().Count);

        LogIn("Bob");
        Assert.True(Upload(100, 0));
        // Bob's equal 100 came later and does not push Ann out. His 1005 does, and the board stays
        // at 20.
        Assert.Equal(("Ann", 100), Shown()[^1]);
        Assert.True(Upload(1005, 0));
        Assert.Equal(20, Stored("NewGameLevel", CloudClause.Equals("Level", Far)).Count);
        // Among equals the earlier one stands first: 10 and 11 also have 1005 and come before Bob,
        // while 8 has 1004.
        Assert.Equal(["10", "11", "Bob", "8"], Shown()[8..12].Select(entry => entry.Name));
        Assert.Equal(Me.NumberId, Assert.Single(Stored("NewGameLevel", CloudClause.Equals("Level", Far), CloudClause.Equals("UserId", Me.UserId))).Get<long>("NumberId"));
    }

    /// <summary>The game is left right after it, or has no login yet. Friends find the score in the account, all others on the board.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWinThatReachesNobodyIsSentAfterTheNextLogin(bool hasLogin)
    {
        LogIn("Ann", finished: 3);
        if (!hasLogin)
        {
            // Starts anew without waiting for the login, so the wins are booked before there is
            // one.
            Start();
        }

        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        Book(2, score: 9000);
        Book(3, score: 8000);
        Play(0.02);
        LogIn("Ann");
        string ann = Me.UserId!;

        LogIn("Bob");
        Assert.Equal([30_008_000, 30_009_000], Stored("NewGameLevel", CloudClause.Equals("UserId", ann)).Select(entry => entry.Get<int>("Score")).Order());
        CloudGameUser seen = Answer<CloudGameUser>((found, failed) => Store.GetOtherUserInfo(ann, getWholeInfo: true, found, failed));
        Assert.Equal([1000, 9000, 8000], seen.Scores[..3]);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhatNoStageGivesIsLeftOutAndGivesItsPlaceAway()
    {
        LogIn("Ann");
        // Each of these is no number or lies outside 0 to 3 stars and 0 to 1,000,000 points. They
        // fill all 20 places, so Ann's upload works only if one of them makes room.
        string[] forged = ["\"StarNum\": 214", "\"StarNum\": 3, \"Score\": 31000001", "\"StarNum\": -1, \"Score\": 5", "\"Score\": -700", "\"StarNum\": \"many\", \"Score\": 2000000000"];
        for (int i = 0; i < 20; i++)
        {
            Put(new CloudBucket("NewGameLevel"), $$"""{"Level": {{Far}}, "Tag": "Stage", {{forged[i % forged.Length]}}, "UserId": "{{i}}", "DisplayName": "{{i}}"}""");
        }

        PlayUntilAnswered();
        Assert.Empty(Shown());
        Assert.True(Upload(100, 1));
        Assert.Equal([("Ann", 10_000_100)], Shown());
        Assert.Equal(20, Stored("NewGameLevel", CloudClause.Equals("Level", Far)).Count);
    }

    [Fact]
    public void ADamagedCopyIsFetchedAnewWithThePlayersNewName()
    {
        LogIn("Ann");
        Assert.True(Upload(500, 1));
        DB.SetString("LevelScore_50000_Stage", "[{\"Score\":");

        LogIn("Ann");
        Me.DisplayName = "Annie";
        // The first read ends in an error because of the broken text. The next one brings the
        // board from the cloud, where the entry takes on the new name too.
        Assert.False(Succeeds((ok, failed) => Store.GetLevelScoreData(Far, "", _ => ok(), failed)));
        Assert.Equal([("Annie", 10_000_500)], Shown());
        Assert.Equal("Annie", Stored("NewGameLevel", CloudClause.Equals("Level", Far))[0].Get<string>("DisplayName"));
    }

    private bool Upload(int score, int stars) => Succeeds((ok, failed) => Store.UploadLevelData(Far, score, stars, "", ok, failed));

    private List<(string Name, int Score)> Shown() =>
        Answer<List<CloudLevelData>>((found, failed) => Store.GetLevelScoreData(Far, "", found, failed)).ConvertAll(entry => (entry.DisplayName, entry.Score));
}
