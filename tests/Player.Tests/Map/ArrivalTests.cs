/*
 * Checks what reaching a new place on the map brings: goods from a reward board, news that waits
 * for the player, a request for stars and lessons that count as learnt. The constructor starts a
 * player before each test; the tests then set User, DB or a server flag, call the rules and read
 * the outcome from coins, items and saved values.
 */
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Shop;

namespace Player.Tests.Map;

public sealed class ArrivalTests : PlayerTest
{
    public ArrivalTests() => Start();

    [Fact]
    public void ABoardPaysItsFirstGoodsOnceAndThoseBehindItNever()
    {
        // Holds 40 and 7 coins: the final 40 shows that the second entry is not paid and that the
        // repeated call adds nothing. LastPaid stays at 8 though key 5 and a gate key are tried
        // afterwards.
        var first = new LevelRewards(8, "", "", new GameRewards(RewardValue.Coins(40), RewardValue.Coins(7)));
        Assert.Equal((true, false), (RewardBoard.Reach(first), RewardBoard.Reach(first)));
        Assert.False(RewardBoard.Reach(first with { Key = 5 }));
        Assert.False(RewardBoard.Reach(first with { Key = LevelRewards.GateKey(20) }));
        Assert.Equal((40, 8), (Coins, RewardBoard.LastPaid));
    }

    /// <summary>Who was paid at the stage where the board once stood has had it.</summary>
    [Theory]
    [InlineData(10, 3)]
    [InlineData(13, 0)]
    public void TheBombIsPaidOnceThoughItsBoardHasMoved(int lastPaid, int bombs)
    {
        // With 10 as the last paid board, entry 14 brings three bombs; with 13 it brings none.
        // Both end with LastPaid at 14, so the call after Kill() refuses either way.
        DB.SetInt("LastRewardBoard", lastPaid);
        Assert.Equal(bombs > 0, RewardBoard.Reach(LevelRewards.LoadLevelReward()[14]));
        Kill();
        Assert.False(RewardBoard.Reach(LevelRewards.LoadLevelReward()[14]));
        Assert.Equal((bombs, 14), (Owned(PurchasedItem.ItemPreGame_AddBomb), RewardBoard.LastPaid));
    }

    /// <summary>Whoever comes to the next stage, by their head or by their account, and whoever else comes to this save.</summary>
    [Fact]
    public void NewsLastThroughAKillButNotBeyondTheirPlaceOrPlayer()
    {
        Journey.Announce(MapNews.Lesson | MapNews.Riddle);
        Assert.True(RewardBoard.Reach(new LevelRewards(8, "", "", new GameRewards(RewardValue.Coins(40)))));
        Kill();
        Assert.Equal(MapNews.Lesson | MapNews.Riddle | MapNews.Board, User.UnseenNews);

        // Arriving uses up Lesson and Riddle but leaves Board, which goes once new progress is
        // announced.
        Journey.Arrive();
        Assert.Equal(MapNews.Board, User.UnseenNews);
        new NewProgress(18, 1).Announce();
        Assert.Equal(MapNews.None, User.UnseenNews);

        Journey.Announce(MapNews.Board);
        CloudStore.Instance!.ClearLocalProgress();
        Assert.Equal(MapNews.None, User.UnseenNews);
    }

    /// <summary>Without the server's promise all are asked, on a later arrival, and nobody is paid.</summary>
    [Theory]
    [InlineData(0, 1, false, true, 0)]
    [InlineData(1, 3, false, true, 100)]
    [InlineData(1, 4, true, true, 100)]
    [InlineData(2, 5, false, true, 0)]
    public void ARatingIsAskedForUntilThereIsAnAnswer(int promise, int stars, bool atOnce, bool due, int coins)
    {
        // Of the promises tried, 1 pays 100 coins, and only together with four stars does
        // TakeStars() answer true at once. Accept() settles the matter, so a second call pays
        // nothing.
        ServerFlag.LoadServerFlag($"OpenGoldRate,{promise}");
        Assert.Equal((true, false), (Rating.WantsStars(23), Rating.WantsStars(24)));
        Assert.Equal((atOnce, due), (Rating.TakeStars(stars), Rating.IsDue));

        Assert.Equal((coins > 0, false), (Rating.Accept(), Rating.Accept()));
        Assert.Equal((coins, false, false), (Coins, Rating.IsDue, Rating.WantsStars(42)));
    }

    [Theory]
    [InlineData(TAppFlow.Map, 17)]
    [InlineData(TAppFlow.GameMode_Normal, 0)]
    public void WhatWasLearntOnAnotherMachineIsNotTaughtAgainButInAStage(TAppFlow flow, int learnt)
    {
        // On the map both lesson counters rise to the 17 finished stages; during a stage they stay
        // at 0.
        User.FinishedStageCount = 17;
        GlobalVars.CurAppFlow = flow;
        new NewProgress(18, 1).Announce();
        Assert.Equal((learnt, learnt), (LessonsLearnt.Of(FtueType.Game).Value, LessonsLearnt.Of(FtueType.Map).Value));
    }
}
