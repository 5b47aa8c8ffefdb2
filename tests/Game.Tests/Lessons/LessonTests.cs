/*
 * Plays lessons in a headless game and checks what the lesson window does to the board, to other
 * windows and to touches, and that things are back in place afterwards. Stage lessons go through
 * Teach, which saves a text as the lesson of stage 25 and restarts that stage. Lessons outside a
 * stage are saved with Download, then loaded and shown by the test itself. From there a test
 * clicks, swaps or plays time on until the window reaches the LessonWait it needs.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.Config;
using Game.IngameUi;
using Game.Play;

namespace Game.Tests.Lessons;

public sealed class LessonTests : HeadlessGame
{
    /// <summary>
    /// A panel with a greater depth than this counts as lifted above the rest.
    /// </summary>
    private const int MaskDepth = 80;

    private static UIFTUE Window => Windows.Get<UIFTUE>();

    /// <summary>
    /// For the lit cell 2,2, None lifts the piece alone, 1 the floor alone and 2 both. With 3 the
    /// goals in the game's head are lit instead, and with 4 the exits of the board.
    /// </summary>
    [Theory]
    [InlineData("None", false, true, false, false)]
    [InlineData("1", true, false, false, false)]
    [InlineData("2", true, true, false, false)]
    [InlineData("3", false, false, true, false)]
    [InlineData("4", false, false, false, true)]
    public void EachHighlightLiftsItsOwnThingAndLetsItDownAgain(string kind, bool floor, bool piece, bool goals, bool exits)
    {
        StageTry stage = Teach($"0 A Look None None 2,2 None {kind}", "mechanics/nut");
        Assert.Equal((floor, piece, goals, exits), Lifted());

        Click(nameof(UIFTUE), "DialogBoard");
        Assert.Equal((false, false, false, false), Lifted());
        Assert.Empty(Faults);

        (bool, bool, bool, bool) Lifted()
        {
            // One count answers two questions: exactly 1 raised cell is the lit floor, exactly 7
            // are this board's exits. Any other number makes both flags false, so a case that
            // expects either also fails on a wrong count.
            int raisedCells = stage.View.GridPanel.Children.Count(child => child.Get<Panel>() is { Depth: > MaskDepth });
            return (raisedCells == 1, stage.View.Pieces.At(new Position(2, 2))!.PanelDepth > MaskDepth,
                Windows.Get<UIGameHead>().GetChildComponent<Panel>("Background2").Enabled, raisedCells == 7);
        }
    }

    [Theory]
    [InlineData("mechanics/belt", "3,3", "Transporter")]
    [InlineData("mechanics/portal", "0,6", "PortalStart")]
    public void ALitCellTakesItsBeltOrPortalAlong(string file, string cell, string name)
    {
        StageTry stage = Teach($"0 A Look None None {cell} None 2", file);

        // Single demands that nothing but the lit cell is raised, so the belt or portal has to
        // come along as its child and not as a raised cell of its own.
        Node raised = stage.View.GridPanel.Children.Single(child => child.Get<Panel>() is { Depth: > MaskDepth });
        Assert.Contains(raised.Children, layer => layer.Name.StartsWith(name, StringComparison.Ordinal));
    }

    [Fact]
    public void AStoppedLessonGivesBackTheBoardAndTheBackKey()
    {
        StageTry stage = Teach("0 A Now None None None\n1 B Later None None None");
        // The lesson is stopped while step 0 is shown. The move would otherwise bring step 1, and
        // a lesson that still held the back key would keep UIQuitGame from opening.
        stage.Lesson.StopFTUE();
        PlayMove();
        Play(1);
        PressEscape();

        PlayUntil(nameof(UIQuitGame));
        Assert.False(Window.Visible);
    }

    [Theory]
    [InlineData(false, "Usual")]
    [InlineData(true, "Failed")]
    public void WhoHasFailedIsTaughtTheStepsFromAThousand(bool failed, string line)
    {
        StageTry stage = Teach("1 Usual Words None None None\n1001 Failed Words None None None");
        // After one move the lesson looks for step 1, or for 1 + 1000 = 1001 once FailedFTUE is
        // set. There is no step 0, so the board is free for that move and the flag can still be
        // set before it.
        stage.Lesson.FailedFTUE = failed;
        PlayMove();
        PlayUntil(() => stage.Lesson.Holds);

        Assert.Equal(line, Window.Item!.FTUEName);
    }

    [Fact]
    public void LinesFollowEachOtherAndOneWithoutASwapEndsAll()
    {
        // Plain_words is no key and is shown with a space for its underscore, while LessonGoals is
        // looked up. In 1,3 the dog's place comes first and the picture's second. The second line
        // asks for place 7, yet the dog is expected where place 1 put him.
        StageTry stage = Teach("0 A Plain_words None None None Item1 0 1,3\n0 B LessonGoals None None None None 0 7\n1 C Never None None None");
        Assert.Equal(("Plain words", new Vector3(-18, -304, 0), "Picture3"), Shown());

        Click(nameof(UIFTUE), "DialogBoard");
        Play(0.4);
        // This click comes soon after line B has begun and must not end it: B is still there,
        // waiting for a tap, and only the next click closes the lesson. As B has no swap, step 1
        // then stays away even after a move.
        Click(nameof(UIFTUE), "DialogBoard");
        PlayUntil(() => Window.Waits == LessonWait.Tap);
        Assert.Equal((Localization.Get("LessonGoals"), new Vector3(-18, -304, 0), ""), Shown());

        Click(nameof(UIFTUE), "DialogBoard");
        PlayMove();
        Play(0.5);
        Assert.False(Window.Visible || Window.HasFtue() || stage.Lesson.Holds);

        static (string, Vector3, string) Shown() => (
            Window.GetChildComponent<Label>("DialogText").Text,
            Window.GetChild("DialogBoard").Position,
            string.Concat(Enumerable.Range(1, 9).Select(place => $"Picture{place}").Where(name => Window.GetChild(name).Active)));
    }

    /// <summary>
    /// The first three lessons can be read, but their swap is off the mark, not between neighbours
    /// or only half given, so they end without an error. Too few columns or an unknown object log
    /// one. In the first case the bad swap is in line B, and even line A isn't shown.
    /// </summary>
    [Theory]
    [InlineData("0 A Text None None None\n0 B Text 0,0 1,0 None", 0)]
    [InlineData("0 A Text 3,4 5,4 None", 0)]
    [InlineData("0 A Text 3,4 None None", 0)]
    [InlineData("0 A Text 3,4 4,4", 1)]
    [InlineData("0 A Text None None None None 1 0 Nope UIGameHead", 1)]
    public void ALessonThatCannotBeFollowedLeavesTheStageToThePlayer(string lesson, int errors)
    {
        StageTry stage = Teach(lesson);

        Assert.False(Window.HasFtue() || stage.Lesson.Holds);
        Assert.Equal(errors, Faults.Count());
        PlayMove();
        Assert.Equal(1, stage.StepsUsed);
    }

    [Fact]
    public void AnItemWaitsForItsBarAndGoesBackToItsPlace()
    {
        StageTry stage = Teach("0 A Hammer None None None None 1 0 UseItem1Btn UIGameBottom");
        Node button = Window.GetChild("ItemPanel").Children.Single();
        // Taken while the button hangs in the lesson window, to be compared with its point on the
        // screen once it is back in the bar. Equal points mean that lifting it didn't shift it for
        // the player.
        Vector2 point = WindowManager.GameCamera.ToScreen(button.WorldPosition);
        Assert.True(stage.Lesson.Holds);

        Click(nameof(UIFTUE), "DialogBoard");
        Play(0.5);

        UIGameBottom bar = Windows.Get<UIGameBottom>();
        Assert.Equal((button, point), (bar.GetChild("UseItem1Btn"), WindowManager.GameCamera.ToScreen(button.WorldPosition)));
        // The click went to the dog and not to the item, so the lesson ends without the item being
        // taken up.
        Assert.False(stage.Lesson.Holds || bar.IsItemShown || Windows.Front is not null);
        Assert.Empty(Faults);
    }

    [Fact]
    public void OutsideAStageOnlyAClickOnTheObjectGoesOn()
    {
        StartAtTitle();
        Node button = Windows.Get<UILogin>().GetChild("SettingBtn");
        // The button's parent and position are read only when it can be touched, because they are
        // what it must return to later.
        PlayUntil(() => Scene.Touches.ReachOf(button).Possible);
        Node? parent = button.Parent;
        Vector3 place = button.Position;
        // Line A names no window for SettingBtn. Line B names UISetting, which isn't open yet: the
        // click that ends line A opens it, and the lesson has to wait for it.
        Download("FTUEMap", "0 A Here None None None None 0 0 SettingBtn\n0 B There None None None None 1 1 CloseBtn UISetting");
        Assert.True(Window.LoadFtueDataFile("FTUEMap"));
        GlobalVars.InMapFTUE = true;
        Assert.True(Window.ShowFTUE(0));
        PlayUntil(() => Window.Waits == LessonWait.Target);

        // The dark background is off, but touches are still held back: PlayBtn stays out of reach
        // while the lesson waits for its target.
        Assert.False(Window.GetChild("Background").Active);
        Assert.False(Scene.Touches.ReachOf(Windows.Get<UILogin>().GetChild("PlayBtn")).Possible);
        Assert.Equal(button.WorldPosition, Window.GetChild("FTUEPointer").WorldPosition);
        Assert.True(Window.GetChild("Glove").WorldPosition.X < button.WorldPosition.X, "Beside the screen's edge the hand is cut off.");
        Click(nameof(UIFTUE), "DialogBoard");
        Assert.Equal(LessonWait.Target, Window.Waits);

        // The button is clicked in the lesson window because it hangs there while it is lifted.
        // Afterwards it must have its old parent and its old position again.
        Click(nameof(UIFTUE), "SettingBtn");
        Assert.Equal((parent, place), (button.Parent, button.Position));
        PlayUntil(() => Window.Waits == LessonWait.Target);
        Assert.Equal(nameof(UISetting), PopUp);
        Click(nameof(UIFTUE), "CloseBtn");
        Play(0.5);

        Assert.False(Window.Visible || Window.HasFtue() || GlobalVars.InMapFTUE || PopUp is not null);
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheDogRunsToWhereHeIsWantedThoughTheWindowChangesMeanwhile()
    {
        StartAtTitle();
        Scene.Services.Screen.Resize(1280, 800);
        Download("FTUEMap", "0 A Here None None None None 0 1\n0 B There None None None None 0 0 SettingBtn");
        Assert.True(Window.LoadFtueDataFile("FTUEMap") && Window.ShowFTUE(0));
        Node dog = Window.GetChild("DialogBoard");
        Click(nameof(UIFTUE), "DialogBoard");
        PlayUntil(() => Window.Item!.FTUEName == "B" && Window.GetChild("Mouth").Active);
        Vector3 start = dog.Position;

        PlayWithoutLeap(dog, ticks: 10, most: 60);
        // After ten ticks the dog must be on his way, so that the resize below catches him in the
        // middle of his run.
        Assert.InRange(Vector3.Distance(start, dog.Position), 100, 500);
        Scene.Services.Screen.Resize(640, 1136);
        // This one tick is kept out of the check for leaps, as the new window size may shift the
        // dog at once. In the 20 ticks after it he must run smoothly to the place that holds for
        // the new size.
        Loop.Tick();
        PlayWithoutLeap(dog, ticks: 20, most: 60);
        Assert.Equal(new Vector3(0, 340, 0), dog.Position);
    }

    [Fact]
    public void TheSkipButtonMovesUpFromTheItemThatIsLifted()
    {
        Teach("0 A Text None None None\n0 B Hammer None None None None 1 0 UseItem1Btn UIGameBottom");
        Node skip = Window.GetChild("SkipBtn");
        float corner = skip.Position.Y;
        Click(nameof(UIFTUE), "DialogBoard");
        // The button has to slide and not jump. At 15 units a tick at most, the 164 units take at
        // least 11 ticks, so 50 leave it time to arrive.
        PlayWithoutLeap(skip, ticks: 50, most: 15);

        Assert.Equal(corner + 164, skip.Position.Y, 0.5f);
    }

    [Fact]
    public void ALiftedButtonIsAsLargeAsInItsWindow()
    {
        StartAtTitle();
        Windows.Open<UISetting>();
        Download("FTUEMap", "0 A Here None None None None 0 0 CloseBtn UISetting");
        PlayUntil(nameof(UISetting));
        GlobalVars.InMapFTUE = Window.LoadFtueDataFile("FTUEMap");
        // The wide window comes again at the end, to show that lifting the button repeatedly and
        // changing the size in between doesn't add up in its scale.
        foreach ((int width, int height, float scale) in ((int, int, float)[])[(1280, 800, 0.8f), (640, 1136, 1), (1280, 800, 0.8f)])
        {
            Scene.Services.Screen.Resize(width, height);
            Assert.True(Window.ShowFTUE(0));
            PlayUntil(() => Window.Waits == LessonWait.Target);
            Node button = Window.Awaited!;

            // As the tween of a button does that draws the eye.
            button.Scale = Vector3.One;
            // Overwriting the button's own scale must not cost it the scale of its window: at 1280
            // by 800 it still has to measure 0.8 in the world.
            Play(0.1);
            Assert.Equal(scale, button.WorldScale.X, 0.001f);
        }
    }

    [Theory]
    [InlineData(0, "Plain")]
    [InlineData(1, "Other")]
    public void OnlyTheSecondTestGroupHasFilesOfItsOwn(int group, string label)
    {
        StartAtTitle();
        GlobalVars.ABTest = group;
        Download("FTUEMap", "0 Plain Text None None None");
        Download("FTUEMapB", "0 Other Text None None None");

        // Group 1 takes FTUEMapB in place of FTUEMap, and group 0 ignores it. FTUE1 is given no
        // such second file here and has to load for both groups.
        Assert.Equal(label, LessonFile.Load("FTUEMap")[0][0].FTUEName);
        Assert.NotEmpty(LessonFile.Load("FTUE1"));
    }

    [Fact]
    public void ALessonPlaysAgainAfterAKillButNotAfterAResult()
    {
        Start();
        PlayUntil(() => StageTry.Current is not null && Window.Waits == LessonWait.Swap);
        Swipe(Window.Item!.from, Window.Item.to);
        Play(0.5);
        // The swap is made but the stage has no result yet, so the lesson must come again from its
        // line Three after the restart. Once the stage is won, a retry of it has no lesson, and
        // the next start leads to stage 2 with a lesson of its own.
        Kill();

        Start();
        PlayUntil(() => StageTry.Current is not null && Window.Waits == LessonWait.Swap);
        Assert.Equal("Three", Window.Item.FTUEName);
        WinStage();
        Click("UIRetry", "RetryBtn");
        EnterStage();
        Play(1);
        Assert.False(PlayUntilBoard().Lesson.Holds);
        Kill();

        Start();
        PlayUntil("UILogin");
        EnterStage();
        Assert.Equal((2, true), (PlayUntilBoard().Number, StageTry.Current!.Lesson.Holds));
    }

    /// <param name="most">Units that the object may go in a tick.</param>
    private void PlayWithoutLeap(Node node, int ticks, float most)
    {
        // Each tick is measured by itself, since a jump and a slide may end at the same place.
        // Position is relative to the parent, so a move of the parent goes unseen.
        for (; ticks > 0; ticks--)
        {
            Vector3 before = node.Position;
            Loop.Tick();
            Assert.InRange(Vector3.Distance(before, node.Position), 0, most);
        }
    }

    /// <summary>
    /// Copies the map that is there and adds or replaces one entry, so files saved earlier in a
    /// test stay, as FTUEMap does when FTUEMapB follows.
    /// </summary>
    private static void Download(string file, string text) =>
        CloudConfig.Save(new Dictionary<string, string>(CloudConfig.LocalMap) { [file] = text }, version: 1);

    /// <summary>Enters a stage that has this lesson, and waits until the dog has spoken, if it does.</summary>
    private StageTry Teach(string lesson, string file = "trials/fenced")
    {
        StartInStage(file, number: 25);
        Download("FTUE25", lesson);
        GlobalVars.UseFTUE = true;
        // The seed must be ordered before the restart, which begins a new try with the lesson just
        // saved. That is why the try is taken from StageTry.Current at the end and not from
        // StartInStage.
        ScriptedStages.OrderSeed(1);
        RestartStage(25);
        Play(1);
        PlayUntilBoard();
        Play(1.5);
        return StageTry.Current!;
    }
}
