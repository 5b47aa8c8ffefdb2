/*
 * Sends coins, boosters and other goods flying from a source node to the HUD's counters and bag.
 * The tests check how many pictures fly, when the counters move, and that each show calls back
 * once and leaves the buttons usable. The constructor puts the player on the map and makes the
 * source, so a test begins with a grant or a Play call on the Hud and then lets time pass. Several
 * tests hurry the show, take its source away or open a window in the middle of it.
 */
using System.Globalization;
using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Shop;

namespace Game.Tests.Hud;

public sealed class HudFlightTests : HudGame
{
    private const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;

    private readonly Node _from;
    /// <summary>
    /// xUnit makes a new instance for each case, so this starts at zero every time.
    /// </summary>
    private int _calledBack;

    public HudFlightTests()
    {
        StartOnMap();
        _from = WindowManager.UIAnchorObject(UIWindowManager.Anchor.Center).AddChild("Source");
    }

    private static int Flying => FlyEffectManager.Singleton.GetFlyingEffectCount();

    /// <summary>
    /// The number of pictures depends on the counter and does not simply grow with the sum: 100
    /// gold fly as 50 pictures, 101 as only 10. One coin makes none, and then the returned time is
    /// zero too.
    /// </summary>
    [Theory]
    [InlineData(HudFlyEffect.Gold, 1, 0)]
    [InlineData(HudFlyEffect.Gold, 100, 50)]
    [InlineData(HudFlyEffect.Gold, 101, 10)]
    [InlineData(HudFlyEffect.Gold, 5000, 20)]
    [InlineData(HudFlyEffect.PetPoint, 101, 20)]
    [InlineData(HudFlyEffect.Heart, 3, 3)]
    public void ASumFliesAsSoManyPictures(HudFlyEffect counter, int amount, int pictures)
    {
        float seconds = Hud.PlayFlyEffect(counter, _from, amount);
        Assert.Equal((pictures, pictures > 0), (Flying, seconds > 0));
    }

    /// <summary>
    /// Opposite signs of x and y give the right curve and like signs the left. An x of 0 goes with
    /// the negative side, as the third row shows.
    /// </summary>
    [Theory]
    [InlineData(100, -100, "ItemRewardFlyRight")]
    [InlineData(100, 100, "ItemRewardFlyLeft")]
    [InlineData(0, -100, "ItemRewardFlyLeft")]
    [InlineData(-100, 100, "ItemRewardFlyRight")]
    public void TheCurveFollowsFromWhereItStarts(float x, float y, string curve)
    {
        _from.Position = new Vector3(x, y, 0);
        Assert.Equal(curve, FlightStreams.CurveOf(_from, _from.Parent!));
    }

