/*
 * Drives the store window in a running game and checks what it shows, what it sells and what it
 * does on closing. A test calls Open first, with environment properties set through its callback
 * where needed, then changes saved numbers or configuration, and then calls Show to lay out a tab.
 * The order matters, because the layout goes by the state at that moment; a later change needs a
 * refresh call or another Show. The helpers at the end look nodes up by name in the live window,
 * and Buy runs a press through to the payment's answer.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Map;
using Game.Rewards;
using Game.Shop;
using Game.Tests.Payments;
using static Game.Shop.UIStore;

namespace Game.Tests.Store;

public sealed class StoreTests : PayingGame
{
    /// <summary>
    /// Looked up anew at each use, so it follows the window after a restart, but it needs Open to
    /// have run.
    /// </summary>
    private static UIStore Store => Windows.Get<UIStore>();

    /// <summary>The coin packs as they are read, from the top.</summary>
    private static int[] CoinPacks => [.. Enumerable.Range(1, 6).Where(pack => Card(pack).ActiveInTree).OrderBy(pack => (-Card(pack).Position.Y, Card(pack).Position.X))];

    /// <summary>
    /// Filters CoinPacks, so the result keeps reading order and leaves hidden cards out.
    /// </summary>
    private static int[] Orange => [.. CoinPacks.Where(pack => Store.GetChildComponent<Sprite>($"CoinBtn{pack}").Picture == "BtnMidOrange")];

    /// <summary>
    /// Keeps the order of the children and counts from zero: while the cells before it are all
    /// active, cell 4 holds pack 5 and cell 6 holds pack 7.
    /// </summary>
    private static Node[] GiftCells => [.. Store.GetChild("Gifts").Children.Where(cell => cell.Active)];

    /// <summary>
    /// Each row gives the largest purchase so far, the packs in reading order and the orange ones.
    /// With 0.01 the packs read 2, 3, 4, 1, 5, 6 and pack 3 is orange; with 1000 the order is that
    /// of the catalogue and none is orange.
    /// </summary>
    [Theory]
    [InlineData(0f, new[] { 1, 2, 3, 4, 5, 6 }, new[] { 2 })]
    [InlineData(0.01f, new[] { 2, 3, 4, 1, 5, 6 }, new[] { 3 })]
    [InlineData(10f, new[] { 4, 5, 6, 3, 2, 1 }, new[] { 5 })]
    [InlineData(1000f, new[] { 1, 2, 3, 4, 5, 6 }, new int[0])]
    public void TheLargestPurchaseOrdersTheCoinPacks(float largest, int[] order, int[] special)
    {
        Open();
        // Set after Open, when the user exists, and before Show, which lays the cards out by it.
        LocalUser.Current.GameStatistics!.MaxPurchase = largest;
        Show(StoreTab.COIN);
        Assert.Equal(order, CoinPacks);
        Assert.Equal(special, Orange);
        // The first card stands top left and the last bottom right, whichever packs they are. This
        // ties the order to real places and not just to the sorting in CoinPacks.
        Assert.Equal((new Vector3(-150, 270, 0), new Vector3(150, -300, 0)), (Card(order[0]).Position, Card(order[5]).Position));
        Assert.Equal(["x 700", "21% off", Payments.GetPaymentSubItem(2)!.PriceStr], Texts(Card(2), "LabelCoin", "ExtraLabel", "PriceBtnText2"));
    }

    /// <summary>
    /// The faults in turn: a word where a number belongs, a pack 9 in place of pack 1, a first
    /// condition called level, and a second row that stops after two columns. In the last case the
    /// first row alone would turn the packs round, so catalogue order shows that one bad row
    /// discards the whole table.
    /// </summary>
    [Theory]
    [InlineData("1\t1\tpayment:0,many\tmoney:6,5,4,3,2,1\tmoney:2")]
    [InlineData("1\t1\tpayment:0,5\tmoney:6,5,4,3,2,9\tmoney:2")]
    [InlineData("1\t1\tlevel:0,5\tmoney:6,5,4,3,2,1\tmoney:2")]
    [InlineData("1\t1\tpayment:0,5\tmoney:6,5,4,3,2,1\tmoney:2\n2\t1")]
    public void ABrokenSettingIsLoggedAndLeavesThePacksInTheOrderOfTheCatalogue(string table)
    {
        Open();
        CloudConfig.Save(new Dictionary<string, string> { ["StoreSetting"] = table }, version: 1);
        // Has to come before Show, so that the cards are laid out under the broken table.
        CloudConfig.Restore();
        Show(StoreTab.COIN);
        Assert.Equal([1, 2, 3, 4, 5, 6], CoinPacks);
        Assert.Empty(Orange);
        // Single also fails if the same table is reported twice.
        Assert.Equal("StoreSetting", ValueOf(Assert.Single(Records("Configuration table")), "file"));
    }

    [Fact]
    public void TheChannelWithOnePackShowsItOnTopWhereverTheRowNamesIt()
    {
        Open(enviroment => Set(enviroment, nameof(enviroment.EditorChannel), Channel.oppo_India));
        // At 10 the usual order puts pack 1 last, so finding it in the top left place shows that
        // the gap left by the other five is closed.
        LocalUser.Current.GameStatistics!.MaxPurchase = 10;
        Show(StoreTab.COIN);
        Assert.Equal([1], CoinPacks);
        Assert.Equal(new Vector3(-150, 270, 0), Card(1).Position);
    }

    [Fact]
    public void AStoreThatIsGoingSellsNothingAndSellsAgainWhenItIsBack()
    {
        Open();
        Show(StoreTab.GIFT);
        // The node is kept over the closing, so the second check is made on the very same cell.
        Node pack = GiftCells[1].Find("Texture")!;
        Store.Close();
        // No time is played after Close, so the window is still seen on its way out while touches
        // no longer reach its pack.
        Assert.Equal((true, false), (Store.Visible, Scene.Touches.ReachOf(pack).Possible));

        Show(StoreTab.GIFT);
        Assert.True(Scene.Touches.ReachOf(pack).Possible);
    }

    [Fact]
    public void TheSixthHeartAndTheEndOfAdvertisementsArePromisedUntilTheyAreHad()
    {
        Open();
        Show(StoreTab.COIN);
        Assert.Equal([3, 4, 5, 6], Marked("HeartIcon"));
        Assert.Equal([2, 3, 4, 5, 6], Marked("RemoveAds"));
        Assert.True(Store.GetChild("HeartTips").Active);

        // Pack 3 carries both marks. Buying it must clear them from the other packs too, since
        // either promise can be kept just once.
        Buy(PurchaseAnswer.Done, () => Press("CoinBtn3"));
        Show(StoreTab.COIN);
        Assert.Equal((0, 0, false), (Marked("HeartIcon").Length, Marked("RemoveAds").Length, Store.GetChild("HeartTips").Active));
    }

    [Fact]
    public void APackShowsItsPriceItsWorthAndTheHoursOfItsHearts()
    {
        Open();
        Show(StoreTab.GIFT);
        (GiftBag hearts, GiftBag tools) = (GiftPacks.Find(5)!, GiftPacks.Find(7)!);
        // The label named Price shows PayPrice, the sum charged, and SalePrice shows the pack's
        // Price. Swapping them here would hide a wrong charge.
        Assert.Equal(["Heart Pack", $"${hearts.PayPrice}", $"${hearts.Price}", "24h"], Texts(GiftCells[4], "GiftBagName", "Price", "SalePrice", "Item2/BuffTime"));
        // A pack for coins fills CoinPrice and hides both money labels, which Texts reports as
        // null.
        Assert.Equal(["Tool Kit", $"{tools.Price}", null, null], Texts(GiftCells[6], "GiftBagName", "CoinPrice", "Price", "SalePrice"));

        Buy(PurchaseAnswer.Done, () => Press("GiftItem5/Texture"));
        Play(1);
        Assert.Equal(["24h"], Texts(Windows.Get<UINewItem>().UIObject, "Item2/BuffTime"));
    }

    [Fact]
    public void ThePetPointsOfAPackArePaidButNotAmongTheGoodsThatAreShown()
    {
        Open();
        GiftPacks.Find(7)!.Rewards.Items.Add(RewardValue.PetPoints(5));
        // Grants exactly the price, so the purchase can be paid whatever the balance was before.
        Ledger.Grant(RewardValue.Coins((int)GiftPacks.Find(7)!.Price), "Test");
        int points = LocalUser.Current.PetPoint;
        Assert.True(Store.BuyGiftBag(7, null));
        // The points reach the user, but the window of new goods gets no further cell for them.
        Assert.Equal((points + 5, false), (LocalUser.Current.PetPoint, Windows.Get<UINewItem>().GetChild("Item4").Active));
    }

    [Theory]
    [InlineData(SkinName.Larkspire)]
    [InlineData(SkinName.Gorsefield)]
    [InlineData(SkinName.Wrenmarsh)]
    public void AnEditionWithoutACatalogueSellsOnlyForCoins(SkinName edition)
    {
        Open(enviroment => Set(enviroment, nameof(enviroment.CurSkin), edition));
        Show(StoreTab.COIN);
        // No pack for money is left, so a notice stands in for the cards and the heart tip goes as
        // well.
        Assert.Equal((0, true, false), (CoinPacks.Length, Store.GetChild("NoCoinPacks").Active, Store.GetChild("HeartTips").Active));
        Press("TabBtn1");
        Play(0.5);
        // The shown prices must match the coin packs of the configuration in number and order; a
        // pack for money among them would add a null.
        Assert.Equal(CapsConfig.GiftBags.Where(GiftPacks.CostsCoins).Select(pack => $"{pack.Price}"), GiftCells.SelectMany(cell => Texts(cell, "CoinPrice")));
        Assert.Equal(edition == SkinName.Gorsefield ? 140 : 100, GiftCells[1].Position.Y);
        // Larkspire alone has a marker that moves to the chosen tab. In the other editions it may
        // be missing, inactive or elsewhere.
        Assert.Equal(edition == SkinName.Larkspire, Store.GetChild("SlideBtn") is { Active: true } marker && marker.Position == Store.GetChild("TabBtn1").Position);
        Press("TabBtn2");
        // Equal X means that item 3 stands in the same column as item 0, as it does with three to
        // a row. Larkspire arranges them otherwise.
        Assert.Equal(edition != SkinName.Larkspire, Store.GetChild("ItemList/Item3").Position.X == Store.GetChild("ItemList/Item0").Position.X);

        Assert.False(Windows.Open<UISubscribe>().GetChild("SubscribeBtn").ActiveInTree);
        Assert.Empty(Faults);
    }

    [Fact]
    public void AHiddenStoreSaysSoAndDoesNotOpen()
    {
        Open(enviroment => Set(enviroment, nameof(enviroment.HideStore), 1));
        Show(StoreTab.COIN);
        // The request is answered with a message, and the window must not show even for the half
        // second that Show plays.
        Assert.Equal((Localization.Get("StoreHided"), false), (Message, Windows.IsVisible<UIStore>()));
    }

    [Theory]
    [InlineData(99, 0, nameof(UIAdsGetCoins), true)]
    [InlineData(100, 0, null, true)]
    [InlineData(100, 1, null, false)]
    public void LeavingOffersAVideoToThePoorAndTheSubscriptionToThoseWhoBoughtNothing(int coins, int gained, string? next, bool offered)
    {
        Open();
        // Empties the queue, so that a subscription offer found at the end can only come from
        // leaving the store.
        MapPopManager.ClearMapPopWindow();
        // Grants the difference, which brings the balance to exactly 99 or 100 whatever it was.
        Ledger.Grant(RewardValue.Coins(coins - Coins), "Test");
        Show(StoreTab.COIN);
        // Coins gained while the store is open stand for a purchase: going from 100 to 101 is
        // enough to hold the subscription offer back.
        Ledger.Grant(RewardValue.Coins(gained), "Test");
        Press("CloseBtn");
        Assert.Equal((next, offered), (Windows.Front?.prefabName, MapPopManager.Waiting.OfType<UISubscribe>().Any()));
    }

    [Theory]
    [InlineData(1.98, 1)]
    [InlineData(2.02, 0)]
    public void AGlanceAtTheStoreAndAPressOnItsPacksCountTowardsThePayScore(double seconds, int glances)
    {
        Open();
        // Opened directly, because Show would play half a second and spoil the count of two
        // seconds.
        UIStore.PopUp(StoreTab.COIN, popsub: false);
        Press("TabBtn1");
        Play(seconds);
        Store.Close();
        SavedNumbers counts = LocalUser.Current.PayScoresCountArray;
        // 1.98 seconds count as a glance and 2.02 do not, while the press on the gift tab counts
        // in both cases.
        Assert.Equal((glances, 1), (counts[(int)PayScores.CloseMallIn2Sec], counts[(int)PayScores.ClickGiftInStore]));
    }

    [Theory]
    [InlineData(0f, null, null)]
    [InlineData(0.99f, "550 x 2 = 1100", "68% off")]
    [InlineData(9.99f, "1750 x 2 = 3500", "69% off")]
    [InlineData(19.99f, "3800 x 2 = 7600", "71% off")]
    [InlineData(99.99f, null, null)]
    public void DoubleCoinsGoByAllThatWasPaidAndPushThePacksDown(float total, string? coins, string? saving)
    {
        Open();
        PaymentManager.PurchaseInTotal = total;
        Show(StoreTab.COIN);
        Store.RefreshGoldPackage();
        Assert.Equal([coins, saving], Texts(Store.GetChild("BuyItem0Btn"), "LabelCoin", "ExtraLabel"));
        // The offer takes the top row and pushes the first card from 270 down to 60. With a total
        // of 0 or 99.99 there is no offer and the card stays up.
        Assert.Equal(coins is null ? 270 : 60, Card(1).Position.Y);
    }

    [Fact]
    public void ATimeBagCountsDownAndGoesWhenItIsBought()
    {
        Open();
        int index = CapsConfig.GiftBags.FindIndex(pack => pack.Id == 4);
        // The entry is replaced by a changed copy at the same index, so the pack keeps its place
        // in the list.
        CapsConfig.GiftBags[index] = CapsConfig.GiftBags[index] with { type = 1 };
        DB.SetInt("TimeBag", 4);
        Show(StoreTab.COIN);
        // Written after Show has played its half second and read at once by the refresh, so the
        // label still shows the full two hours.
        DB.SetLong("TimeBagExpireDate", GlobalVars.TimeNow.AddHours(2).Ticks);
        Store.RefreshGoldPackage();
        Assert.Equal(["500", "02:00:00", $"${GiftPacks.Find(4)!.PayPrice}"], Texts(Store.GetChild("BuyItem0Btn"), "LabelCoin", "TimeBagCountDown", "TimeBagBtnTxt"));

        Buy(PurchaseAnswer.Done, () => Press("TimeBagBtn"));
        Show(StoreTab.COIN);
        // Once bought, the bag leaves the top row and the first card moves back up to 270.
        Assert.Equal((1, false, 270), (GiftPacks.Find(4)!.GetHasBuyCount(), Store.GetChild("BuyItem0Btn").Active, Card(CoinPacks[0]).Position.Y));
    }

    [Fact]
    public void TheVideoTakesThePlaceOfItsCountdownAndSaysWhatItHasPaid()
    {
        Open();
        ServerFlag.LoadServerFlag("WatchVideoAD,1");
        LocalUser.Current.ChangePayScore(PayScores.CloseMallIn2Sec, 0);
        Assert.Equal((false, true), Video());
        Play(60);
        Assert.Equal((true, false), Video());

        Store.OnGetVideoReward();
        Assert.Equal(Localization.Get("VideoRewarded", 10), Message);

        // Refreshes before it reads, so the answer goes by the present time and not by the last
        // layout.
        static (bool Board, bool Countdown) Video()
        {
            Store.RefreshWatchVideoBtn();
            return (Store.GetChild("WatchVideoBoard").Active, Store.GetChild("VideoCountDown").Active);
        }
    }

    [Fact]
    public void NoPackIsSoldDuringALoginWhoseSuccessLiftsTheCover()
    {
        Open();
        Show(StoreTab.GIFT);
        CloudLoginManager.Instance!.ChangeLoginState(KiiLoginState.Logining);
        // Press calls the handler directly, past any cover, so the empty order list shows that the
        // sale itself is refused.
        Press("GiftItem1/Texture");
        Store.CheckNetState();
        Play(0.5);
        Assert.Equal((0, true), (Payments.Orders.Count, Store.GetChild("WifiTrans").Active));
        CloudLoginManager.Instance.ChangeLoginState(KiiLoginState.LoginSuccess);
        // CheckNetState is not called again: the cover must lift by itself after the login.
        Play(0.5);
        Assert.False(Store.GetChild("WifiTrans").Active);
    }

    /// <summary>
    /// Cards 1 to 6 are coin packs. Card 0 is the place shared by double coins and the time bag,
    /// which is why CoinPacks starts at 1.
    /// </summary>
    private static Node Card(int pack) => Store.GetChild($"BuyItem{pack}Btn");

    /// <summary>
    /// Each visible card must own a node of this name, active or not; a card without one ends the
    /// test with a null reference.
    /// </summary>
    private static int[] Marked(string mark) => [.. CoinPacks.Where(pack => Card(pack).Find(mark)!.Active)];

    /// <summary>
    /// Runs the handler without a touch, so it also works on a button that is hidden or covered.
    /// </summary>
    private static void Press(string button) => Store.GetChildComponent<Button>(button).OnClick!();

    /// <summary>None for one that can't be seen.</summary>
    private static IEnumerable<string?> Texts(Node top, params string[] labels) =>
        labels.Select(name => top.Find<Label>(name) is { Node.ActiveInTree: true } label ? label.Text : null);

    /// <summary>
    /// The name must be that of a public property and the value of its exact type, or the
    /// reflection call fails.
    /// </summary>
    private static void Set(GameEnviroment enviroment, string name, object value) => typeof(GameEnviroment).GetProperty(name)!.SetValue(enviroment, value);

    private void Show(StoreTab tab)
    {
        // Asks the current window state, as the game does, so a hidden store can refuse;
        // UIStore.PopUp is used where time must not pass.
        Windows.State!.PopUpStoreUI(tab, popsub: true);
        Play(0.5);
    }
}
