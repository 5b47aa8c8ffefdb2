/*
 * Checks the offer to play on after a lost stage: paying with a booster, coins, a video, the pack
 * or a discount, and the counters that record it. Lose() grants the player's means and builds a
 * PlayOnOffer that reports its steps to _steps and asks _waits whether the player is still there.
 * Payment methods answer whether they paid. Videos finish when a test ends them, so a test can
 * change the situation in between.
 */
using Game.App;
using Game.Board;
using Game.Config;
using Game.Offers;
using Game.Shop;

namespace Player.Tests.Offers;

public sealed class PlayOnOfferTests : PlayerTest
{
    private const int Price = 90;

    private readonly StepVideo _video = new();
    /// <summary>
    /// Read by the offer through a lambda at the time it asks, so a test can make the player leave
    /// after the offer was built.
    /// </summary>
    private bool _waits = true;
    /// <summary>
    /// Sums up all steps the offer has given; a second payout would show as a higher number.
    /// </summary>
    private int _steps;

    public PlayOnOfferTests()
    {
        Start();
        CapsConfig.SetItemPrice(PurchasedItem.ItemAfterGame_PlusStep, Price);
        GameEnviroment.Instance.ABTestIncreaseIAP = true;
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        // Stage 10 falls into the 1 to 15 counters, and the three failures below make the loss
        // count as a stubborn one.
        GlobalVars.CurStageNum = 10;
        User.StageAvailableCount = 15;
        Statistics.GetStageStatistics().FaileCount = 3;
    }

    private static StatisticsData Statistics => User.GameStatistics!;

    /// <summary>
    /// A booster goes first and leaves the 100 coins untouched. With 89 coins the price of 90 is
    /// not met: nothing is taken and the offer stays open.
    /// </summary>
    [Theory]
    [InlineData(100, 0, true, 10, 0)]
    [InlineData(100, 2, true, 100, 1)]
    [InlineData(89, 0, false, 89, 0)]
    public void StepsCostABoosterOrElseCoinsAndNothingComesOfTooFew(int coins, int boosters, bool paid, int coinsLeft, int boostersLeft)
    {
        PlayOnOffer offer = Lose(coins, boosters);

        Assert.Equal(paid, offer.OnPlayWithGold());

        Assert.Equal((coinsLeft, boostersLeft, paid ? 5 : 0, !paid), (User.Coins, offer.Owned, _steps, offer.IsOpen));
        // The counter for stages 1 to 15 rises for a booster as well as for coins; the two after
        // three failures tell them apart.
        int once = paid ? 1 : 0, ofCoins = paid && boosters == 0 ? 1 : 0;
        Assert.Equal((once, 0, once), (User.IAPTest_UseCoinsIn1_15, User.IAPTest_UseCoinsIn16_30, User.IAPTest_UseCoinsIn31_40));
        Assert.Equal(
            (once, ofCoins, once - ofCoins),
            (Statistics.MaxUse5MoreStepInGame, Statistics.UseGoldAfterFail3Times, Statistics.UseAddStepItemAfterFail3Times));
    }

    /// <summary>
    /// Coins count as help only above the price: 100 does, exactly 90 does not. With a booster in
    /// stock the loss counts for the booster and not for the coins.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 1, 0)]
    [InlineData(100, 1, 0, 1)]
    [InlineData(90, 0, 0, 0)]
    public void AStubbornLossIsCountedByWhatWouldHaveHelped(int coins, int boosters, int withCoins, int withBooster)
    {
        OfferCounters.CountLoss(Lose(coins, boosters));
        Assert.Equal((1, withCoins, withBooster), (User.IAPTest_FailedCount1_15, Statistics.Failed3TimesWithGoldCount, Statistics.Failed3TimesWithItemCount));
    }