    [Fact]
    public void RewardsAreCountedAsTheyLand()
    {
        Hud.HideAllItem(true);
        GameRewards rewards = CapsConfig.TranslateStrToRewards("gold:45,petpoint:7,star:2");
        Ledger.Grant(rewards, "Test");
        Hud.PlayFlyRewards(rewards, _from, () => _calledBack++);

        // One reading per check keeps the whole course of the counter, so that its way up can be
        // judged and not just its end.
        var said = new List<int>();
        PlayUntil(() =>
        {
            said.Add(int.Parse(Child("MoneyNumber").Get<Label>()!.Text, CultureInfo.InvariantCulture));
            return said[^1] == 45;
        });
        Assert.Equal(said.Order(), said);
        // The many zeros show that the counter waits until the first coin lands, and the many
        // different values that it then rolls instead of jumping to 45.
        Assert.True(said.Count(number => number == 0) > 35 && said.Distinct().Count() > 15, string.Join(' ', said));
        Assert.Equal(("45", "7", 1), (Says("MoneyNumber"), Child("CampaionPointCount").Get<Label>()!.Text, _calledBack));

        Play(2);
        Assert.False(Sees("CoinsBoard"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACounterLetsGoOfWhatNeverLands(bool flies)
    {
        Ledger.Grant(RewardValue.Coins(30), "Test");
        // Held coins are kept off the counter until they land. In one case 30 are sent and removed
        // in flight, in the other none are sent, so nothing ever lands.
        Hud.Hold(HudFlyEffect.Gold, 30);
        Hud.PlayFlyEffect(HudFlyEffect.Gold, _from, flies ? 30 : 0);
        FlyEffectManager.Singleton.Clear();
        Play(1);
        Assert.Equal("0", Says("MoneyNumber"));
        // After five seconds in all the counter has let go and shows what the player really owns.
        Play(4);
        Assert.Equal("30", Says("MoneyNumber"));
    }

    [Fact]
    public void ACounterDoesNotCountDownToWhatItHoldsBack()
    {
        Ledger.Grant(RewardValue.Coins(50), "Test");
        Play(2);
        Hud.Hold(HudFlyEffect.Gold, 50);
        // A tenth of a second is too short to roll down from 50, so the counter must have jumped
        // to 0.
        Play(0.1);
        Assert.Equal("0", Says("MoneyNumber"));
    }

    [Theory]
    [InlineData(Hammer, 5, true)]
    [InlineData(Hammer, 0, false)]
    [InlineData(Hammer, int.MaxValue, true)]
    [InlineData(PurchasedItem.Item_InfiniteHeart, 1, false)]
    public void EveryShowCallsBackOnceAndFreesTheButtons(PurchasedItem item, int count, bool bagComes)
    {
        Hud.PlayFlyItem(item, _from, count, () => _calledBack++);
        Play(0.6);
        Assert.Equal(bagComes, Sees("FlyBag"));
        // The second show adds 10 where the first adds 1, so the sum of 11 proves one call from
        // each. A count of 0 and the largest int must also end in a callback.
        Hud.PlayFlyItems([item, item], [_from, _from], [count, 0], () => _calledBack += 10);
        Play(8);

        Assert.Equal((11, false, false), (_calledBack, Sees("FlyBag"), Sees("SettingBtn")));
        // The show is over only when the menu opens again and its bag button answers.
        Press("MainBtn");
        Press("BagBtn");
        Assert.Equal(nameof(UIBaggage), PopUp);
    }

    [Fact]
    public void AHurriedBagStaysNoLongerThanItCatches()
    {
        // Measures the game time from the start of a show to its callback, in the same way for
        // both cases.
        double SecondsOfShow(bool hurried)
        {
            double start = Timer.GetGameTimeSinceStartUp();
            Hud.PlayFlyItem(Hammer, _from, 2, () => _calledBack++);
            if (hurried)
            {
                Hud.Hurry();
            }

            int before = _calledBack;
            PlayUntil(() => _calledBack > before);
            return Timer.GetGameTimeSinceStartUp() - start;
        }

        double hurried = SecondsOfShow(hurried: true);
        // Hurrying must save about 1.1 seconds, which is the time the bag would otherwise linger.
        Assert.Equal(1.1, SecondsOfShow(hurried: false) - hurried, 0.05);
    }

    [Fact]
    public void WhatStillWaitsWhenItsPlaceGoesGoesWithIt()
    {
        Hud.PlayFlyEffect(HudFlyEffect.Gold, _from, 100);
        Hud.PlayFlyItem(Hammer, _from, 20, null);
        Play(0.4);
        Assert.True(Hud.IsLeaving);
        // Switching the source off cancels what has not set out yet. IsLeaving drops within a few
        // hundredths of a second, while the pictures already on their way fly on.
        _from.Active = false;
        Play(0.04);
        Assert.False(Hud.IsLeaving);
        Assert.Equal(70, FlyEffectManager.Singleton.overlayWindow.AllBelow<FlyObj>().Count(static picture => picture.Running));
    }

    [Fact]
    public void NothingOpensByItselfOverWhatFlies()
    {
        Hud.PlayFlyItem(Hammer, _from, 1, () => _calledBack++);
        // The window waits in the map's queue and Escape asks for one as well. Whichever comes
        // first must come after the callback, and it must be the queued one.
        MapPopManager.SetPopWindowInMap(Windows.Get<UISetting>(), MapPopManager.CommonSlot);
        PressEscape();
        PlayUntil(() => PopUp is not null);
        Assert.Equal((nameof(UISetting), 1, false), (PopUp, _calledBack, Hud.IsCatching));
    }

    [Theory]
    [InlineData(640, 1136, true)]
    [InlineData(1280, 800, false)]
    public void TheBagMakesRoomForAWindowWhereThereIsNone(int width, int height, bool hurries)
    {
        Scene.Services.Screen.Resize(width, height);
        Hud.PlayFlyItem(Hammer, _from, 1, () => _calledBack++);
        Play(0.4);
        Windows.Open<UISetting>();
        Play(1.2);
        // On the tall screen the window makes the bag hurry, and the show is over after 1.2
        // seconds. The wide screen has room for both, so there the bag keeps its usual time.
        Assert.Equal(hurries, _calledBack == 1);
    }

    [Fact]
    public void TheBagStaysBehindWhenTheGameGoesToAnotherPlace()
    {
        Scene.Services.Screen.Resize(1280, 800);
        Hud.PlayFlyItem(Hammer, _from, 1, () => _calledBack++);
        Play(0.4);
        // On this wide screen a window would not hurry the bag, but the loading screen does.
        UILoading.ShowLoading(null);
        Play(1.2);
        Assert.Equal(1, _calledBack);
    }

    /// <summary>A new booster leads to the stage for which it can be chosen.</summary>
    [Theory]
    [InlineData(1280, 800, false, nameof(UIStageInfo))]
    [InlineData(640, 1136, false, nameof(UIUnlockItem))]
    [InlineData(640, 1136, true, nameof(UIStageInfo))]
    public void WhereThereIsNoRoomTheNextWindowWaitsForTheBagOrATap(int width, int height, bool taps, string front)
    {
        Scene.Services.Screen.Resize(width, height);
        Windows.Open<UIUnlockItem>(static window => window.SetRewards([RewardValue.Item(Hammer, 1)]));
        Play(1.5);
        Click(nameof(UIUnlockItem), "OKBtn");
        Play(0.6);
        // On the tall screen the board is still fully visible, as the window waits for the bag. On
        // the wide one it has already faded.
        Assert.Equal(width > height ? 0 : 1, Windows.Get<UIUnlockItem>().GetChildComponent<Sprite>("Board").Alpha);
        if (taps)
        {
            Press(new Vector2(500, 200));
            Play(0.1);
        }

        // The bag is still catching in all three cases, so a tap brings the next window forward
        // without ending the show.
        Assert.Equal((front, true), (PopUp, Hud.IsCatching));
        PlayUntil(() => PopUp == nameof(UIStageInfo));
    }

    [Fact]
    public void WhoWaitsForGoodsWaitsNoLongerThanTheyFly()
    {
        Hud.PlayFlyEffect(HudFlyEffect.Gold, _from, 100);
        Hud.SetOut();
        Play(0.6);
        // The goods are in the way for more than 0.6 and less than 0.8 seconds after they set out.
        Assert.True(Hud.IsInTheWay);
        Play(0.2);
        Assert.False(Hud.IsInTheWay);
    }

    [Fact]
    public void ACounterThatIsHurriedOnStillRolls()
    {
        Hud.HideAllItem(true);
        Ledger.Grant(RewardValue.Coins(50), "Test");
        Hud.Hold(HudFlyEffect.Gold, 50);
        Hud.PlayFlyEffect(HudFlyEffect.Gold, _from, 50);
        Hud.SetOut();
        Hud.Hurry();
        var said = new List<string>();
        PlayUntil(() =>
        {
            said.Add(Says("MoneyNumber"));
            return said[^1] == "50";
        });
        // More than six different readings show that hurrying shortens the roll but does not skip
        // it.
        Assert.True(said.Distinct().Count() > 6, string.Join(' ', said));
    }

    [Fact]
    public void BesideTheBagAButtonTakesNoFingerWhereItsNameWouldBe()
    {
        Node button = Child("SettingBtn");
        Hud.PlayFlyItem(Hammer, _from, 1, () => _calledBack++);
        Play(0.6);
        // The second point lies 120 units beside the button's middle. During the show only the
        // button's middle takes the finger, and with the menu open the wider area does too.
        Assert.Equal((true, false), (IsUnder(0), IsUnder(120)));

        PlayUntil(() => _calledBack > 0);
        Press("MainBtn");
        Play(0.5);
        Assert.Equal((true, true), (IsUnder(0), IsUnder(120)));

        bool IsUnder(float x) => Scene.Touches.Under(Camera.Showing(button)!.ToScreen(button.ToWorld(new Vector3(x, 0, 0))))?.Collider.Node == button;
    }

    [Fact]
    public void TheBoardsMakeRoomForTheBag()
    {
        Panel boards = Child("LeftMenu").Get<Panel>()!;
        Hud.PlayFlyItem(Hammer, _from, 1, () => _calledBack++);
        Play(0.6);
        Assert.Equal((0, true, false), (boards.Alpha, Sees("FlyBag"), CanReach("MissionBtn")));
        PlayUntil(() => _calledBack > 0);
        Assert.Equal((1, false), (boards.Alpha, Sees("FlyBag")));
    }

    [Fact]
    public void WhatIsBoughtInTheStoreFliesIntoTheBag()
    {
        Ledger.Grant(RewardValue.Coins(200), "Test");
        Windows.Open<UIStore>();
        UIGetItem offer = Windows.Get<UIGetItem>();
        offer.ShowItems(Hammer);
        offer.GetChildComponent<Button>("Buy3Btn").OnClick!();
        // The goods are owned as soon as they are bought, while their pictures are still to fly.
        Assert.Equal((nameof(UIStore), 3), (PopUp, Owned(Hammer)));
        Assert.Contains($"{Hammer} 3", Hud.Flights);
    }

    [Fact]
    public void AShowTakesOverAnOpenMenuAndOutlivesItsSourceAndTheHud()
    {
        Press("MainBtn");
        Hud.PlayFlyItem(Hammer, _from, 2, () => _calledBack++);
        // The source is destroyed right after the start, and the show must still reach its
        // callback.
        _from.Destroy();
        Play(0.5);
        // A press of the main button during the show must not bring the menu or its blur back.
        Hud.OnMainBtn();
        Assert.Equal((false, false), (Hud.IsMainMuneShowingExtend, CameraEffectManager.Singleton.Blured));

        Hud.HideAllItem(true);
        Play(4);
        // The callback comes exactly once even though the HUD is hidden. The bag's own Active is
        // read, since a hidden parent would conceal a bag left on.
        Assert.Equal((1, false, false), (_calledBack, Sees("MainMenu"), Child("FlyBag").Active));
        Assert.Empty(Faults);
    }
}
