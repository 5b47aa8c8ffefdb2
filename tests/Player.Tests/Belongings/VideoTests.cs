using Foundation;
using Game.Config;
using Game.Shop;

namespace Player.Tests.Belongings;

public sealed class VideoTests : BelongingsTest
{
    [Fact]
    public void FreeCoinsComeWithTheEndOfAVideoAndAgainAfterTenMinutes()
    {
        int coins = Coins, shown = 0;
        FreeCoins.Watch(paid => shown += paid.Value);
        Assert.Equal((coins, true), (Coins, FreeCoins.IsDue));
        Life.Videos.Skip();
        Life.Videos.End();
        Assert.Equal((coins, true), (Coins, FreeCoins.IsDue));

        FreeCoins.Watch(paid => shown += paid.Value);
        Life.Videos.End();
        Assert.Equal((coins + 5, 5, false), (Coins, shown, FreeCoins.IsDue));

        Pass(9);
        Assert.False(FreeCoins.IsDue);
        Pass(1);
        Assert.True(FreeCoins.IsDue);
    }

    [Theory]
    [InlineData(5, "gold:400", true)]
    [InlineData(5, "gold:401", false)]
    [InlineData(5, "item:21-1", false)]
    [InlineData(4, "", false)]
    public void OnlyWhoIsStuckIsOfferedAHeart(int lost, string owned, bool offered)
    {
        LoseHearts(lost);
        Give(owned);
        Assert.Equal(offered, new HeartVideo().IsOpen);
    }

    [Fact]
    public void SixVideosADayGiveAHeartAndTheFirstGivesAnHourWhereTheNetworkSteersThem()
    {
        Switch(nameof(GameEnviroment.OpenAdNetworkCloud));
        var video = new HeartVideo();
        var paid = new List<PurchasedItem>();
        for (LoseHearts(5); video.IsOpen && paid.Count < 10; LoseHearts(5))
        {
            video.Watch(paid.Add);
            Life.Videos.End();
        }

        Assert.Equal([PurchasedItem.Item_InfiniteHeart, .. Enumerable.Repeat(PurchasedItem.Item_AddOneHeart, 5)], paid);

        // The game stays open.
        MoveClock(hours: 24);
        LoseHearts(5);
        Assert.True(video.IsOpen);
    }

    [Fact]
    public void WhoLeavesTheStorePoorIsOfferedCoinsEveryTenMinutesEvenIfNoVideoPlayed()
    {
        Give("gold:100");
        Assert.False(PartingCoins.Instance.IsDue);
        Ledger.Spend(RewardValue.Coins(1), "Test");
        Assert.True(PartingCoins.Instance.IsDue);

        PartingCoins.Instance.Watch(5, () => Assert.Fail("It was skipped."));
        Life.Videos.Skip();
        Play(Ticks.FromSeconds(600));
        Assert.False(PartingCoins.Instance.IsDue);
        Play(1);
        Assert.True(PartingCoins.Instance.IsDue);
    }

    [Fact]
    public void TheStoreHasCoinsForAVideoAWhileAfterTheStartButNotForWhoHasPaid()
    {
        Assert.False(StoreVideo.IsMeant);
        ServerFlag.LoadServerFlag("WatchVideoAD,1");
        User.PayScore = CapsConfig.Instance.PayScoresMap[PayScores.NormalScore].val;
        Assert.False(StoreVideo.IsMeant);
        User.PayScore--;
        Assert.Equal((true, true), (StoreVideo.IsMeant, StoreVideo.PauseLeft > TimeSpan.Zero));
        Play(Ticks.FromSeconds(60));
        Assert.True(StoreVideo.PauseLeft <= TimeSpan.Zero);
        Assert.Equal((StoreVideo.Pay(), 10), (Coins, Coins));

        User.GameStatistics!.HasPayment = true;
        Assert.False(StoreVideo.IsMeant);
    }

    /// <summary>Those on the map make them wait as well.</summary>
    [Theory]
    [InlineData(2, 10)]
    [InlineData(15, 30)]
    public void CoinsInAStageComeAgainAfterAWhileAndSoonerToAMiser(float payScore, int minutes)
    {
        int coins = Coins, shown = 0;
        Assert.True(StageCoins.IsDue);
        StageCoins.Watch(paid => shown += paid.Value);
        Life.Videos.End();
        User.PayScore = payScore;
        Assert.Equal((coins + 5, 5, false), (Coins, shown, StageCoins.IsDue));

        Pass(minutes);
        Assert.True(StageCoins.IsDue);
        FreeCoins.Watch(static _ => { });
        Life.Videos.End();
        Pass(minutes - 1);
        Assert.False(StageCoins.IsDue);
    }
}
