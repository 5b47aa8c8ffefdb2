/*
 * Follows the subscription from the offer through purchase, daily box and renewal. Purchases go
 * through Buy, and days pass by moving the scene's calendar, so a pass can run out within a test.
 * A second Open in a test starts the game again on the same save, which shows what survives a
 * restart.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Shop;
using Game.Tests.Payments;

namespace Game.Tests.Store;

public sealed class SubscribeWindowTests : PayingGame
{
    private static UISubscribe Offer => Windows.Get<UISubscribe>();

    private static UISubscribeReward Box => Windows.Get<UISubscribeReward>();

    [Fact]
    public void TheOfferNamesDaysAndPriceBuysOnceAndThenSaysHowLongItRunsUntilItCanBeRenewed()
    {
        Open();
        string price = Payments.GetPaymentSubItem((int)PayIndex.Subscription1)!.PriceStr;
        Windows.Open<UISubscribe>();
        Assert.Equal(("Subscribe_Free", $"7 days for {price}, and 3 more for free!\nIt doesn’t renew.", true), Promise());
        Assert.DoesNotContain(["TermsofUseBtn", "PrivacyPolicyBtn", "RestoreBtn"], (string name) => Offer.GetChild(name).Active);

        // The second press comes before the first has its answer, and still only one payment and
        // one click may be recorded.
        Buy(PurchaseAnswer.Done, () =>
        {
            Offer.OnClickSubscribe();
            Offer.OnClickSubscribe();
        });
        Assert.Equal((1, nameof(UISubscribeReward)), (Paid.Count, PopUp));
        Assert.Single(Records("custom event"), entry => Equals(ValueOf(entry, "id"), "Subscribe:click_free"));

        Windows.Open<UISubscribe>();
        Assert.Equal(("Subscribe", "Your pass runs for 10 more days.", false), Promise());
        // Each step adds to the last. The pass runs 7 + 3 = 10 days: after 9 days one is left, 23
        // hours later about an hour, and one hour more ends it, so the price returns.
        Assert.Equal(("Subscribe", "Your pass runs until tomorrow.", false), PromiseAfter(TimeSpan.FromDays(9)));
        Assert.Equal(("Subscribe", "Your pass runs out today.", false), PromiseAfter(TimeSpan.FromHours(23)));
        Assert.Equal(("Subscribe", $"7 days for {price}. It doesn’t renew.", true), PromiseAfter(TimeSpan.FromHours(1)));

        Buy(PurchaseAnswer.Done, Offer.OnClickSubscribe);
        Assert.Equal(2, Paid.Count);
        Windows.Open<UISubscribe>();
        // The free days were used the first time, so the renewal runs for 7 days and not 10.
        Assert.Equal(("Subscribe", "Your pass runs for 7 more days.", false), Promise());

        static (string, string, bool) Promise() =>
            (Offer.GetChildComponent<Label>("SubscribeBtnLabel").Key, Offer.GetChildComponent<Label>("Terms").Text, Offer.GetChild("Price").Active);

        (string, string, bool) PromiseAfter(TimeSpan time)
        {
            // The short play after the jump gives the open window a chance to rewrite its text.
            Scene.Clock.MoveCalendar(time);
            Play(0.1);
            return Promise();
        }
    }

    [Fact]
    public void FreeDaysAreOnlyPromisedIfTheStoreGivesThem()
    {
        Open();
        Buy(PurchaseAnswer.Done, Windows.Open<UISubscribe>().OnClickSubscribe);
        // Removes the game's own note that the free days are used, so the answer has to come from
        // the store.
        DB.DeleteKey("KEY_HAD_FREE_SUBSCRIBE");
        // Eleven days outlast the ten of the first pass, so an offer is shown again.
        Scene.Clock.MoveCalendar(TimeSpan.FromDays(11));
        Open();
        SubscribeManager.Instance!.MakeRoom();
        Windows.Open<UISubscribe>();
        Assert.Equal(("Subscribe", false), (Offer.GetChildComponent<Label>("SubscribeBtnLabel").Key, Offer.GetChild("Trial").Active));
    }

    [Fact]
    public void ABoxThatIsClosedUntakenComesAgainOpenAndPaysOnceThatDay()
    {
        Open();
        Buy(PurchaseAnswer.Done, Windows.Open<UISubscribe>().OnClickSubscribe);
        Assert.Equal((true, false), Boards());
        Box.OnClickOpenBox();
        Play(0.2);
        // Closed after the box was opened but before the goods were taken, so nothing may have
        // been paid yet.
        CloseAll();
        Play(1);
        Assert.Equal(0, Owned(PurchasedItem.Item_Challenge));

        Open();
        // After the restart the box waits among the map's windows, and it comes already open
        // because it was opened before.
        Windows.Open(Assert.IsType<UISubscribeReward>(MapPopManager.GetMapPopWindow()), over: false);
        Assert.Equal((false, true), Boards());
        // Two ways to take the goods, called in a row, must pay once. The window stays in front at
        // first and closes itself within the next 1.5 seconds.
        Box.OnClickLoginReward();
        Box.OnClickGetReward();
        Assert.Equal((1, nameof(UISubscribeReward)), (Owned(PurchasedItem.Item_Challenge), PopUp));
        Play(1.5);
        Assert.Null(Windows.Front);

        // On the same day another request pays nothing and leaves no window in front.
        Windows.Open<UISubscribeReward>().OnClickLoginReward();
        Assert.Equal((1, null), (Owned(PurchasedItem.Item_Challenge), Windows.Front));
        Assert.Empty(Faults);

        static (bool Closed, bool Open) Boards() => (Box.GetChild("BoxBoard").Active, Box.GetChild("RewardBoard").Active);
    }

    [Fact]
    public void ALinkThatIsNoWebAddressStartsNothing()
    {
        Open();
        // A well-formed address, but of a local file, so being a valid address is not enough; the
        // log record shows the refusal.
        WebPage.Open("file:///bin/sh");
        Assert.Single(Records("Not a web address"));
    }
}
