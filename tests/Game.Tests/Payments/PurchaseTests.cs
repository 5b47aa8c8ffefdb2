/*
 * Plays purchases from the request to the delivered goods and checks coins, items, messages, the
 * store's file and the log. A test usually starts the game with Open, orders the store's next
 * answer, and makes the request through Buy, which then plays one second so that the answer can
 * arrive. Tests of the sheet itself leave out the ordered answer and press its buttons instead.
 * Assertions made before and after CloseAll differ on purpose, because some results wait until the
 * windows are closed.
 */
using Engine.Touch;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;
using Game.Rewards;
using Game.Shop;

namespace Game.Tests.Payments;

/// <summary>What the player sees and gets for each answer of the store.</summary>
public sealed class PurchaseTests : PayingGame
{
    [Fact]
    public void ADamagedCountOfCoinsDoesNotSwallowAPack()
    {
        // The broken count has to be in the save before Open, since the game reads it while
        // starting. It must count as 0: a pack of 100 added to -5000 would leave the player with
        // -4900.
        DB.Open(Folder);
        DB.SetInt("Coins", -5000);
        Open();
        Assert.Equal(0, Coins);
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(1));
        Assert.Equal(100, Coins);
    }

    [Fact]
    public void ACoinPackBringsItsCoinsItsSixthHeartAndItsTotals()
    {
        Open();
        float price = Payments.GetPaymentSubItem(3)!.Price;
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(3));

        Assert.Equal((1450, 6, 1, price, 2), (Coins, HeartManager.MaxHeartCount, PaymentManager.PurchaseCount, PaymentManager.PurchaseInTotal, PaymentManager.PurchaseStage));
        Assert.Equal(Localization.Get("PurchaseSucceedAndAddHeardTo6", 1450), Message);
        Assert.True(Assert.Single(Paid).Finished);
        Assert.Empty(Payments.Orders);

        CloseAll();
        // The sixth heart came with the first purchase, so the same pack now brings the message
        // that speaks of coins alone.
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(3));
        Assert.Equal(Localization.Get("PurchaseSucceed", 1450), Message);

        // After the kill, the totals can come from nothing but the save. Two packs make 2 * 1450 =
        // 2900 coins, while the largest single purchase is still the price of one.
        Kill();
        Open();
        StatisticsData statistics = LocalUser.Current.GameStatistics!;
        Assert.Equal((2900, true, price, 2900), (Coins, statistics.HasPayment, statistics.MaxPurchase, statistics.PayGolds[3]));
        Assert.Null(PopUp);
        Assert.Empty(Faults);
    }

    /// <summary>
    /// The columns are the store's answer, the key of the message, the coins received and the
    /// orders still open at the end. With None the store says nothing, so the order stays open and
    /// no message appears.
    /// </summary>
    [Theory]
    [InlineData(PurchaseAnswer.Done, null, 120, 0)]
    [InlineData(PurchaseAnswer.Cancel, "PurchaseCancelled", 0, 0)]
    [InlineData(PurchaseAnswer.Fail, "PurchaseFailed", 0, 0)]
    [InlineData(PurchaseAnswer.None, null, 0, 1)]
    public void AGiftPackGivesAndCallsBackOnlyWhenItIsPaid(PurchaseAnswer answer, string? message, int coins, int open)
    {
        Open();
        int calls = 0;
        // The callback has not run a second after a paid purchase. It follows when the windows are
        // closed, which is why calls is 0 in the next assertion and 1 after CloseAll.
        Buy(answer, () => GiftPacks.BuyGiftBag(1, () => calls++));
        Assert.Equal((message is null ? null : Localization.Get(message), coins, 0), (Message, Coins, calls));

        // Sixty more seconds without an answer must be enough for the waiting window to go away by
        // itself. The other answers need no extra time.
        Play(answer == PurchaseAnswer.None ? 60 : 0);
        Assert.NotEqual(nameof(UIWait), PopUp);
        CloseAll();
        int bought = coins > 0 ? 1 : 0;
        Assert.Equal((bought, bought, 2 * bought, open), (calls, GiftPacks.Find(1)!.GetHasBuyCount(), Owned(PurchasedItem.ItemInGame_Hammer), Payments.Orders.Count));
        Assert.Equal(bought == 0, GiftBag.IsGiftBagAvailable(1));
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheSheetBuysOnceHoweverFastItIsPressedAndTheBackKeyCancelsIt()
    {
        Open();
        Payments.BuyCoins(1);
        PlayUntil(nameof(UIStoreSheet));
        Assert.Empty(Paid);
        PressEscape();
        Assert.Equal(Localization.Get("PurchaseCancelled"), Message);

        CloseAll();
        Payments.BuyCoins(1);
        PlayUntil(nameof(UIStoreSheet));
        // The handler is fetched once and called twice in the same tick, as two very fast presses
        // would do. Coins is still 0 right after them, because the delivery comes in a later tick.
        Action press = Windows.Get<UIStoreSheet>().GetChildComponent<Engine.Ui.Button>("BuyBtn").OnClick!;
        press();
        press();
        Assert.Equal(0, Coins);
        Play(1);
        Assert.Equal((100, 1), (Coins, Paid.Count));
        Assert.Empty(Faults);
    }

    [Fact]
    public void SlowClicksOnAPriceDoNotRunOnIntoTheSheetAndOneAfterALookAtItBuys()
    {
        Open();
        Payments.BuyCoins(1);
        PlayUntil(nameof(UIStoreSheet));
        Play(1);
        // The place of the buy button is noted while the sheet is open, so that the clicks below
        // can hit that point before the sheet has come up again.
        Reach buy = Scene.Touches.ReachOf(Windows.Get<UIStoreSheet>().GetChild("BuyBtn"));
        PressEscape();
        CloseAll();

        Windows.Open<UISubscribe>();
        PlayUntil(nameof(UISubscribe));
        // Five clicks, 0.6 seconds apart, land on one point: they may open the sheet from the
        // window beneath, but must not buy. The last click is followed by 0.6 + 0.4 = 1 second of
        // rest, after which a click on the same point counts.
        for (int press = 0; press < 5; press++)
        {
            Press(buy.Point);
            Play(0.6);
        }

        Assert.Equal((true, 0), (Windows.IsVisible<UIStoreSheet>(), Paid.Count));
        Play(0.4);
        Press(buy.Point);
        Play(1);
        Assert.Equal((nameof(UISubscribeReward), 1), (PopUp, Paid.Count));
    }

    [Fact]
    public void WhoTakesMoreThanAMinuteOverTheSheetStillGetsTheGoodsAtOnce()
    {
        Open();
        int calls = 0;
        GiftPacks.BuyGiftBag(1, () => calls++);
        PlayUntil(nameof(UIStoreSheet));
        // The waiting time is exceeded twice, once with the loop running and once with it paused.
        // Neither may use up the time that the store has for its answer after the button is
        // pressed.
        Play(Checkout.WaitSeconds + 5);
        Loop.Paused = true;
        Play(Checkout.WaitSeconds + 5);
        Loop.Paused = false;
        Click(nameof(UIStoreSheet), "BuyBtn");
        Play(0.2);
        Assert.Equal((nameof(UIWait), false), (PopUp, Windows.Get<UIWait>().GetChild("CancelBtn").Active));
        Play(0.8);
        Assert.Equal(nameof(UINewItem), PopUp);
        CloseAll();
        Assert.Equal((120, 1), (Coins, calls));
    }

    [Fact]
    public void ALateDeliveryIsBookedAtOnceRunsNoCallbackAndIsShownWhenNoWindowIsOpen()
    {
        Open();
        int calls = 0;
        // The order reaches the store's file at once, but its goods arrive during the 90 seconds
        // below. By then the player has left the waiting window, so the callback must not run any
        // more.
        Buy(PurchaseAnswer.Late, () => GiftPacks.BuyGiftBag(GiftPacks.Continue, () => calls++));
        Assert.Equal((1, 0), (Paid.Count, Coins));
        PressEscape();
        Buy(PurchaseAnswer.Cancel, () => GiftPacks.BuyGiftBag(3, () => calls++));

        // The message of the cancelled purchase stays in front all this time. The goods are booked
        // behind it, and the news of them waits its turn: first the message of the arrival, then
        // the new items.
        Play(90);
        Assert.Equal((30, 1, 1), (Coins, Owned(PurchasedItem.ItemInGame_Hammer), Owned(PurchasedItem.ItemAfterGame_PlusStep)));
        Assert.Equal(Localization.Get("PurchaseCancelled"), Message);
        PressEscape();
        Assert.Equal(Localization.Get("PurchaseArrived"), Message);
        PressEscape();
        Assert.Equal(nameof(UINewItem), PopUp);
        CloseAll();
        Assert.Equal((0, 30), (calls, Coins));
        Assert.Empty(Payments.Orders);
        Assert.Empty(Faults);
    }

    [Fact]
    public void TwoPacksOfOneProductThatAreReportedInOneTickEachGiveTheirOwnGoods()
    {
        Open();
        // Both orders are still undelivered when the game is started again, and are then reported
        // together. The coins must be 450 + 1100 = 1550, with one purchase counted for each pack,
        // so neither order may be taken for the other.
        foreach (int pack in (int[])[GiftPacks.WithoutAds, 13])
        {
            Buy(PurchaseAnswer.Late, () => GiftPacks.BuyGiftBag(pack));
        }

        Open(enviroment => enviroment.PurchaseRemoveAds = 100);
        Assert.Equal((450 + 1100, 1, 1, 2), (Coins, GiftPacks.Find(12)!.GetHasBuyCount(), GiftPacks.Find(13)!.GetHasBuyCount(), PaymentManager.PurchaseCount));
        Assert.Equal(1, DB.GetInt("RemoveAD"));
        Assert.Empty(Faults);
    }

    [Fact]
    public void WaitingForTheStoreMakesNoGarbage()
    {
        Open();
        // An undelivered order is needed here, as Update is to be measured while something is
        // pending.
        Buy(PurchaseAnswer.Late, () => Payments.BuyCoins(1));
        Assert.Equal(0, Garbage.Of(() => Payments.Update(loaded: true)));
    }

    [Fact]
    public void APackForCoinsTakesItsPriceWithItsGoodsOrNothing()
    {
        Open();
        int price = (int)GiftPacks.Find(7)!.Price;
        // One coin more than the price of pack 7 is granted. Pack 8 is refused without a window,
        // and pack 7 leaves exactly that one coin. Paying in coins does not raise PurchaseCount.
        Ledger.Grant(RewardValue.Coins(price + 1), "Test");
        Assert.False(GiftPacks.BuyGiftBag(8));
        Assert.Null(PopUp);
        Assert.True(GiftPacks.BuyGiftBag(7));
        Assert.Equal((1, 2, 1, 0), (Coins, Owned(PurchasedItem.ItemInGame_Resort), GiftPacks.Find(7)!.GetHasBuyCount(), PaymentManager.PurchaseCount));
        Assert.Equal(nameof(UINewItem), PopUp);
    }

    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(-0.5f, false)]
    public void AdvertisementsEndWithEnoughMoneyInTotal(float beyond, bool removed)
    {
        Open(enviroment => enviroment.PurchaseRemoveAds = 100);
        // The total is set so that the purchase brings it to 100 + beyond, whatever the price is:
        // 100.5 reaches the limit of 100 and 99.5 does not.
        PaymentManager.PurchaseInTotal = 100 + beyond - Payments.GetPaymentSubItem(2)!.Price;
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(2));
        Assert.Equal(removed, GlobalVars.Ads!.HasBuyRemoveAds);
    }

    [Fact]
    public void TheRecordsHaveWholeCentsTheSourceAndTheOrderButNoReceipt()
    {
        Open();
        // Converting the float to decimal rounds it to about seven digits, so 4.99f becomes 4.99
        // and then 499. Cutting off the product of floats could lose a cent.
        int cents = (int)((decimal)Payments.GetPaymentSubItem(2)!.Price * 100);
        UIStore.OfferCoins("GameEnd");
        Buy(PurchaseAnswer.Done, Windows.Get<UIStore>().GetChildComponent<Button>("CoinBtn2").OnClick!);
        Buy(PurchaseAnswer.Done, () => Payments.BuyCoins(2));

        List<LogEntry> log = TakeLog();
        // The first revenue event belongs to the purchase from the store window, which carries the
        // source GameEnd. The second purchase has no source and must not add another FirstPay
        // record.
        LogEntry revenue = log.First(entry => entry.Event == "revenue event");
        Assert.Equal([Paid[0].OrderId, cents, "CoinPack", "GameEnd", true], ((string[])["order", "cents", "type", "cart", "signed"]).Select(name => ValueOf(revenue, name)));
        Assert.Single(log, entry => $"{entry}".Contains("FirstPay:GameEnd"));
        Assert.DoesNotContain(log, entry => $"{entry}".Contains("Payload") || $"{entry}".Contains("signature"));
    }

    [Theory]
    [InlineData("no receipt")]
    [InlineData("[1]")]
    [InlineData("""{"Payload":5}""")]
    [InlineData("{}")]
    public void NeitherAnUnreadableReceiptNorAFailingFeatureNorASecondReportChangesWhatIsDelivered(string receipt)
    {
        Open();
        var added = new List<int>();
        // The failing feature is added ahead of the sound one, so the test shows that its
        // exception does not keep later ones from being called.
        Payments.AddToDeliveries("broken", _ => throw new InvalidOperationException());
        Payments.AddToDeliveries("sound", _ => added.Add(Coins));
        // No purchase was requested before this report, so the product id has to be enough to find
        // the coins. The same report is handed in twice and must count once.
        var report = new PurchaseReport(7, Prefix + "coins100", receipt);
        Payments.OnPurchased(report);
        Payments.OnPurchased(report);
        Play(1);
        Assert.Equal((100, 1), (Coins, PaymentManager.PurchaseCount));
        // The feature read 100 coins when it was called, so the coins are booked before features
        // hear of a delivery.
        Assert.Equal([100], added);
        Assert.Contains("broken", Assert.Single(Faults));
    }
}
