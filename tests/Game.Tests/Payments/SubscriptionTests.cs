using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Shop;

namespace Game.Tests.Payments;

public sealed class SubscriptionTests : PayingGame
{
    private static SubscribeManager Subscription => SubscribeManager.Instance!;

    private static string[] Queued => [.. MapPopManager.Waiting.Select(window => window.prefabName).Where(name => name.StartsWith("UISubscribe", StringComparison.Ordinal))];

    [Fact]
    public void The_first_one_brings_a_box_on_each_of_ten_days_then_ends_and_the_next_lasts_seven()
    {
        Open();
        Assert.Equal([nameof(UISubscribe)], Queued);
        Assert.True(Subscription.HasFreeTrial);
        Subscribe();
        Assert.Equal((nameof(UISubscribeReward), true), (PopUp, Subscription.isClickReward));

        var days = new List<string>();
        for (int day = 1; day <= 12; day++)
        {
            days.Add($"{(Subscription.HadSubscribe ? "held" : "-")}{(Payments.IsFreeTrial(22) ? " trial" : "")}{(Subscription.GetSubscribeReward() ? " box" : "")}");
            Assert.False(Subscription.GetSubscribeReward());
            StartLater(TimeSpan.FromDays(1));
            Assert.Equal(day < 10 ? [nameof(UISubscribeReward)] : day == 10 ? [] : [nameof(UISubscribe)], Queued);
        }

        Assert.Equal([.. Enumerable.Repeat("held trial box", 3), .. Enumerable.Repeat("held box", 7), "-", "-"], days);
        Assert.Equal((10, false), (Owned(PurchasedItem.Item_Challenge), Subscription.HasFreeTrial));
        Assert.Equal(["confirm_free", "cancel_subscribe"], Reported().Where(what => !what.EndsWith("_emerge", StringComparison.Ordinal)));

        Subscribe();
        Assert.Equal(7, Math.Round(TimeSpan.FromSeconds(Payments.SubscribeLeftTime(22)).TotalDays));
        Assert.Contains("confirm_again", Reported());
        Assert.Equal(2, PaymentManager.PurchaseCount);
        Assert.Empty(Faults);
    }

    [Fact]
    public void The_box_is_queued_at_every_start_until_it_is_taken_and_its_booster_lasts_twenty_minutes()
    {
        Open();
        Subscribe();
        Open();
        MapPopManager.ClearMapPopWindow();
        Assert.Equal([nameof(UISubscribeReward)], Queued);
        Assert.False(Subscription.IsRewardItem());
        Assert.True(Subscription.GetSubscribeReward());
        Assert.Equal(20, Math.Round(HeartManager.FreeHeartLeft.TotalMinutes));

        HudManager.Instance.ShowMapItems();
        Play(0.1);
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
    public void A_clock_set_back_gives_no_second_box_prolongs_nothing_and_stops_nothing()
    {
        Open();
        Subscribe();
        Subscription.GetSubscribeReward();
        long left = Payments.SubscribeLeftTime(22);
        StartLater(TimeSpan.FromDays(-5));
        Assert.InRange(Payments.SubscribeLeftTime(22), left - 60, left + 10);
        Assert.False(Subscription.IsRewardDue);

        StartLater(TimeSpan.FromDays(1));
        Assert.True(Subscription.GetSubscribeReward());
    }

    [Fact]
    public void One_that_ends_during_a_day_is_held_until_the_first_start_of_the_next()
    {
        Open();
        Subscribe();
        StartLater(TimeSpan.FromDays(10) - TimeSpan.FromHours(1));
        StartLater(TimeSpan.FromHours(2));
        Assert.Equal((true, false), (Subscription.HadSubscribe, Subscription.SubscribeValidity()));
        StartLater(TimeSpan.FromDays(1));
        Assert.False(Subscription.HadSubscribe);
    }

    [Theory]
    [InlineData(false, nameof(UISubscribeReward))]
    [InlineData(true, nameof(UIMessageBox))]
    public void One_that_has_run_out_can_be_renewed_at_once_and_brings_a_box_unless_that_of_the_day_was_taken(bool taken, string follows)
    {
        Open();
        Subscribe();
        StartLater(TimeSpan.FromDays(10) - TimeSpan.FromHours(1));
        Assert.True(!taken || Subscription.GetSubscribeReward());
        StartLater(TimeSpan.FromHours(2));
        Windows.Open<UISubscribe>();
        Answer(PurchaseAnswer.Done);
        Click(nameof(UISubscribe), "SubscribeBtn");
        Play(1);
        Assert.Equal((true, !taken, follows), (Subscription.SubscribeValidity(), Subscription.IsRewardDue, PopUp));
    }

    [Fact]
    public void One_that_comes_late_takes_the_place_of_its_offer_and_queues_its_box()
    {
        Open();
        Windows.Open<UISubscribe>();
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
    public void Cancelling_a_free_trial_takes_back_what_it_added_towards_no_advertisements(float total, bool removed)
    {
        Open(enviroment => enviroment.PurchaseRemoveAds = 10);
        PaymentManager.PurchaseInTotal = total - 4.99f;
        Subscribe();
        Subscription.CancelSubscribe();
        Subscription.CancelSubscribe();
        Assert.Equal((removed, removed ? 1 : 0), (GlobalVars.Ads!.HasBuyRemoveAds, DB.GetInt("RemoveAD")));
        Assert.Single(Reported(), "cancel_subscribe");
    }

    [Fact]
    public void It_is_offered_at_repeated_failures_and_once_a_day_without_hearts_but_not_while_closed_or_held()
    {
        Open();
        Assert.Equal([false, true, true, false, false], ((int[])[37, 37, 37, 38, 37]).Select(stage => Offers(() => Subscription.PushWhenFail(stage))));
        Assert.Equal((true, false), (Offers(Subscription.PushWhenNoHeart), Offers(Subscription.PushWhenNoHeart)));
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
    public void Only_Apple_restores_and_renews_and_a_restored_one_is_no_purchase(DevicePlatform platform, int answers)
    {
        Open(enviroment => enviroment.Platform = platform);
        Subscribe();
        CloseAll();
        int restored = 0, begun = 0;
        Payments.Restore(() => restored++);
        Play(1);
        Assert.Equal((answers, answers == 0, 1), (restored, PopUp == nameof(UIWait), PaymentManager.PurchaseCount));

        Payments.RegisterSubscriptionCallBack(() => begun++, () => Assert.Fail("It hasn't ended"));
        Payments.RenewSubscriptions();
        Play(1);
        Assert.Equal(answers, begun);
        Assert.Empty(Faults);
    }

    private static bool Offers(Action push)
    {
        MapPopManager.ClearMapPopWindow();
        push();
        return Queued is [nameof(UISubscribe)];
    }

    private IEnumerable<string> Reported() => Records("custom event")
        .Select(entry => $"{ValueOf(entry, "id")}".Split(':'))
        .Where(id => id[0] == "Subscribe")
        .Select(id => id[1]);

    private void Subscribe() => Buy(PurchaseAnswer.Done, () => Payments.BuySubscribe(SubscribeManager.PayIndex, Subscription.OnSubscribeSuccess));

    private void StartLater(TimeSpan by)
    {
        Leave();
        GameClock.Current.MoveCalendar(by);
        Open();
    }
}
