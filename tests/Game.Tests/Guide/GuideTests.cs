/*
 * Plays guided lessons on the map and checks when they begin, what they wait for and that they
 * leave the map usable. Many tests teach a single made-up step through StartWith, which loads it
 * at the title, before the map comes; others play the built-in lesson of a stage. Follow presses
 * what the lesson window awaits, Restart kills the game and starts it from its save, and
 * AssertMapIsFree ends most tests by trying the back button's lock and the HUD.
 */
using System.Numerics;
using Engine.Device;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Play;
using Game.Shop;
using Game.Tests.MapWindows;

namespace Game.Tests.Guide;

public sealed class GuideTests : GameOnTheMap
{
    /// <summary>
    /// Looked up at each use, so no test holds on to a manager from before a Restart.
    /// </summary>
    private static FtueManager Manager => FtueManager.Instance;

    private static UIFTUENew Window => Windows.Get<UIFTUENew>();

    [Fact]
    public void ALessonWhoseObjectNeverComesIsDroppedAndFreesEverything()
    {
        StartWith(""" "pointToSceneObject": "Nowhere", "camMoveBackOpenStage": true """);
        MapPopManager.SetPopWindowInMap(Windows.Get<UISetting>(), MapPopManager.CommonSlot);
        Play(9);
        // After 9 s the lesson still searches, holds the back button and keeps the queued settings
        // window waiting. That window can only come once the lesson has given up.
        Assert.Equal((true, null), (GlobalVars.LockBackButton, PopUp));

        PlayUntil("UISetting");
        Assert.Contains("Nowhere", Assert.Single(Faults));
        PressEscape();
        AssertMapIsFree();
    }

    [Theory]
    [InlineData("{ \"9_1\": ")]
    [InlineData("""{ "9_1": null }""")]
    [InlineData("""{ "9_1": { "triggerStage": 9, "ftueType": 1, "ftueItems": [{ "arrivedStage": 9, "dialog": null }] } }""")]
    public void ADamagedTableOnlySwitchesTheLessonsOff(string table)
    {
        StartOnMap(9, atTitle: () => GuideFeature.Download(table));
        Assert.Single(Faults);

        // The first start reports the table once. The second must come up without lessons and with
        // a map that works.
        Restart();
        Assert.Empty(Manager.FtueMap);
        AssertMapIsFree();
    }

    [Fact]
    public void AStepsButtonComesAMomentAfterItsWordsAndQuittingEndsTheLesson()
    {
        StartWith(""" "dialogType": 1 """);
        PlayUntil(() => Window.Waits == LessonWait.Tap);
        // The button may not be pressed 0.16 s after the words, but must be at 0.30 s, so the
        // delay lies between the two.
        Play(0.16);
        Assert.False(Scene.Touches.ReachOf(Window.Awaited!).Possible);
        Play(0.14);
        Assert.True(Scene.Touches.ReachOf(Window.Awaited!).Possible);

        HudManager.Instance.OnQuitClicked();
        PlayUntil("UIQuitConfirm");
        // This only closes the question. The lesson's own tap is never given, so it is the
        // quitting that must have freed the map.
        PressEscape();
        AssertMapIsFree();
    }

    /// <summary>
    /// The second number is how many presses the whole lesson takes, over all its steps.
    /// </summary>
    [Theory]
    [InlineData(4, 2)]
    [InlineData(7, 3)]
    [InlineData(10, 3)]
    [InlineData(17, 3)]
    [InlineData(22, 2)]
    public void ALessonComesAgainAfterAKillUntilItWasFollowedToItsEnd(int stage, int taps)
    {
        StartOnMap(stage, walks: true, atTitle: () => ScriptedStages.Replace(stage, "mechanics/jelly"));
        // Stops one press short, for stage 4 after 1 of 2. After the kill the full number is
        // needed again, so a half-followed lesson must not be saved as done.
        Follow(taps - 1);
        Restart();
        Follow(taps);
        Assert.False(Manager.HasFtue());

        // A kill loses what would be saved on the way out, so the end of the lesson must have been
        // saved by now.
        Restart();
        PlayUntilMap();
        Play(2);
        Assert.Null(UIFTUENew.Running);
        Assert.Empty(Faults);
    }

