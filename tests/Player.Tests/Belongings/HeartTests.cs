using Game.Board;
using Game.Cloud;
using Game.Config;
using Game.Shop;

namespace Player.Tests.Belongings;

public sealed class HeartTests : BelongingsTest
{
    private static double MinutesToNext => (HeartManager.GetHeartInterval() - HeartManager.GetNextHeartSpan().TotalSeconds) / 60;

    [Theory]
    [InlineData(29.9, false, 2, 0.1)]
    [InlineData(30.1, false, 3, 29.9)]
    [InlineData(70, false, 4, 20)]
    [InlineData(70, true, 4, 20)]
    [InlineData(610, true, 5, 20)]
    public void HeartsComeBackByThemselves(double minutes, bool closed, int hearts, double nextIn)
    {
        // Time spent with all hearts earns nothing.
        Pass(100);
        LoseHearts(3);
        if (closed)
        {
            Restart(minutes);
        }
        else
        {
            Pass(minutes);
        }

        Assert.Equal((hearts, hearts), (HeartManager.HeartCount, DB.GetInt("HeartCount")));
        Assert.Equal(nextIn, MinutesToNext, 0.05);
    }

    [Fact]
    public void AClockSetBackStopsNothingAndGivesNothingTwice()
    {
        LoseHearts(5);
        Pass(40);
        Pass(-600);
        Pass(600);
        Assert.Equal(1, HeartManager.HeartCount);

        Pass(-500_000);
        Assert.Equal(20, MinutesToNext, 0.05);
        Restart(minutes: 21);
        Assert.Equal(2, HeartManager.HeartCount);
    }

    [Fact]
    public void OnlyTheHeartOfThisEntryComesBackAndOnlyOnce()
    {
        LoseHearts(2);
        HeartManager.EnterStage();
        HeartManager.ExitStageRecoverHeart();
        HeartManager.ExitStageRecoverHeart();
        Assert.Equal(3, HeartManager.HeartCount);

        HeartManager.EnterStage();
        HeartManager.ExitStageLoseHeart();
        HeartManager.ExitStageRecoverHeart();
        Assert.Equal(2, HeartManager.HeartCount);

        HeartManager.EnterStage();
        HeartManager.StartFreeHeart(10);
        LoseHearts(1);
        HeartManager.EnterStage();
        HeartManager.ExitStageRecoverHeart();
        Assert.Equal(4, HeartManager.HeartCount);
    }

    /// <summary>Free hearts cost none, also when they came in the middle of the stage, or have ended there.</summary>
    [Theory]
    [InlineData(null, 4, true)]
    [InlineData("before the entry", 5, false)]
    [InlineData("in the stage", 5, false)]
    public void ALossCostsTheHeartThatItsEntryTook(string? freeHearts, int hearts, bool costs)
    {
        if (freeHearts == "before the entry")
        {
            HeartManager.StartFreeHeart(10);
        }

        HeartManager.EnterStage();
        if (freeHearts == "in the stage")
        {
            HeartManager.StartFreeHeart(10);
        }

        Pass(11);
        Assert.Equal((costs, hearts), (Book(1, TGameFailReason.StepLimit).CostsHeart, HeartManager.HeartCount));
        Assert.False(HeartManager.IsHeartAtStake);
    }

    /// <summary>Its code is used up, so none may be lost.</summary>
    [Theory]
    [InlineData(0, 5, 3)]
    [InlineData(1, 5, 2)]
    [InlineData(4, 4, 0)]
    public void HeartsOfACodeThatHaveNoRoomWaitInTheBag(int lost, int hearts, int inBag)
    {
        LoseHearts(lost);
        var code = new CloudReward { RewardType = RewardCodeGives.Heart, Value1 = "3" };
        CodePayout.Pay(code);
        Assert.Equal((hearts, inBag), (HeartManager.HeartCount, Owned(PurchasedItem.Item_AddOneHeart)));
        Assert.Equal(inBag > 0, CodePayout.Describe(code)!.Value.Words.EndsWith($"{inBag} in your bag.", StringComparison.Ordinal));
    }

    /// <summary>Who has room for one heart at least uses one up.</summary>
    [Theory]
    [InlineData(PurchasedItem.Item_Hearts, 0, false, 5)]
    [InlineData(PurchasedItem.Item_Hearts, 1, true, 5)]
    [InlineData(PurchasedItem.Item_Hearts, 5, true, 5)]
    [InlineData(PurchasedItem.Item_AddOneHeart, 0, false, 5)]
    [InlineData(PurchasedItem.Item_AddOneHeart, 3, true, 3)]
    [InlineData(Hammer, 3, false, 2)]
    public void OnlyHeartsThatAreMissingAreTakenFromTheBag(PurchasedItem item, int missing, bool used, int hearts)
    {
        Give($"item:{(int)item}-1");
        LoseHearts(missing);
        Assert.Equal((used, used ? 0 : 1, hearts), (HeartItems.Use(item, "Test"), Owned(item), HeartManager.HeartCount));
    }

    [Fact]
    public void FreeHeartsAddUpWhileTheyLast()
    {
        HeartManager.StartFreeHeart(10);
        HeartManager.StartFreeHeart1(30);
        Assert.Matches("^30:(09:59|10:00)$", HeartManager.GetFreeHeartRestTimeStr());
        Pass(2000);
        Assert.False(HeartManager.IsFreeHeart() || DB.HasKey("FreeHeartEndTime"));
        HeartManager.StartFreeHeart(20);
        Assert.Equal(20, HeartManager.FreeHeartLeft.TotalMinutes, 0.05);
    }

    [Fact]
    public void NewRoomForAHeartFillsFromNowOn()
    {
        Pass(100);
        HeartManager.SetMaxHeartCount(6);
        Restart(minutes: 10);

        Assert.Equal((5, 6), (HeartManager.HeartCount, HeartManager.MaxHeartCount));
        Assert.Equal(20, MinutesToNext, 0.05);
    }

    [Theory]
    [InlineData(99, "0", 5)]
    [InlineData(-4, "-7", 0)]
    [InlineData(2, "9000000000000000000", 2)]
    [InlineData(2, "noon", 2)]
    public void NonsenseInTheSaveReadsAsTheNearestSense(int count, string clock, int hearts)
    {
        Restart(meanwhile: () =>
        {
            DB.SetInt("HeartCount", count);
            DB.SetString("GetHeartTime1", clock);
        });

        Assert.Equal(hearts, HeartManager.HeartCount);
        Assert.Equal(30, MinutesToNext, 0.05);
    }
}