    /// <summary>The loss was settled in another way, or the player has left.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatComesTooLateGivesNoStepsAndAPaidBoosterIsKept(bool settled)
    {
        // Answers each arriving order by running its callback, which the purchase started below
        // depends on.
        News.Listen<OrderArrived>(static order => order.Callback!());
        PlayOnOffer offer = Lose(coins: 100);
        offer.OnPlayWithVideo();
        offer.OnPlayWithBuy1();
        if (settled)
        {
            // The pack has not arrived yet, so this takes coins and closes the offer while the
            // video and the order are still under way.
            offer.OnPlayWithGold();
        }

        _waits = settled;
        // Drops the steps just paid for, so that what is left comes from the late video or order.
        _steps = 0;
        Life.Videos.End();
        Play(ticks: 10);

        Assert.Equal((0, 1, true), (_steps, offer.Owned, _video.IsReady));
    }

    [Fact]
    public void AVideoPaysMoreStepsIfItMustBeFetchedAndTheNextOnePauses()
    {
        PlayOnOffer offer = Lose(coins: 0);
        offer.OnPlayWithVideo();
        Life.Videos.End();
        Assert.Equal((3, false, false), (_steps, offer.IsOpen, _video.IsReady));
        Assert.Equal(0, User.IAPTest_UseCoinsIn1_15);
        // Steps depends on the ads adapter in use: 3 with the one the player started with, 2 with
        // this new one.
        GlobalVars.Ads = new AdsAdapter(GameClock.Current);
        Assert.Equal(2, StepVideo.Steps);
    }

    [Fact]
    public void TheVideoForADiscountIsWatchedOnceAndTheRestIsPaidWithCoins()
    {
        // With the video for steps pausing and 100 coins in hand, the discount is the form that
        // remains.
        _video.BeginPause();
        DB.SetInt("UIGameEndWatchVideoCount", 1);
        User.FinishedStageCount = 20;
        PlayOnOffer offer = Lose(coins: 100);
        offer.Choose();
        Assert.Equal(OfferForm.Discount, offer.Form);
        int discount = offer.Discount;
        Assert.InRange(discount, 1, Price);

        // Refused until the video has been watched to its end.
        Assert.False(offer.OnPlayWithDiscount());
        offer.OnPlayAdsDiscount();
        Life.Videos.End();
        offer.Choose();
        // Choosing again must keep the discount that was won and not draw another.
        Assert.Equal((OfferForm.DiscountWon, discount), (offer.Form, offer.Discount));

        Assert.True(offer.OnPlayWithDiscount());
        Assert.False(offer.OnPlayWithDiscount() || offer.OnPlayWithGold());
        // A discount of 50, for example, leaves 100 - 90 + 50 = 60 coins. The failed second
        // attempts take nothing, and the saved video count rises from 1 to 2.
        Assert.Equal((100 - Price + discount, 5, 2), (User.Coins, _steps, DB.GetInt("UIGameEndWatchVideoCount")));
    }

    /// <summary>
    /// The flag is compared with the 15 available stages set in the constructor, not with stage 10:
    /// from 15 on, group 1 alone gets the pack, while a flag of 16 leaves it to group 0 too.
    /// </summary>
    [Theory]
    [InlineData("", 1, OfferForm.Buy1)]
    [InlineData("TestGameEndGiftStage,15", 0, OfferForm.Buy1)]
    [InlineData("TestGameEndGiftStage,16", 0, OfferForm.Normal)]
    [InlineData("TestGameEndGiftStage,15", 1, OfferForm.Normal)]
    public void TheServerCanKeepThePackForOneGroupFromOneStageOn(string flags, int group, OfferForm form)
    {
        ServerFlag.LoadServerFlag(flags);
        GlobalVars.ABTest = group;
        PlayOnOffer offer = Lose(coins: 0);
        offer.Choose();
        Assert.Equal(form, offer.Form);
    }

    private PlayOnOffer Lose(int coins, int boosters = 0)
    {
        Ledger.Grant(RewardValue.Coins(coins), "Test");
        Ledger.Grant(RewardValue.Item(PurchasedItem.ItemAfterGame_PlusStep, boosters), "Test");
        return new PlayOnOffer(TGameFailReason.StepLimit, playedOn: 0, _video, () => _waits, steps => _steps += steps);
    }
}
