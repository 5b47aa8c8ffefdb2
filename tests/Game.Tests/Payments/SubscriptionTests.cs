/*
 * Follows a subscription through its trial, daily boxes, end, renewal, cancellation and restoring.
 * Subscribe buys one with an immediate answer, StartLater restarts the game on another date, and
 * Queued shows which subscription windows wait to open on the map. Some tests move the calendar of
 * the running game instead, because certain states change at a start and others while the game is
 * open. Reported reads the subscription's events from the log.
 */
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Shop;

namespace Game.Tests.Payments;

public sealed class SubscriptionTests : PayingGame
{
    /// <summary>
    /// Looked up at each use, because a test may restart the game several times and must not hold
    /// on to the manager of an earlier start.
    /// </summary>
    private static SubscribeManager Subscription => SubscribeManager.Instance!;

    /// <summary>
    /// The prefix lets through both the offer, UISubscribe, and the box, UISubscribeReward, and
    /// keeps windows of other features out of the comparison.
    /// </summary>
    private static string[] Queued => [.. MapPopManager.Waiting.Select(window => window.prefabName).Where(name => name.StartsWith("UISubscribe", StringComparison.Ordinal))];

    [Fact]
    public void TheFirstOneBringsABoxOnEachOfTenDaysThenEndsAndTheNextLastsSeven()
    {
        Open();
        Assert.Equal([nameof(UISubscribe)], Queued);
        Assert.True(Subscription.HasFreeTrial);
        Subscribe();
        Assert.Equal((nameof(UISubscribeReward), true), (PopUp, Subscription.isClickReward));

        var days = new List<string>();
        // A round notes the state of one day, takes its box, then starts the game a day later. The
        // queue is checked after that start: a box follows days 1 to 9, nothing follows day 10,
        // and from then on the offer returns.
        for (int day = 1; day <= 12; day++)
        {
            // The order matters: GetSubscribeReward hands out the box, so the state is read before
            // it. The call after this line shows that a day gives one box.
            days.Add($"{(Subscription.HadSubscribe ? "held" : "-")}{(Payments.IsFreeTrial(22) ? " trial" : "")}{(Subscription.GetSubscribeReward() ? " box" : "")}");
            Assert.False(Subscription.GetSubscribeReward());
            StartLater(TimeSpan.FromDays(1));
            Assert.Equal(day < 10 ? [nameof(UISubscribeReward)] : day == 10 ? [] : [nameof(UISubscribe)], Queued);
        }

        // Three trial days and seven paid ones make the ten days, and ten boxes bring ten of
        // Item_Challenge. The last two rounds find nothing held.
        Assert.Equal([.. Enumerable.Repeat("held trial box", 3), .. Enumerable.Repeat("held box", 7), "-", "-"], days);
        Assert.Equal((10, false), (Owned(PurchasedItem.Item_Challenge), Subscription.HasFreeTrial));
        Assert.Equal(["confirm_free", "cancel_subscribe"], Reported().Where(what => !what.EndsWith("_emerge", StringComparison.Ordinal)));

        Subscribe();
        // Rounded because some seconds have gone by since the purchase. Without a trial, seven
        // days are left instead of ten.
        Assert.Equal(7, Math.Round(TimeSpan.FromSeconds(Payments.SubscribeLeftTime(22)).TotalDays));
        Assert.Contains("confirm_again", Reported());
        Assert.Equal(2, PaymentManager.PurchaseCount);
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheBoxIsQueuedAtEveryStartUntilItIsTakenAndItsBoosterLastsTwentyMinutes()
    {
        Open();
        Subscribe();
        Open();
        // Clearing the waiting windows must not lose a box that has not been taken.
        MapPopManager.ClearMapPopWindow();
        Assert.Equal([nameof(UISubscribeReward)], Queued);
        Assert.False(Subscription.IsRewardItem());
        Assert.True(Subscription.GetSubscribeReward());
        Assert.Equal(20, Math.Round(HeartManager.FreeHeartLeft.TotalMinutes));

        HudManager.Instance.ShowMapItems();
        Play(0.1);
        // The booster runs for 20 minutes. At 19.9 minutes, which is 19:54, it still works, and 7
        // seconds later it is over. The tick after each move lets the HUD notice the new time.
        Scene.Clock.MoveCalendar(TimeSpan.FromMinutes(19.9));
        Loop.Tick();
        Assert.Equal((true, true), (Subscription.IsRewardItem(), HudManager.Instance.GetHudTransform("BuffColor")!.Active));
        Scene.Clock.MoveCalendar(TimeSpan.FromSeconds(7));
        Loop.Tick();
        Assert.Equal((false, false), (Subscription.IsRewardItem(), HudManager.Instance.GetHudTransform("BuffColor")!.Active));
        Open();
        Assert.Empty(Queued);
    }

    [Fact]
    public void AClockSetBackGivesNoSecondBoxProlongsNothingAndStopsNothing()
    {
        Open();
        Subscribe();
        Subscription.GetSubscribeReward();
        long left = Payments.SubscribeLeftTime(22);
        // With the calendar five days back, the time left may differ by a minute at most, so the
        // subscription counts on from where it was instead of gaining five days.
        StartLater(TimeSpan.FromDays(-5));
        Assert.InRange(Payments.SubscribeLeftTime(22), left - 60, left + 10);
        Assert.False(Subscription.IsRewardDue);

        // One day forward is still four days before the purchase by the calendar, yet it brings
        // the next box.
        StartLater(TimeSpan.FromDays(1));
        Assert.True(Subscription.GetSubscribeReward());
    }

    [Fact]
    public void OneThatEndsDuringADayIsHeldUntilTheFirstStartOfTheNext()
    {
        Open();
        Subscribe();
        // The first start is at 9 days and 23 hours, the second at 10 days and 1 hour. The time
        // has then run out, so SubscribeValidity is false, but HadSubscribe holds until a start on
        // the following day.
        StartLater(TimeSpan.FromDays(10) - TimeSpan.FromHours(1));
        StartLater(TimeSpan.FromHours(2));
        Assert.Equal((true, false), (Subscription.HadSubscribe, Subscription.SubscribeValidity()));
        StartLater(TimeSpan.FromDays(1));
        Assert.False(Subscription.HadSubscribe);
    }

    [Theory]
    [InlineData(false, nameof(UISubscribeReward))]
    [InlineData(true, nameof(UIMessageBox))]
    public void OneThatHasRunOutCanBeRenewedAtOnceAndBringsABoxUnlessThatOfTheDayWasTaken(bool taken, string follows)
    {
        Open();
        Subscribe();
        StartLater(TimeSpan.FromDays(10) - TimeSpan.FromHours(1));
        // The box is taken just when taken is true; otherwise the left side settles the condition
        // and GetSubscribeReward is not called.
        Assert.True(!taken || Subscription.GetSubscribeReward());
        StartLater(TimeSpan.FromHours(2));
        Windows.Open<UISubscribe>();
        Answer(PurchaseAnswer.Done);
        Click(nameof(UISubscribe), "SubscribeBtn");
        Play(1);
        Assert.Equal((true, !taken, follows), (Subscription.SubscribeValidity(), Subscription.IsRewardDue, PopUp));
    }

    [Fact]
    public void OneThatComesLateTakesThePlaceOfItsOfferAndQueuesItsBox()
    {
        Open();
        Windows.Open<UISubscribe>();
        // The callback fails the test if it runs, since the purchase is delivered long after the
        // request. The box has to be queued by the delivery itself.
        Buy(PurchaseAnswer.Late, () => Payments.BuySubscribe(22, () => Assert.Fail("Nobody waits")));
        Play(90);
        Assert.Equal(Localization.Get("SubscriptionArrived"), Message);
        Assert.Contains(nameof(UISubscribeReward), Queued);
        Assert.Single(Records("revenue event"));
        Assert.True(DB.HasKey("KEY_SUBSCRIBE_SUCCESS"));
    }

    [Theory]
    [InlineData(12f, false)]
    [InlineData(20f, true)]
    public void CancellingAFreeTrialTakesBackWhatItAddedTowardsNoAdvertisements(float total, bool removed)
    {
        Open(enviroment => enviroment.PurchaseRemoveAds = 10);
        // The purchase brings the total to 12 or 20, both above the limit of 10. Cancelling the
        // trial takes 4.99 away again: 7.01 falls below the limit, 15.01 stays above it. The
        // second cancellation must not be reported.
        PaymentManager.PurchaseInTotal = total - 4.99f;
        Subscribe();
        Subscription.CancelSubscribe();
        Subscription.CancelSubscribe();
        Assert.Equal((removed, removed ? 1 : 0), (GlobalVars.Ads!.HasBuyRemoveAds, DB.GetInt("RemoveAD")));
        Assert.Single(Reported(), "cancel_subscribe");
    }

    /// <summary>It was in its trial when the game was last started.</summary>
    [Fact]
    public void OneThatHasEndedInAnOpenGameWasPaidAndKeepsAdvertisementsAway()
    {
        Open(enviroment => enviroment.PurchaseRemoveAds = 4);
        Subscribe();
        Assert.Equal((true, true), (Payments.IsFreeTrial(22), GlobalVars.Ads!.HasBuyRemoveAds));
        // The calendar moves without a restart, so the game still has what it learned during the
        // trial. The cancellation comes after the end and must not take back the money that
        // counted against advertisements.
        Scene.Clock.MoveCalendar(TimeSpan.FromDays(11));
        Subscription.CancelSubscribe();
        Assert.Equal((false, true), (Subscription.HadSubscribe, GlobalVars.Ads.HasBuyRemoveAds));
    }

    [Fact]
    public void ItIsOfferedAtRepeatedFailuresAndOnceADayWithoutHeartsButNotWhileClosedOrHeld()
    {
        Open();
        // The failures run in this order. The first at stage 37 offers nothing, the second and
        // third do; stage 38 starts a new count, and so does the return to 37.
        Assert.Equal([false, true, true, false, false], ((int[])[37, 37, 37, 38, 37]).Select(stage => Offers(() => Subscription.PushWhenFail(stage))));
        Assert.Equal((true, false), (Offers(Subscription.PushWhenNoHeart), Offers(Subscription.PushWhenNoHeart)));
        // Fifteen hours are enough to reach another day for the offer without hearts.
        Scene.Clock.MoveCalendar(TimeSpan.FromHours(15));
        Assert.True(Offers(Subscription.PushWhenNoHeart));

        ServerFlag.LoadServerFlag("OpenSubscribe,0");
        Assert.False(Offers(Subscription.PushSubscribeOnStore));
        ServerFlag.LoadServerFlag("OpenSubscribe,1");
        Assert.True(Offers(Subscription.PushSubscribeOnStore));
        Subscribe();
        Assert.False(Offers(Subscription.PushSubscribeOnStore));
    }

    [Theory]
    [InlineData(DevicePlatform.IPhone, 1)]
    [InlineData(DevicePlatform.Desktop, 0)]
    public void OnlyAppleRestoresAndRenewsAndARestoredOneIsNoPurchase(DevicePlatform platform, int answers)
    {
        Open(enviroment => enviroment.Platform = platform);
        Subscribe();
        CloseAll();
        int restored = 0, begun = 0;
        Payments.Restore(() => restored++);
        Play(1);
        // Where the store answers, the callback runs and the waiting window closes; where it does
        // not, the window stays. PurchaseCount remains 1 either way, from the purchase above.
        Assert.Equal((answers, answers == 0, 1), (restored, PopUp == nameof(UIWait), PaymentManager.PurchaseCount));

        Payments.RegisterSubscriptionCallBack(() => begun++, () => Assert.Fail("It hasn't ended"));
        Payments.RenewSubscriptions();
        Play(1);
        Assert.Equal(answers, begun);
        Assert.Empty(Faults);
    }

    private static bool Offers(Action push)
    {
        // Emptied first, so that an offer left from an earlier push is not counted for this one.
        // The pattern then asks for exactly one offer.
        MapPopManager.ClearMapPopWindow();
        push();
        return Queued is [nameof(UISubscribe)];
    }

    /// <summary>
    /// An id such as Subscribe:confirm_free is split at the colon: the first part selects the
    /// subscription's events and the second is returned.
    /// </summary>
    private IEnumerable<string> Reported() => Records("custom event")
        .Select(entry => $"{ValueOf(entry, "id")}".Split(':'))
        .Where(id => id[0] == "Subscribe")
        .Select(id => id[1]);

    private void Subscribe() => Buy(PurchaseAnswer.Done, () => Payments.BuySubscribe(SubscribeManager.PayIndex, Subscription.OnSubscribeSuccess));

    /// <summary>
    /// The date changes while no game runs, so that the next start is the first to see it.
    /// </summary>
    private void StartLater(TimeSpan by)
    {
        Leave();
        GameClock.Current.MoveCalendar(by);
        Open();
    }
}
