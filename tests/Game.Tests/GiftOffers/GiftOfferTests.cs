/*
 * Checks how GiftBagManager picks an offer, how long it lets it stand, and what a purchase or a
 * watched video pays, also across restarts. OpenWith puts a list of offers in the cloud and starts
 * the game with it, Pop asks for the window, and Pass moves the calendar. Several tests also set
 * or read the manager's counters in DB and LocalUser, so their key names matter here.
 */
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Rewards;
using Game.Shop;
using Game.Tests.Payments;
using static Game.Tests.GiftOffers.TestOffers;

namespace Game.Tests.GiftOffers;

public sealed class GiftOfferTests : PayingGame
{
    /// <summary>
    /// Offer appends these keys after its usual ones, so the PayIndex and Price given here hold
    /// over those written before.
    /// </summary>
    private const string Videos = "\"PayIndex\":-1,\"Price\":10,\"Sale\":2";

    private static GiftBagManager Gifts => GiftBagManager.Instance!;

    /// <summary>
    /// Null when no offer stands.
    /// </summary>
    private static int? Standing => Gifts.GetCurrent(AtLogin)?.Id;

    [Fact]
    public void AnOfferStandsThroughItsCoolDownAndARestartAndIsRetiredAtItsLastTime()
    {
        OpenWith(Offer(1));
        // UIPopCount is 2, so the third unasked pop is refused, while one from the HUD still
        // passes.
        Assert.Equal([true, true, false, true], [Pop(), Pop(), Pop(), Pop(fromHud: true)]);

        Pass(hours: 3);
        Open();
        // The offer runs for 2 hours and cools down for 3, five in all. After three hours no
        // active time is left and two hours of cool-down are, and the offer still stands.
        Assert.Equal((1, TimeSpan.Zero, 2), (Standing, Gifts.GetLeftActiveTime(AtLogin), Math.Round(Gifts.GetLeftCDTime(AtLogin).TotalHours)));
        Assert.True(Pop());

        // The clock set back prolongs nothing.
        Pass(hours: -48);
        // Going back 48 hours must not lengthen the two hours left, so one hour forward leaves
        // one.
        Pass(hours: 1);
        Assert.Equal(1, Math.Round(Gifts.GetLeftCDTime(AtLogin).TotalHours));
        Pass(hours: 1);
        Assert.Equal((null, false), (Standing, DB.HasKey("CurrentGiftBagId_1")));

        Assert.True(Pop());
        // PopMaxcount is 2 and this is the second turn. It ends with its two active hours, without
        // a cool-down, and a restart doesn't bring it back.
        Pass(hours: 2);
        Assert.Equal((null, 1), (Standing, DB.GetInt("BiftBagPopLimit_1")));
        Open();
        Assert.Equal((null, false), (Standing, Pop()));
    }

    [Fact]
    public void TheChoiceFallsOnEachOfferThatSuitsAndOnNoOther()
    {
        OpenWith(
            Offer(1), Offer(2), Offer(3, "\"Active\":false"), Offer(4, "\"StoreGift\":true"), Offer(5, "\"PopPosition\":2"),
            Offer(6, "\"StageFrom\":2"), Offer(7), Offer(8, "\"HeartCount\":4"), Offer(9, "\"FailCount\":2"));
        // Buying rules out offer 7, while two failures in a row let offer 9 in. The others fall
        // out by their own keys: inactive, for the store, another position, a later stage or a
        // heart count.
        LocalUser.Current.HasBuyNewGiftBags[7] = 1;
        DB.SetInt("ContinuousFailCount", 2);

        SortedSet<int> chosen = [];
        for (int i = 0; i < 40; i++)
        {
            // The standing offer is dropped so that each round chooses afresh. If the choice is
            // even among three, forty rounds miss one of them less than once in a million runs.
            Gifts.RemovePopGift();
            Pop();
            chosen.Add(Standing!.Value);
        }

        Assert.Equal([1, 2, 9], chosen);
        // The store lists the standing offer first and then its own, number 4.
        Assert.Equal([Standing!.Value, 4], Gifts.GetStoreGifts().Select(offer => offer.Id));
    }

    [Fact]
    public void AListKeepsWhatCanBeSoldAndANewOneEndsWhatStands()
    {
        OpenWith(Offer(1));
        Pop();

        OpenWith(Offer(1), Offer(100), Offer(-1), Offer(2, "\"Content\":\"\""), Offer(3, $"\"Content\":\"{string.Join(',', Enumerable.Repeat("gold:1", 7))}\""), Offer(4, "\"Content\":\"gold\""), "null");
        // Number 1 is in the new list too, yet the one that stood is ended. Seven rewards are one
        // more than the window has boards for.
        Assert.Equal((1, null), (Assert.Single(Gifts.GiftBags).Id, Standing));
        Assert.Equal(5, Logged(LogLevel.Warning).Count(line => line.Contains("left out")));

        foreach (string broken in (string[])["{", "{\"Id\":\"one\"}"])
        {
            // Empties the log, so that the single record below belongs to this round.
            TakeLog();
            OpenWith(broken);
            Assert.Equal((0, false), (Gifts.GiftBags.Count, Pop()));
            Assert.Single(Records("下载礼包配置失败"));
        }

        // Fills the list again without a cloud file.
        Gifts.LocalInit();
        Assert.NotEmpty(Gifts.GiftBags);
    }

