/*
 * Tests the offer to play on after a lost stage: what it costs, what it counts, and how it behaves
 * with videos, the store, festivals and late answers. Enter starts a stage with one step and a
 * known price, Lose plays until the offer is up, and Answer waits for a window and presses one of
 * its buttons. The tests then compare coins, steps, counters and the front window. Coins,
 * statistics and the order of open windows are shared state, so the order of these calls matters.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Offers;
using Game.OutOfReach;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Offers;

/// <summary>What the scripts can't reach: answers that come too late, windows that are covered, other editions and features.</summary>
public sealed class PlayOnTests : HeadlessGame
{
    private const string Window = nameof(UIGameEnd);
    private const string Confirm = nameof(UIGameEndConfirm);

    /// <summary>
    /// Looked up on each use, because another loss brings another offer.
    /// </summary>
    private static PlayOnOffer Offer => Windows.Get<UIGameEnd>().Offer!;

    private static StatisticsData Statistics => LocalUser.Current.GameStatistics!;

    private static int Coins => LocalUser.Current.Coins;

    [Fact]
    public void ALossCountsOnceHoweverOftenItsWindowComesBack()
    {
        Enter(coins: 100, number: 10);
        GameEnviroment.Instance.ABTestIncreaseIAP = true;
        Statistics.GetStageStatistics().FaileCount = 3;
        Lose();
        // The offer is covered by the question about the video, then closed and opened again. None
        // of this may count as another loss.
        Click(Window, "PlayOnWithRewardedVideo");
        Answer(nameof(UIADVideoTip), "ButtonCancel");
        Windows.CloseFront();
        GameState.Instance.PopUpGameEndUI();
        Answer(Window, "PlayOnWithPayBtn");

        LocalUser user = LocalUser.Current;
        Assert.Equal((1, 1), (user.IAPTest_FailedCount1_15, Statistics.Failed3TimesWithGoldCount));
        Assert.Equal((1, 0, 1), (user.IAPTest_UseCoinsIn1_15, user.IAPTest_UseCoinsIn16_30, DB.GetInt("IAPTest_UseCoinsIn31_40")));
        Assert.Equal((1, 1), (Statistics.UseGoldAfterFail3Times, Statistics.MaxUse5MoreStepInGame));
        Assert.Empty(Faults);
    }

    [Fact]
    public void TwoPressesInOneTickPayOnce()
    {
        StageTry stage = Enter(coins: 500);
        Lose();
        // Takes away what was logged up to here, so that only the entries of the two presses are
        // counted below.
        TakeLog();
        // The handler is kept and called twice with no tick between, so the window has no time to
        // close. One payment leaves 500 - 90 = 410 coins, two would leave 320.
        Action press = Windows.Get<UIGameEnd>().GetChildComponent<Button>("PlayOnWithPayBtn").OnClick!;
        press();
        press();

        List<LogEntry> log = TakeLog();
        Assert.Equal((410, 5, 1), (Coins, stage.Game.StepsLeft, log.Count(entry => entry.Event == "spend")));
        Assert.Single(log, entry => entry.Event == "design event" && $"{entry.Values[0].Value}".StartsWith("NormalStage:BuyItem:", StringComparison.Ordinal));
    }

    [Fact]
    public void ALateVideoGivesNothingToTheLossOfAnotherTry()
    {
        Enter(coins: 500);
        var videos = new SlowVideos();
        // Set before the button is pressed, so that this adapter holds the video's callback until
        // the test calls it.
        GlobalVars.Ads = videos;
        Lose();
        Click(Window, "PlayOnWithRewardedVideo");
        Answer(nameof(UIADVideoTip), "ButtonSure");
        Answer(Window, "GiveUpBtn");
        Answer(nameof(UIRetry), "RetryBtn1");
        EnterStage();
        StageTry stage = PlayUntilBoard();
        Lose();
        // This callback belongs to the first loss. The second must keep its window, get no steps
        // and still have its own video to offer.
        videos.Finish!();
        Assert.Equal((0, Window, true), (stage.Game.StepsLeft, PopUp, Offer.IsVideoReady));
        Assert.Empty(Faults);
    }

    [Fact]
    public void ADiscountThatWasWonOutlastsTheStoreAndIsWhatIsPaid()
    {
        StageTry stage = Enter(coins: 0);
        Statistics.HasPayment = true;
        DB.SetInt("UIGameEndWatchVideoCount", 1);
        Lose();
        NextAnswer<AdAnswer>.Order(AdAnswer.Done);
        Click(Window, "PlayOnWithRewardedVideo");
        Answer(nameof(UIADVideoTip), "ButtonSure");
        PlayUntilBoard();
        // A fixed seed makes the discount repeatable. It must stay below the price of 90, or there
        // would be nothing left to pay and the store would not open.
        GlobalVars.Seed = new MyRandom(3);
        Lose();
        int discount = Offer.Discount;
        Assert.InRange(discount, 1, 89);
        NextAnswer<AdAnswer>.Order(AdAnswer.Done);
        Click(Window, "PlayVideoBtn");
        Play(1);

        Click(Window, "PlayOnWithVideo");
        Assert.Equal((nameof(UIStore), UIStore.StoreTab.COIN), (PopUp, Windows.Get<UIStore>().Tab));
        // The purchase is cancelled, so the player comes back from the store without coins and
        // must find the same discount.
        NextAnswer<PurchaseAnswer>.Order(PurchaseAnswer.Cancel);
        PaymentManager.GetInstance().BuyCoins(1);
        Answer(nameof(UIMessageBox), "MidBtn");
        Ledger.Grant(RewardValue.Coins(90), "Test");
        Answer(Window, "PlayOnWithVideo");
        // 90 coins less the reduced price leave exactly the discount: with a discount of 35 the
        // player pays 55 and keeps 35.
        Assert.Equal((discount, 5, null, 2), (Coins, stage.Game.StepsLeft, PopUp, DB.GetInt("UIGameEndWatchVideoCount")));
    }

    [Fact]
    public void WithoutACatalogueTheNormalOfferTakesThePlaceOfThePack()
    {
        // The progress is saved before Start, which reads it, so the game begins at stage 15.
        DB.Open(Folder);
        DB.SetInt("StageAvailableCount", 15);
        DB.SetInt("StageFTUEFinished", 15);
        Start();
        // Loads the settings of another edition, in which the pack can't be offered, so the normal
        // form must appear even with no coins.
        GameEnviroment.Load(ConfigFiles.ContentFolder, SkinName.Larkspire);
        ScriptedStages.Replace(15, "trials/fenced", 1);
        EnterStage();
        PlayUntilBoard();
        Lose();
        Assert.Equal((0, OfferForm.Normal), (Coins, Offer.Form));
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(true, "FestivalBoard")]
    [InlineData(false, "CollectionBoard")]
    public void TheSecondQuestionShowsWhatAFeatureWouldLose(bool atChristmas, string board)
    {
        Enter(coins: 100);
        // The collection has something to lose in both cases, so the festival alone decides:
        // Christmas shows its own board, while Halloween leaves the place to the collection.
        CollectionManager.Instance!.tempCount = 12;
        FestivalManager.Instance!.isFestivalMode = true;
        FestivalManager.Instance.SetCurrentActivity(atChristmas ? FestivalType.Christmas : FestivalType.Halloween);
        Lose();
        Click(Window, "GiveUpBtn");
        Assert.Equal(Confirm, PopUp);
        Assert.Equal([board], ((string[])["NormalBoard", "CollectionBoard", "FestivalBoard"]).Where(form => Windows.Front!.GetChild(form).Active));
    }

    /// <summary>
    /// Giving up costs one energy, so 3 leave two coloured candies and 1 leaves none, which also
    /// changes the words.
    /// </summary>
    [Theory]
    [InlineData(3, 2, "Christmas_Quit_Des1")]
    [InlineData(1, 0, "Christmas_Quit_Des2")]
    public void TheCandiesThatWouldBeLeftKeepTheirColour(int energy, int coloured, string words)
    {
        StartAtTitle();
        DB.SetInt("Christmas_Key_Energy_Count", energy);
        UIGameEndConfirm confirm = Windows.Open<UIGameEndConfirm>(window => window.ShowFestival(FestivalManager.Instance!.christmasActivity!));
        IEnumerable<Sprite> candies = Enumerable.Range(1, 3).Select(number => confirm.GetChildComponent<Sprite>($"SpriteEnergy{number}"));
        // Counts from the first candy up to the first grey one, so a coloured candy behind a grey
        // one would not be counted.
        Assert.Equal(coloured, candies.TakeWhile(candy => candy.Picture == "christmas_candy_small").Count());
        Assert.Equal(words, confirm.GetChildComponent<Label>("LabelFestivalDes").Key);
    }

    [Fact]
    public void TheVideoOverTheOfferLeadsBackToItAndGivesNoSteps()
    {
        StageTry stage = Enter(coins: 100);
        Lose();
        // Opened over the offer, which stays beneath and must be in front again after the video.
        Windows.OpenOver<UIGameEndWatchVideo>();
        NextAnswer<AdAnswer>.Order(AdAnswer.Done);
        Answer(nameof(UIGameEndWatchVideo), "PlayVideoBtn");
        PlayUntil(Window);
        Assert.Equal((0, Window), (stage.Game.StepsLeft, PopUp));
    }

    [Fact]
    public void AFestivalStageWithoutAnOfferEndsInTheResult()
    {
        StageTry stage = Enter(coins: 0);
        ScriptedStages.Replace(15, "trials/stuck", null);
        RestartStage(stage.Number);
        PlayUntil(nameof(UIGameEndSpecial));
        FestivalManager.Instance!.isFestivalMode = true;
        GameEnviroment.Instance.ABTestIncreaseIAP = true;
        // A value other than zero, so that any change made by the festival's loss would show.
        LocalUser.Current.IAPTest_StepChange = -2;
        Click(nameof(UIGameEndSpecial), "GiveUpBtn");
        PlayUntil(nameof(UIRetry));
        Assert.Equal(-2, LocalUser.Current.IAPTest_StepChange);
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheCoinsStandBelowTheBarOfALostStageAndAboveTheStore()
    {
        Enter(coins: 0);
        Statistics.HasPayment = true;
        Lose();
        Node coins = HudManager.Instance.GetHudTransform("CoinsBoard")!;
        Follow();
        // Read after Follow, when the coins have come to rest.
        float below = coins.Position.Y;
        Click(Window, "PlayOnWithPayBtn");
        Follow();
        Assert.Equal((nameof(UIStore), -264, -50), (Windows.Front?.prefabName, below, coins.Position.Y));
        Windows.CloseFront();
        Follow();
        Assert.Equal((Window, -264), (Windows.Front?.prefabName, coins.Position.Y));

        // They slide from one place to the other, and only change their way beyond the edge.
        void Follow()
        {
            for (int left = Ticks.FromSeconds(2); left > 0; left--)
            {
                Vector3 before = coins.Position;
                Loop.Tick();
                // A step of 90 or more is a jump and is allowed only from beyond the edge. Going
                // from -264 to -50 in one tick, a distance of 214, would fail.
                Assert.True(Vector3.Distance(before, coins.Position) < 90 || before.X > 90 || before.Y > 40, $"from {before} to {coins.Position}");
            }
        }
    }

    [Theory]
    [InlineData(640)]
    [InlineData(852)]
    public void TheCoinsStayWhereTheyAreWhenTheOfferIsMadeOnceMore(int width)
    {
        Enter(coins: 100);
        Scene.Services.Screen.Resize(width, 1136);
        Lose();
        Play(2);
        // World positions are compared because the two nodes have different parents. The coins
        // must not appear to move when the second window shows its own balance.
        Vector3 place = HudManager.Instance.GetHudTransform("CoinsBoard")!.WorldPosition;
        Node balance = Windows.Open<UIGameEndConfirm>().GetChild("Balance");
        Play(2);
        Assert.Equal(0, Vector3.Distance(place, balance.WorldPosition), tolerance: 1f);
    }

    /// <summary>
    /// Starts with a single step, so that a loss is near. The price is fixed at 90, which the sums
    /// in the tests rely on, and the coins are added to what the player has.
    /// </summary>
    private StageTry Enter(int coins, int number = 15)
    {
        StageTry stage = StartInStage("trials/fenced", number, steps: 1);
        CapsConfig.SetItemPrice(PurchasedItem.ItemAfterGame_PlusStep, 90);
        Ledger.Grant(RewardValue.Coins(coins), "Test");
        return stage;
    }

    /// <summary>
    /// Plays moves until the stage is over, then waits for the offer. A loss that leads to another
    /// window can't use it.
    /// </summary>
    private void Lose()
    {
        while (!StageTry.Current!.Game.IsOver)
        {
            PlayMove();
        }

        PlayUntil(Window);
    }

    /// <summary>
    /// Waits first, because a window may still be on its way when the one before it closes.
    /// </summary>
    private void Answer(string window, string button)
    {
        PlayUntil(window);
        Click(window, button);
    }

    /// <summary>Its video ends when the test says so.</summary>
    private sealed class SlowVideos() : AdsAdapter(GameClock.Current)
    {
        public Action? Finish { get; private set; }

        /// <summary>
        /// Keeps the callback instead of calling it, so the video stays unfinished. Another video
        /// would replace the one kept here.
        /// </summary>
        public override void ShowVideo(Action callBack, string id) => Finish = callBack;
    }
}