    [Fact]
    public void ALessonIsOverWhenItsStageIsPassed()
    {
        StartOnMap(4, walks: true);
        Follow(steps: 1);

        // With stage 5 open, the half-followed lesson of stage 4 no longer applies when the
        // lessons are loaded again.
        LocalUser.Current.StageAvailableCount = 5;
        Manager.LoadStageFtue(FtueType.Map);
        Assert.False(Manager.HasFtue());
        AssertMapIsFree();
    }

    [Fact]
    public void ABoardPaysBeforeAGuidedLessonAndItsWindowFollowsItAheadOfTheStages()
    {
        StartWith(""" "camMoveBackOpenStage": true """, stage: 8, walks: true);
        PlayUntil(() => Window.Waits == LessonWait.Tap);
        // The three boosters are already owned while their window is held back. It comes after the
        // lesson, and the count of 3 at the end shows that it doesn't pay a second time.
        Assert.Equal((3, null), (Owned(PurchasedItem.ItemInGame_Resort), PopUp));

        Follow(steps: 1);
        TakeRewardIntoStageWindow();
        Assert.Equal(3, Owned(PurchasedItem.ItemInGame_Resort));
    }

    [Fact]
    public void ALessonFileLeadsIntoAWindowAndTheBoardsWindowFollows()
    {
        // Two steps, one to a line: the first waits for a press on MapBtn, the second for a tap,
        // after which UIBlockerSelector opens.
        const string Lesson = "0 A Woof None None None None 1 0 MapBtn\n0 B Woof None None None None 1 1 None UIBlockerSelector";
        StartOnMap(6, walks: true, atTitle: () => CloudConfig.Save(new Dictionary<string, string> { ["FTUEMission"] = Lesson }, version: 1));
        UIFTUE lesson = Windows.Get<UIFTUE>();
        PlayUntil(() => lesson.Waits == LessonWait.Target);
        // Escape must not get past a step that waits for its target; the next click still finds
        // MapBtn awaited.
        PressEscape();
        Assert.Equal((3, null), (Owned(PurchasedItem.ItemPreGame_PlusStep), PopUp));

        Click(nameof(UIFTUE), "MapBtn");
        PlayUntil(() => lesson.Waits == LessonWait.Tap);
        Click(nameof(UIFTUE), "DialogBoard");
        Assert.Equal((false, "UIBlockerSelector"), (lesson.HasFtue(), PopUp));
        PressEscape();
        PlayUntil(() => PopUp != "UIBlockerSelector");
        TakeRewardIntoStageWindow();
        Assert.Equal(3, Owned(PurchasedItem.ItemPreGame_PlusStep));
    }