    [Fact]
    public void WithoutALoginThereIsNoOffer()
    {
        CloudOptions = CloudOptions.None;
        Open();
        // Put in directly, so that only the missing login can be the reason for the refusal.
        Gifts.GiftBags = [Paid()];

        Assert.False(Pop());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APurchaseThatEndsLateGivesWhatWasOrdered(bool killed)
    {
        OpenWith(Offer(1), Offer(2, "\"Content\":\"gold:7\",\"FailCount\":1"));
        int coins = Coins;
        Pop();
        Buy(PurchaseAnswer.Late, () => Gifts.BuyGiftBag(null));

        // Six hours outlast the five of offer 1, and the failure count now suits offer 2. The
        // order for 1 is thus still open while 2 stands.
        DB.SetInt("BiftBagPopLimit_1", 1);
        DB.SetInt("ContinuousFailCount", 1);
        GameClock.Current.MoveCalendar(TimeSpan.FromHours(6));
        Pop();
        Assert.Equal(2, Standing);
        if (killed)
        {
            Loop.Tick();
            Kill();
            Open();
        }
        else
        {
            // Long enough for the late answer to arrive without a restart.
            Play(91);
        }

        Open();
        // The ordered 100 coins come, not the 7 of the offer that stands now, and the purchase is
        // booked under number 1.
        Assert.Equal((coins + 100, 1, 0), (Coins, LocalUser.Current.HasBuyNewGiftBags[1], LocalUser.Current.HasBuyNewGiftBags[2]));
    }

    [Fact]
    public void VideosAreBookedAsTheyEndAndTheLastPaysOnceThoughTheOfferRunsOut()
    {
        OpenWith(Offer(1, Videos));
        int coins = Coins;
        Pop();
        Watch();
        Play(0.5);
        Kill();

        Open();
        Pop();
        // The first video survives the kill as a count of 1, and pays nothing yet.
        Assert.Equal((1, 10, coins), (Gifts.WatchCount, Math.Ceiling(Gifts.AdsCDTime.TotalMinutes), Coins));
        Watch();
        Watch();
        // Six hours exceed the offer's five, so it runs out after the videos have been started.
        // The reward must still come, and only once.
        Pass(hours: 6);
        Play(0.5);
        Kill();

        Open();
        Assert.Equal((coins + 100, false), (Coins, Pop()));

        static void Watch()
        {
            // The answer has to be ordered before BuyGiftBag asks for the video.
            NextAnswer<AdAnswer>.Order(AdAnswer.Done);
            Gifts.BuyGiftBag(null);
        }
    }

    [Fact]
    public void EachNumberOfRewardsHasItsBoardAndTheWindowStaysUntilOneHasLanded()
    {
        OpenWith();
        UIGift window = Windows.Get<UIGift>();
        for (int count = 1; count <= 6; count++)
        {
            Stand(Paid(string.Join(',', Enumerable.Range(1, count).Select(coins => $"gold:{coins}"))));
            Windows.Open<UIGift>(static gift => gift.popPos = AtLogin);
            // Escape must do nothing while SaleImg is still hidden. Once it shows, the same key
            // closes the window and resets popPos.
            PressEscape();
            Assert.Equal(("UIGift", false), (PopUp, window.GetChild("SaleImg").Active));

            PlayUntil(() => window.GetChild("SaleImg").Active);
            Assert.Equal([count], Enumerable.Range(1, 6).Where(board => window.GetChild($"RewardBoard{board}").Active));
            Assert.Equal(Enumerable.Range(1, count), window.GetChildComponent<GoodsRows>($"RewardBoard{count}").Slots.Select(slot => slot.Goods!.Value));
            PressEscape();
            Assert.Equal((null, GiftBagManager.PopPos.None), (PopUp, window.popPos));
        }
    }

    /// <param name="more">Keys that hold over the usual ones.</param>
    private static string Offer(int id, string more = "") =>
        $$"""{"Id":{{id}},"Content":"gold:100","PayIndex":7,"Price":0.99,"Active":true,"PopPosition":1,"PayCount":-1,"HeartCount":-1,"Duration":2,"CD":3,"PopMaxcount":2,"UIPopCount":2,{{more}}}""";

    /// <summary>
    /// The result is true only if the callback runs before PopGift returns.
    /// </summary>
    private static bool Pop(bool fromHud = false)
    {
        bool shown = false;
        Gifts.PopGift(AtLogin, () => shown = true, fromHud);
        return shown;
    }

    private void OpenWith(params string[] offers)
    {
        PutCloudFile("NewGiftBag.json", $"[{string.Join(',', offers)}]");
        Open();
    }

    private void Pass(double hours)
    {
        GameClock.Current.MoveCalendar(TimeSpan.FromHours(hours));
        // The tick lets the game notice the new time before the test looks.
        Loop.Tick();
    }
}
