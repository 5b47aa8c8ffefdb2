using Game.App;
using Game.Board;
using Game.Config;
using Game.Rewards;
using Game.Shop;

namespace Player.Tests.Rewards;

public sealed class PiggyTests : PlayerTest
{
    private static PiggyManager Piggy => PiggyManager.Instance!;

    [Fact]
    public void AWinIsJudgedByTheProgressBeforeIt()
    {
        StartWith(PiggyType.Null, 0, newest: 15);
        Book(15);
        Piggy.IsCanOpenPiggy();
        Assert.Equal((true, PiggyType.Free, 0), (Piggy.IsPiggyOpen, Piggy.CurrType, Piggy.CurrCoin));

        Book(16, stars: 2);
        Book(17, TGameFailReason.StepLimit);
        Kill();
        Assert.Equal(6, Piggy.CurrCoin);

        ServerFlag.LoadServerFlag("OpenPiggy,0");
        Book(17);
        Assert.Equal((false, 6), (Piggy.IsPiggyOpen, Piggy.CurrCoin));
    }

    [Fact]
    public void ItemsFlyInOnceAtTheMarkAndOnceWhenItIsFull()
    {
        StartWith(PiggyType.Level1, 460);
        string[] Flown()
        {
            Book(5);
            return [.. Piggy.LastDeposit.Items.Select(item => $"{(int)item.ItemId}:{item.Value}")];
        }

        Assert.Equal(["5:2", "4:2"], Flown());
        List<PiggyNews> told = Hear<PiggyNews>();
        Assert.Empty(Flown());
        Assert.Empty(told);

        Save(PiggyType.Level1, 990);
        Assert.Equal(["5:1", "4:1", "0:3"], Flown());
        Assert.Equal(1000, Piggy.CurrCoin);
        Assert.Equal([PiggyNews.WaitsToBeOpened], told);
    }

    [Fact]
    public void AFullOneShowsItselfAfterEveryFifthWinAndCostsNoHardStageItsReward()
    {
        StartWith(PiggyType.Level1, 1000, newest: 37);
        int coins = Coins;
        Book(37);
        Assert.True(Coins > coins);

        bool[] shown = [.. Enumerable.Range(2, 9).Select(_ => Piggy.BookWin(new(5, default, 1, 3)))];
        Assert.Equal([false, false, false, true, false, false, false, false, true], shown);
    }

    /// <summary>It keeps its coins, can be opened as before, and waits anew once it is full again.</summary>
    [Fact]
    public void AFullOneOfAnOlderSmallerSizeFillsOn()
    {
        StartWith(PiggyType.Free, 80, newest: 18);
        DB.SetDate("KEY_PIGGY_OPEN_TIME", SteadyClock.UtcNow.AddDays(-Piggy.Tier.timeLimit));
        Piggy.IsCanOpenPiggy();
        Assert.Equal((80, true, false), (Piggy.CurrCoin, Piggy.IsCanOpen(), Piggy.IsPiggyFull()));

        Book(5);
        Book(5);
        Piggy.IsCanOpenPiggy();
        Assert.Equal((90, Piggy.Tier.timeLimit), (Piggy.CurrCoin, (int)Math.Ceiling(Piggy.GetCountDown().TotalDays)));
    }

    /// <summary>Also the one after it starts from nothing.</summary>
    [Fact]
    public void TheNextOneShowsItsItemsToo()
    {
        StartWith(PiggyType.Free, CapsConfig.Instance.PiggyConfigMap[PiggyType.Free].minOpenCoin - 1, newest: 61);
        Book(5);
        Assert.True(Piggy.AlreadyMinCoin);
        Assert.True(Piggy.OpenFreePiggy(Piggy.GetPiggyRewards()));
        Assert.Equal((PiggyType.Level1, 0, false), (Piggy.CurrType, Piggy.CurrCoin, Piggy.AlreadyMinCoin));
    }

    [Fact]
    public void APaidOneOpensOnceItsPackHasCome()
    {
        StartWith(PiggyType.Level1, 700);
        int coins = Coins;
        Piggy.Buy();
        Assert.Equal(PiggyManager.Source, Assert.Single(PaymentManager.GetInstance().Orders).Source);
        Assert.Equal((PiggyType.Level1, coins), (Piggy.CurrType, Coins));
        Play(ticks: 10);
        Assert.Equal((PiggyType.Level2, coins + 700), (Piggy.CurrType, Coins));
    }

    [Fact]
    public void WhereNoneCanBeBoughtOnlyTheFreeOneTakesCoins()
    {
        StartWith(PiggyType.Free, 80, newest: 61);
        PaymentManager.GetInstance().Catalogue.RefreshAvailableProducts(new Dictionary<string, int>());
        Book(5);
        Assert.Equal((true, 89), (Piggy.IsPiggyOpen, Piggy.CurrCoin));

        Assert.True(Piggy.OpenFreePiggy(Piggy.GetPiggyRewards()));
        Book(5);
        Assert.Equal((PiggyType.Level1, false, 0), (Piggy.CurrType, Piggy.IsPiggyOpen, Piggy.CurrCoin));
        Assert.False(Piggy.GetOpenState(Piggy.Tier.openLevel - 1));
    }

    /// <summary>Another player may begin on the same save.</summary>
    [Fact]
    public void AnExpiryIsStillToldAfterAKillButNotToABeginner()
    {
        StartWith(PiggyType.Level1, 1000);
        MoveClock(hours: Piggy.Tier.timeLimit * 24);
        Piggy.IsCanOpenPiggy();
        Kill();
        Assert.True(Piggy.IsClearCountDown);

        User.FinishedStageCount = 0;
        Piggy.IsCanOpenPiggy();
        Assert.False(Piggy.IsClearCountDown);
    }

    private static void Save(PiggyType tier, int coins)
    {
        DB.SetInt("KEY_PIGGY_TYPE", (int)tier);
        DB.SetInt("KEY_PIGGY_COIN", coins);
        DB.DeleteKey("KEY_PIGGY_OPEN_TIME");
        Piggy.Reload();
    }

    private void StartWith(PiggyType tier, int coins, int newest = 110)
    {
        DB.SetString("ServerExtend", "OpenPiggy,1");
        StartBefore(newest);
        Save(tier, coins);
        Piggy.IsCanOpenPiggy();
    }
}
