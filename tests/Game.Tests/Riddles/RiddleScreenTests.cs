/*
 * Tests the riddle screen, its list, the map marker and the button on the HUD by playing with
 * them. Progress is set up through Solve or by writing the user's star and reward lists, then
 * windows are opened by presses and read back by node names. FacesOfArrived reads the list in
 * front, and Hammer gives the quick repeated taps of the last test.
 */
using System.Numerics;
using Engine.Device;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Modes;
using Game.Shop;

namespace Game.Tests.Riddles;

public sealed class RiddleScreenTests : RiddleGame
{
    [Fact]
    public void ABoxWhoseTimeRunsOutTurnsTheHudTheMarkerAndTheList()
    {
        // With 24 stages finished the first riddle has come and the next hasn't.
        StartOnMap(finished: 24);
        Solve();
        Riddles.OpenCurrentBox();
        Loop.Tick();
        RiddleMarker marker = MapController.Instance.Area.Node.Find("Riddle1")!.GetBelow<RiddleMarker>()!;
        // While the box's time runs the HUD has no aim and the marker shows sign 5; both turn
        // after 120 minutes without any press.
        Assert.Equal((false, "RiddleSign5"), (Child("RiddleBoard").Find("Aim")!.Active, marker.Sign!.Picture));

        PassMinutes(120);
        Assert.Equal((true, "RiddleSign6"), (Child("RiddleBoard").Find("Aim")!.Active, marker.Sign.Picture));

        // The first box is emptied and the second begun, which takes up to 240 minutes; the list
        // stays open meanwhile and has to change by itself.
        Riddles.GetReward();
        Riddles.OpenCurrentBox();
        Press("RiddleBtn");
        Assert.Equal(["Riddle5"], FacesOfArrived());
        PassMinutes(240);
        Assert.Equal(["Riddle6"], FacesOfArrived());
    }

    /// <summary>Of eleven riddles the last has a part to be won, or a box that wants more stars.</summary>
    [Theory]
    [InlineData(10, 0, "Riddle2")]
    [InlineData(11, 10, "Riddle3")]
    public void TheListBeginsWhereSomethingIsLeftToWin(int won, int collected, string face)
    {
        StartOnMap(finished: 74);
        // For won = 10 the eleventh riddle has no stars at all. For won = 11 each part has one
        // star, and ten riddles have progress 3, which leaves the eleventh with its boxes.
        LocalUser.Current.RiddleStars.Set([.. Enumerable.Repeat(1, won * RiddleManager.LEVEL_NUM)]);
        LocalUser.Current.RiddleRewardProgress.Set([.. Enumerable.Repeat(3, collected)]);
        Press("RiddleBtn");
        Assert.Contains(face, FacesOfArrived());
    }

    [Fact]
    public void TheNoticeLeadsToTheNewRiddleAndTheHandShowsOnlyTheFirstBox()
    {
        // 29 finished stages bring riddle 2, which the notice opens without a choice from the
        // list.
        StartOnMap(finished: 29);
        Assert.True(MapUI.Instance!.CheckRiddleStagePop());
        PlayUntil("UIUnlockRiddle");
        Click("UIUnlockRiddle", "OKBtn");
        PlayUntil("UIRiddle");
        Assert.Equal((2, TAppFlow.RiddleScreen, false), (Riddles.CurStageNum, GlobalVars.CurAppFlow, GlobalVars.cameraMap!.Active));

        Solve();
        Loop.Tick();
        Assert.True(Windows.Get<UIRiddle>().GetChild("FTUEPointer").Active);
        PressEscape();
        Assert.Equal((TAppFlow.Map, true, false), (GlobalVars.CurAppFlow, CanReach("RiddleBtn"), Windows.IsVisible<UIRiddleBottom>()));

        Riddles.OnRiddleStageClick(2);
        // Two seconds give the hand time to appear, so that its absence means something.
        Play(2);
        Assert.False(Windows.Get<UIRiddle>().GetChild("FTUEPointer").Active);
    }

    [Fact]
    public void ARiddleThatHasNotArrivedLooksClosed()
    {
        StartOnMap(finished: 24);
        Press("RiddleBtn");
        // Only active rows count, sorted from the top down, so the first two are the riddle that
        // has come and the one still closed.
        IEnumerable<Button> buttons = Windows.Front!.GetChild("DragView").Children
            .Where(row => row.ActiveInTree)
            .OrderByDescending(row => row.Position.Y)
            .Select(row => row.Find<Button>("PlayBtn")!);
        Assert.Equal([(true, false), (false, true)], buttons.Take(2).Select(button => (button.Enabled, button.Grey)));
    }

    [Fact]
    public void HastyFingersTheBackKeyAndAKillPayOnceAndTakeOnce()
    {
        StartOnMap();
        Solve();
        // Of these 100 coins 92 are left after three taps on OpenImmediateBtn, so the price of 8
        // was taken once.
        Ledger.Grant(RewardValue.Coins(100), "Test");
        Riddles.OnRiddleStageClick(1);
        Hammer("UIRiddle", "OpenBoxBtn", times: 2);
        // The second tap falls on whatever the first has brought up, so the front window is closed
        // before going on.
        Windows.CloseFront();
        Click("UIRiddle", "ReduceTimeBtn");
        Hammer("UIRiddleReduceTime", "OpenImmediateBtn", times: 3);
        KillAndStart();
        Assert.Equal((RiddleManager.LevelState.CAN_GET, 92), (First.State, LocalUser.Current.Coins));

        Riddles.OnRiddleStageClick(1);
        Click("UIRiddle", "GetRewardBtn");
        PlayUntil("UIUnlockItem");
        // Leaving by the back key pays nothing: the box step stays 0 and the reward can be asked
        // for again.
        PressEscape();
        Assert.Equal((null, true, 0), (PopUp, Windows.IsVisible<UIRiddle>(), First.BoxStep));

        Click("UIRiddle", "GetRewardBtn");
        Hammer("UIUnlockItem", "OKBtn", times: 3);
        PressEscape();
        Play(3);
        // 92 and the box's 20 coins make 112, paid once for three taps.
        Assert.Equal((null, true, 1, 112), (PopUp, Windows.IsVisible<UIRiddle>(), First.BoxStep, LocalUser.Current.Coins));
        Assert.Empty(Faults);
    }

    /// <summary>Of the rows in view.</summary>
    private static IEnumerable<string> FacesOfArrived() => Windows.Front!.GetChild("DragView").Children
        .SelectMany(row => row.Find("Riddle")?.Children ?? [])
        .Where(face => face.ActiveInTree && face.Name != "Riddle1")
        .Select(face => face.Name);

    /// <summary>Taps on the same spot, whatever comes to lie there.</summary>
    private void Hammer(string window, string button, int times)
    {
        PlayUntil(() => Scene.Touches.ReachOf(WindowManager.GetUIWindow(window)!.GetChild(button)).Possible);
        // The point is read once, before the first tap, so later taps don't depend on the button
        // still being there.
        Vector2 spot = Scene.Touches.ReachOf(WindowManager.GetUIWindow(window)!.GetChild(button)).Point;
        for (int tap = 0; tap < times; tap++)
        {
            Finger(InputKind.Press, spot);
            Finger(InputKind.Release, spot);
        }
    }
}
