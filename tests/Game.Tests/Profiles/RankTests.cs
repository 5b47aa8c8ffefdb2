/*
 * Checks how ranks are worked out among friends and in the world, and how they reach the strip,
 * the profile and the map. The two theories call StageRanks with plain data. The other tests play
 * through logins, uploads and days, and read the ranks that the strip holds.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Map;
using Game.Social;

namespace Game.Tests.Profiles;

public sealed class RankTests : ProfileGame
{
    private static UIRankBottom Strip => Windows.Get<UIRankBottom>();

    /// <summary>
    /// The player's rank is left out of the friends' numbering: with 600 against 900, 500 and 100
    /// the friends get 1, 3 and 4. On equal scores the friend goes first, so 500 against 500 makes
    /// the player third.
    /// </summary>
    [Theory]
    [InlineData(600, "100 900 500", 2, "1:900 3:500 4:100")]
    [InlineData(500, "100 900 500", 3, "1:900 2:500 4:100")]
    [InlineData(0, "-700 300", 2, "1:300")]
    [InlineData(50, "", 1, "")]
    public void FriendsLeaveThePlayersRankFree(int own, string scores, int rank, string rows)
    {
        // A score below zero stands for a friend who has it stored, but hasn't won the stage.
        IEnumerable<CloudFriendData> friends = scores.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)
            .Select(score => new CloudFriendData { FinishedStage = score > 0 ? 2 : 1, Scores = [1, Math.Abs(score)] });
        StageRanks ranks = StageRanks.AmongFriends(friends, stage: 2, own);
        Assert.Equal((rank, rows), (ranks.OwnRank, string.Join(' ', ranks.Others.Select(row => $"{row.Rank}:{row.Score}"))));
    }

    /// <summary>
    /// Stars outweigh points: one star with 999,999 is behind two stars with 810. A player missing
    /// from a full board of 20 is unranked unless their value beats an entry on it, while behind 19
    /// others they become 20th. On equal values the player comes second: 950 follows five entries
    /// from 990 to 950 and is 6th.
    /// </summary>
    [Theory]
    [InlineData(20, false, 1, 999_999, RankBadge.Unranked, 20)]
    [InlineData(19, false, 1, 999_999, 20, 19)]
    [InlineData(20, false, 3, 1, 1, 21)]
    [InlineData(19, true, 2, 950, 6, 20)]
    public void TheWorldRanksByStarsFirstAndHoldsThePlayerOnce(int others, bool isOnIt, int stars, int points, int rank, int lastRank)
    {
        int own = CloudStore.RankingValue(stars, points);
        List<CloudLevelData> board = [.. Enumerable.Range(0, others).Select(i => new CloudLevelData { UserId = $"{i}", Star = 2, Score = CloudStore.RankingValue(2, 990 - (10 * i)) })];
        if (isOnIt)
        {
            // Inserted at the index of the expected rank, which keeps the board in descending
            // order.
            board.Insert(rank - 1, new CloudLevelData { UserId = "me", Star = stars, Score = own });
        }

        StageRanks ranks = StageRanks.InTheWorld(board, "me", own);
        // The first score reads 990 again, so the plain points are taken back out of the combined
        // ranking value.
        Assert.Equal((rank, others, lastRank, 990), (ranks.OwnRank, ranks.Others.Count, ranks.Others[^1].Rank, ranks.Others[0].Score));
        Assert.DoesNotContain(ranks.Others, row => row.Rank == rank);
    }

    [Fact]
    public void AFriendIsSeenOnTheBoardAndTheNextDayInTheFriendsTabAndOnTheMap()
    {
        CloudGameUser bob = OnMap("Bob", finished: 5);
        OnMap("Ann", finished: 3);
        Assert.True(Succeeds((ok, failed) => Store.SendAddGameFriendRequest((int)bob.NumberId, _ => ok(), _ => failed())));
        LogIn("Bob");
        Assert.True(Succeeds(Me.Messages[0].Read));

        OnMap("Ann");
        Assert.True(OwnHead.Choose(OwnHead.Number == 6 ? 5 : 6));
        // Kept now, because OwnHead describes Bob once he has logged in.
        string head = $"Head{OwnHead.Number}";
        LocalUser.Current.StageAvailableCount = 5;
        LocalUser.Current.FinishedStageCount = 4;
        // Scores are indexed from 0, so index 3 is stage 4, the same stage that UploadLevelData
        // names below.
        LocalUser.Current.StageScores[3] = 900_000;
        Assert.True(Succeeds(CloudLoginManager.Instance!.UploadUserData));
        Assert.True(Succeeds((ok, failed) => Store.UploadLevelData(4, 900_000, 3, "", ok, failed)));

        OnMap("Bob");
        OpenStage(4);
        // The friendship is known, but Ann's new score is not, so the note speaks of missing
        // scores and not of missing friends. The world board already has it.
        Assert.Equal((0, "RankNoScores"), (Strip.Ranks!.Others.Count, Strip.GetChildComponent<Label>("Note").Key));
        Click("UIRankBottom", "TabBtn2");
        PlayUntilAnswered();
        Assert.Equal((1, "Ann", 900_000), Strip.Ranks.Others.Select(row => (row.Rank, row.Name, row.Score)).First());
        Click("UIRankBottom", "RankItem1/SocialHead");
        PlayUntil("UIUserInfo");
        Assert.Equal(("Ann", true), (TextOf(Profile, "NameText"), Profile.Find("SentimentBtn")!.Active));
        OpenProfile(Strip.Ranks.Others[1].UserId);
        PlayUntilAnswered();
        // This entry's profile shows details but offers no like, unlike Ann's.
        Assert.Equal((true, false), (Profile.Find("Details")!.Active, Profile.Find("SentimentBtn")!.Active));

        SkipDays(1);
        OnMap("Bob");
        Assert.Equal(head, Scene.Find("SocialHead0")!.Find<Sprite>("CloudHead")!.Picture);
        Windows.Open<UIBlockerSelector>();
        Node road = Windows.Get<UIBlockerSelector>().GetChild("Road");
        // The friend comes first on the road and the player's own head last.
        Assert.Equal([head, $"Head{OwnHead.Number}"], road.Children.Select(player => player.Find<Sprite>("Face")!.Picture));
        OpenStage(4);
        Assert.Equal((2, "Ann"), (Strip.Ranks!.OwnRank, Assert.Single(Strip.Ranks.Others).Name));
        Assert.Empty(Faults);
    }

    [Fact]
    public void ABoardThatComesLateCoversNoOtherTab()
    {
        OnMap("Ann");
        OpenStage(4);
        // The world board stays unanswered while the player returns to the friends' tab. When the
        // request ends, it must leave that tab's ranks and note alone.
        CloudOrders.Order(CloudAnswer.Silent);
        Click("UIRankBottom", "TabBtn2");
        Assert.True(Strip.GetChild("Loading").Active);
        Click("UIRankBottom", "TabBtn1");
        PlayUntilAnswered();
        Assert.Equal((1, "RankNoFriends"), (Strip.Ranks?.OwnRank, Strip.GetChildComponent<Label>("Note").Key));
    }

    private void OpenStage(int stage)
    {
        // Set before PopUp, which takes no stage itself. The rank strip comes up along with the
        // stage window.
        GlobalVars.CurStageNum = stage;
        UIStageInfo.PopUp();
        PlayUntil("UIRankBottom");
    }
}