    [Fact]
    public void ALessonThatFallsDueOnTheMapBeginsThere()
    {
        StartOnMap(9);
        Play(2);
        // Taught only after two seconds on the map, so the lesson has to begin without the map
        // being entered again.
        Teach(""" "delyTime": 0 """, stage: 9, arrivedStage: 9);
        Follow(steps: 1);
        AssertMapIsFree();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALessonThatNeedsTheAccountBeginsAfterALateLogin(bool walks)
    {
        StartOnMap(9, walks, atTitle: () =>
        {
            PlayUntilLogin();
            // The login must have ended first, else it could still succeed after the logout and
            // let the lesson begin too early.
            CloudLoginManager.Instance!.LogOut(keepName: true);
            Teach(""" "delyTime": 0 """, stage: 9, arrivedStage: 9, checkNet: true);
        });
        if (walks)
        {
            // Who walks to the stage gets its window on arrival, and the map takes no input until
            // that is closed.
            PlayUntil("UIStageInfo");
            Click("UIStageInfo", "CloseBtn");
        }

        PlayUntilMap();
        Assert.Null(UIFTUENew.Running);
        CloudLoginManager.Instance!.RetryAutoLogin();
        Follow(steps: 1);
        AssertMapIsFree();
    }

    [Fact]
    public void ALaterProgressFromTheCloudEndsTheLessonAndLeadsNowhere()
    {
        StartOnMap(4);
        Follow(steps: 1);
        PlayUntil(() => Window.Awaited is not null);
        // Sets the progress as a cloud save from another machine would, in the middle of the
        // lesson. Skipping must then free the map without opening a stage.
        LocalUser.Current.FinishedStageCount = 17;
        LocalUser.Current.StageAvailableCount = 18;
        Manager.Skip();

        AssertMapIsFree();
    }

    [Theory]
    [InlineData(640, 1136)]
    [InlineData(1280, 800)]
    public void AFrameShrinksWithTheWindowThatItLiesOn(int width, int height)
    {
        StartOnMap(7, atTitle: () => Scene.Services.Screen.Resize(width, height));
        ScriptedStages.Replace(7, "mechanics/jelly");
        Follow(steps: 1);
        PlayUntil(() => PopUp == "UIStageInfo" && Window.Awaited is not null);
        Node booster = Scene.Find("UIStageInfo/Item2Btn")!;
        Sprite frame = Window.GetChildComponent<Sprite>("Corners");

        // Compares both in the booster's own units. With a pointArea.x of 120 and a booster at
        // half its size, the frame has to be 60 wide on the screen.
        Assert.Equal(Window.Item.pointArea.x, frame.Width * frame.Node.WorldScale.X / booster.WorldScale.X, tolerance: 2);
    }

    [Fact]
    public void AFrameFollowsItsObject()
    {
        StartWith(""" "pointToSceneObject": "MapBtn", "pointArea": { "x": 120, "y": 120 } """);
        PlayUntil(() => Window.Awaited is not null);
        Node button = Scene.Find("MapBtn")!;
        Node frame = Window.GetChild("Frame");
        // The frame needn't lie exactly on the button, so the distance is kept and must be the
        // same after the move.
        Vector3 apart = frame.WorldPosition - button.WorldPosition;

        button.Position += new Vector3(30, 60, 0);
        Play(0.04);

        Assert.Equal(0, (frame.WorldPosition - button.WorldPosition - apart).Length(), tolerance: 0.5);
    }

    [Fact]
    public void WithoutAHeartTheBoostersLessonKeepsNothingWaiting()
    {
        StartOnMap(7);
        // Enters and loses until no heart is left, so that the lesson's press cannot lead into the
        // stage window.
        while (HeartManager.CanUseHeart())
        {
            HeartManager.EnterStage();
            HeartManager.ExitStageLoseHeart();
        }

        // The press brings up the window about hearts instead, and the rest of the lesson must be
        // dropped rather than wait for a stage window.
        Follow(steps: 1);
        PlayUntil("UINoMoreHearts");
        Assert.False(Manager.HasFtue());
    }

    [Theory]
    [InlineData(FtueAnim.Grows)]
    [InlineData(FtueAnim.Moves)]
    [InlineData(FtueAnim.Turns)]
    [InlineData(FtueAnim.Fades)]
    public void ALiftedObjectMovesAndIsPutBackAsItWas(int animation)
    {
        StartWith($$""" "pointToSceneObject": "MapBtn", "delyTime": 2, "pointToObjAnim": {{animation}}, "animRange": { "x": 0.5, "y": 2, "z": 9 } """);
        // The step begins after 2 s, so at 1.5 s the button still has its own parent and look to
        // compare with later.
        Play(1.5);
        Node button = Scene.Find("MapBtn")!;
        var look = () => (button.WorldPosition, button.Scale, button.Angles, button.Get<Sprite>()!.Alpha);
        var before = (button.Parent, Look: look());

        PlayUntil(() => Window.Waits == LessonWait.Tap);
        Play(0.4);
        // While the lesson waits, the button hangs under the lesson's panel. Afterwards parent,
        // position, scale, angles and alpha must equal the old ones exactly.
        Assert.Equal("TargetPanel", button.Parent!.Name);
        Assert.NotEqual(before.Look, look());
        Follow(steps: 1);
        Assert.Equal(before, (button.Parent, look()));
        AssertMapIsFree();
    }

    [Theory]
    [InlineData("HeartBoard")]
    [InlineData("CoinsBoard")]
    [InlineData("MapBtn")]
    public void InAWideWindowTheDogComesToAButtonAtTheEdge(string name)
    {
        StartWith($""" "pointToSceneObject": "{name}" """);
        PlayUntil(() => Window.Waits == LessonWait.Tap);
        Node dog = Window.GetChild("DialogBoard");
        DesignScreen screen = Scene.Services.Screen;
        Vector3 usual = dog.Position;
        foreach ((int width, int height) in ((int, int)[])[(1024, 768), (1280, 800), (3840, 1080)])
        {
            screen.Resize(width, height);
            Play(0.1);
            Assert.InRange(Vector3.Distance(dog.WorldPosition, Scene.Find(name)!.WorldPosition), 250, 400);
            // The dog's middle stays 300 units from either edge: on a screen 1536 wide, at most
            // 768 - 300 = 468 from the centre.
            Assert.InRange(Math.Abs(dog.WorldPosition.X), 0, (screen.Size.X / 2) - 300);
        }

        // Back in the narrow shape the dog must return to its first place, so no shift may add up
        // over the resizes.
        screen.Resize(640, 1136);
        Play(0.1);
        Assert.Equal(usual, dog.Position);
    }

    [Theory]
    [InlineData(""" "pointToSceneObject": "MapBtn", "pointArea": { "x": 120, "y": 120 } """, "DialogBoard")]
    [InlineData(""" "pointToSceneObject": "StarIcon" """, "Aim")]
    public void AnObjectThatCantReportItsClickHoldsNobodyUp(string step, string awaited)
    {
        // lockEvent asks for a click on the object itself. As neither object here can report one,
        // the lesson must await something else that can be pressed.
        StartWith($"{step}, \"lockEvent\": true");
        PlayUntil(() => Window.Awaited is not null);
        Assert.Equal(awaited, Window.Awaited!.Name);
        Follow(steps: 1);
        AssertMapIsFree();
    }

    [Fact]
    public void AStepMayWaitForAWindowToClose()
    {
        StartWith(""" "triggerWindow": "UISetting", "windowAction": 1 """, arrivedStage: 0);
        Windows.Open<UISetting>();
        PlayUntil("UISetting");
        // The open window doesn't start the lesson; closing it does.
        Assert.Null(UIFTUENew.Running);
        PressEscape();
        Follow(steps: 1);
        AssertMapIsFree();
    }

    [Theory]
    [InlineData(7)]
    [InlineData(4)]
    [InlineData(17)]
    [InlineData(22)]
    public void AHailOfTapsAndEscapesLeavesALessonThatEnds(int stage)
    {
        StartOnMap(stage, walks: true, atTitle: () => ScriptedStages.Replace(stage, "mechanics/jelly"));
        PlayUntil(() => UIFTUENew.Running is not null);
        // Seeded with the stage, so a failing run can be repeated tap for tap.
        var chance = new Random(stage);
        for (int taps = 0; Manager.HasFtue(); taps++)
        {
            Assert.True(taps < 5000, $"{Window.Item.dialog} waits for {Window.Waits}");
            Vector2 point = Scene.Services.Screen.Size * new Vector2(chance.NextSingle(), chance.NextSingle());
            // Each round takes two ticks: the key goes down with the finger and comes up with it,
            // so both reach the game together.
            Hand.Add(new InputEvent(InputKind.KeyDown) { Key = Key.Escape });
            Finger(InputKind.Press, point);
            Hand.Add(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
            Finger(InputKind.Release, point);
            // A stray escape may have closed the stage window that the lesson needs, so the stage
            // is clicked again. The lesson is asked for once more because the ticks above may have
            // ended it.
            if (Map.TakesInput && Manager.HasFtue())
            {
                Map.OnStageClicked(stage);
            }
        }

        // Whatever the lesson lifted must be back in its place, even after this treatment.
        Assert.Empty(Window.GetChild("TargetPanel").Children);
        Assert.False(GlobalVars.LockBackButton);
        Assert.Empty(Faults);
    }

    /// <summary>
    /// A fifteenth of 960 is 64. From 300, position 1 gives 236 and position 9 gives 300 - 576 =
    /// -276; position 10 would give -340 and is held at -280.
    /// </summary>
    [Theory]
    [InlineData(0, 300)]
    [InlineData(1, 236)]
    [InlineData(9, -276)]
    [InlineData(10, -280)]
    [InlineData(15, -280)]
    public void TheDialogSinksByFifteenthsButStaysOnTheScreen(int dialogPos, int y) => Assert.Equal(y, GuideDialog.HeightOf(dialogPos, 960));

    /// <summary>The stage's lesson is this one step.</summary>
    private static void Teach(string step, int stage, int arrivedStage, bool checkNet = false)
    {
        // The step is a run of JSON members without braces or a leading comma, as it is set in
        // behind the dialog.
        GuideFeature.Download($$"""
            { "{{stage}}_1": {
              "triggerStage": {{stage}}, "ftueType": 1, "checkNet": {{(checkNet ? "true" : "false")}},
              "ftueItems": [{ "arrivedStage": {{arrivedStage}}, "dialog": "Woof", {{step}} }] } }
            """);
        // The table and the stage number must both be in place before the lessons are loaded.
        GlobalVars.CurStageNum = stage;
        Manager.LoadStageFtue(FtueType.Map);
    }

    private void StartWith(string step, int? arrivedStage = null, int stage = 9, bool walks = false) =>
        StartOnMap(stage, walks, atTitle: () => Teach(step, stage, arrivedStage ?? stage));

    private void TakeRewardIntoStageWindow()
    {
        // Done before the stage window opens, so that it shows a board that can be played.
        ScriptedStages.Replace(Journey.Newest, "trials/one-move");
        PlayUntil(() => PopUp is not null);
        // The reward has to come first; a stage window in front of it would fail here.
        Assert.Equal("UIUnlockItem", PopUp);
        Play(2);
        Click("UIUnlockItem", "OKBtn");
        PlayUntil("UIStageInfo");
        Assert.Empty(Faults);
    }

    private void Restart()
    {
        // A kill and not a plain leave, so only what was saved during play carries over.
        Kill();
        Start();
        PlayUntil("UILogin");
        LeaveTitle();
    }

    private void Follow(int steps)
    {
        for (; steps > 0; steps--)
        {
            // A node may be awaited a moment before a finger can reach it. The point is asked for
            // again afterwards, as the object may be moving.
            PlayUntil(() => Window.Awaited is { } awaited && Scene.Touches.ReachOf(awaited).Possible);
            Press(Scene.Touches.ReachOf(Window.Awaited!).Point);
        }
    }

    private void AssertMapIsFree()
    {
        PlayUntilMap();
        // Gives a late window or lock a second to show itself before the checks.
        Play(1);
        Assert.False(GlobalVars.LockBackButton);
        // Opening the menu shows that the HUD really answers, which the free back button alone
        // wouldn't prove.
        HudManager.Instance.OnMainBtn();
        Assert.True(HudManager.Instance.IsMainMuneShowingExtend);
        Assert.True(HudManager.Instance.ShownItems.HasFlag(HudItem.Hearts));
    }
}
