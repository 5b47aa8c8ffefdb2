/*
 * Plays the opening comic and the stories on the map as a player meets them, with taps, window
 * changes, restarts and damaged tables. The story tests go through StartAtStory, which writes the
 * progress into the save before the game starts and then plays from the login to the map until the
 * story opens. Most steps wait for a condition and not for a time, but the comic's tests depend on
 * its timing.
 */
using System.Numerics;
using Engine.Device;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Story;

public sealed class StoryTests : HeadlessGame
{
    [Theory]
    [InlineData(640, 1136)]
    [InlineData(2400, 800)]
    public void AHailOfTapsAndKeysOnTheComicsEndBeginsOneStage(int width, int height)
    {
        Start();
        Scene.Services.Screen.Resize(width, height);
        PlayUntil("UIComic");
        PlayUntil(() => Match3Application.Singleton.LoadingPanel is null);
        // Brings the comic close to its end, so that the taps below fall on both sides of it.
        Play(19.5);
        UIComic comic = Windows.Get<UIComic>();
        for (int round = 0; round < 60; round++)
        {
            // Loading may begin only when the comic is over; a tap that starts it earlier fails in
            // that round.
            Assert.True(comic.IsOver || !GlobalVars.IsLoading);
            Finger(InputKind.Press, new Vector2(10, 10));
            Finger(InputKind.Release, new Vector2(10, 10));
            PressKey(Key.Escape);
        }

        // By itself it would only go on later.
        Assert.True(GlobalVars.IsLoading || GlobalVars.IsInStage);
        PlayUntil(() => StageTry.Current is { Lesson.IsRunning: true });
        // Beginning a stage costs a heart, so a second beginning would show in this count.
        Assert.Equal(4, HeartManager.HeartCount);
        Assert.Null(WindowManager.GetUIWindow("UIComic"));
        Assert.Empty(Faults);
    }

    [Fact]
    public void EachPanelOfTheComicIsInViewWhateverBecomesOfTheWindow()
    {
        Start();
        PlayUntil("UIComic");
        PlayUntil(() => Match3Application.Singleton.LoadingPanel is null);
        DesignScreen screen = Scene.Services.Screen;
        UIComic comic = Windows.Get<UIComic>();
        (int Width, int Height)[] shapes = [(640, 1136), (1280, 800), (768, 1024), (1024, 768), (1280, 1024), (1920, 1080)];
        Play(2);
        // Counts panels by the number of shapes, which works because there are six of each.
        // Another shape in the list would make the test look for a seventh panel.
        for (int panel = 1; panel <= shapes.Length; panel++)
        {
            foreach ((int width, int height) in shapes)
            {
                screen.Resize(width, height);
                Play(0.1);
                AssertInView(panel);
            }

            // With the six shapes at 0.1 seconds each, this makes 3.2 seconds for a panel, which
            // keeps the loop in step with the comic.
            Play(2.6);
        }

        PlayUntil(() => comic.IsOver);
        // At the end all panels are on view together, so each of them is checked in each shape.
        foreach ((int width, int height) in shapes)
        {
            screen.Resize(width, height);
            Play(0.1);
            Assert.All(Enumerable.Range(1, shapes.Length), AssertInView);
        }

        void AssertInView(int panel)
        {
            Sprite edge = comic.GetChild($"Panel{panel}").Find<Sprite>("Edge")!;
            // The farthest distance from the middle of the screen: a centre at X -200 with a width
            // of 100 and scale 1 reaches 250, which must not pass half the screen's width.
            Vector3 reach = Vector3.Abs(edge.Node.WorldPosition) + (new Vector3(edge.Width, edge.Height, 0) / 2 * edge.Node.WorldScale);
            Assert.True(edge.Node.ActiveInTree);
            Assert.True(reach.X <= screen.Size.X / 2 && reach.Y <= screen.Size.Y / 2, $"panel {panel} in {screen.PixelWidth}x{screen.PixelHeight}: {reach}");
        }
    }

    [Fact]
    public void AStoryThatAKillCutsShortIsToldAgainAndThenNoMore()
    {
        StartAtStory(21);
        PlayUntil(() => !Windows.Get<UIStory>().Board.IsTyping);
        Click("UIStory", "Dialog");
        Assert.Equal("Story2a", Windows.Get<UIStory>().Board.Speech.Line);
        // Killed at the second line, so the story was begun but not finished and has to start
        // again from its first line.
        Kill();

        GoToMap();
        PlayUntil("UIStory");
        Assert.Equal("StoryPast2", Windows.Get<UIStory>().Board.Speech.Line);
        ScriptedStages.Replace(21, "trials/one-move", null);
        // Entering the stage settles the story: after the next kill it is no longer due.
        EnterStage();
        Kill();

        GoToMap();
        Assert.False(Journey.IsStoryDue);
    }

    [Fact]
    public void ASpeakerGoesOnlyWhenTheNextHasComeAndNoTapHasToWait()
    {
        StartAtStory(21);
        StoryBoard board = Windows.Get<UIStory>().Board;
        // The left speaker begins. The two names change places after each line, so both sides are
        // seen coming and going.
        StoryCast before = board.Left, next = board.Right;
        for (int line = 0; line < 4; line++)
        {
            PlayUntil(() => !board.IsTyping);
            board.GoOn();
            // Checked with no time played: the next speaker is there at once, and the one before
            // leaves within 0.2 seconds.
            Assert.True(before.Node.Active && next.Node.Active);
            Play(0.2);
            Assert.Equal((false, true), (before.Node.Active, next.Node.Active));
            (before, next) = (next, before);
        }
    }

    [Theory]
    [InlineData("AreaTip", "one\tFoxKeen\tStory1a")]
    [InlineData("Dialog", "2\tL\tFoxKeen")]
    [InlineData("DialogEvent", "40\t1\t2")]
    [InlineData("DialogEvent", "40 1 1 None\n40 1 2 None")]
    public void ADamagedTableCostsOnlyItsPartOfTheStory(string table, string damage)
    {
        // The table is damaged before the configuration is loaded, so the game meets it as it
        // would a bad file on disk.
        StartAtStory(40, beforeLoading: () => ReplaceTable(table, damage));
        ScriptedStages.Replace(40, "trials/one-move", 1);
        EnterStage();
        PlayUntilBoard();
        Swipe(new(3, 4), new(4, 4));
        // Waits for either outcome, since a damaged dialog table lets the stage end without its
        // scene.
        PlayUntil(() => PopUp == "UIRetry" || Windows.IsVisible<UIDialog>());

        // With the map's story table damaged the dialog still plays. With either dialog table
        // damaged it is left out and the retry window comes.
        Assert.Equal(table == "AreaTip", Windows.IsVisible<UIDialog>());
        Assert.NotEmpty(Faults);
        // Each fault must name the damaged table, so no other part may have failed along with it.
        Assert.All(Faults, fault => Assert.Contains(table, fault));
    }

    private void StartAtStory(int stage, Action? beforeLoading = null)
    {
        // The save is written before the game starts. Stage 40 is open with 39 finished, and the
        // flag makes the story due.
        DB.Open(Folder);
        DB.SetInt("StageAvailableCount", stage);
        DB.SetInt("FinishedStageCount", stage - 1);
        DB.SetInt("NeedPlayArearTip", 1);
        GoToMap(beforeLoading);
        PlayUntil("UIStory");
    }

    private void GoToMap(Action? beforeLoading = null)
    {
        Start();
        // Runs between the start and the login, the last moment to change files that loading will
        // read.
        beforeLoading?.Invoke();
        PlayUntil("UILogin");
        Click("UILogin", "PlayBtn");
        PlayUntil(() => GlobalVars.CurAppFlow == TAppFlow.Map && !GlobalVars.IsLoading);
    }

    private void ReplaceTable(string table, string text)
    {
        // Works on a copy inside the test's folder, so the real content stays whole. The folder
        // must be switched first, because the path below is built from it.
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        File.WriteAllText(Path.Combine(ConfigFiles.ContentFolder, "Config", table + ".txt"), text);
    }
}
