/*
 * Enters a stage from a save in which the stages before it are won, and does what its lesson file
 * asks. Arrive writes the save and returns the running try, LinesOf gives the lines in the order
 * in which they must appear, and Follow obeys one line and waits until the window has left it. The
 * remaining tests leave a lesson by other ways, such as its item, the skip button, a kill or
 * quitting.
 */
using System.Numerics;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Lessons;

/// <summary>Every built-in lesson of a stage, followed with a finger by a player who has just come to that stage.</summary>
public sealed class StageLessonTests : HeadlessGame
{
    private const string Prefix = "FTUE";

    /// <summary>
    /// The number is what follows the prefix, so FTUE12 gives 12. A name such as FTUEMap has no
    /// number there, becomes 0 and is dropped.
    /// </summary>
    public static TheoryData<int> Stages =>
    [
        .. Directory.GetFiles(Repository.PathOf("content/Config"), $"{Prefix}*.txt")
            .Select(file => int.TryParse(Path.GetFileNameWithoutExtension(file)[Prefix.Length..], out int stage) ? stage : 0)
            .Where(stage => stage > 0)
            .Order(),
    ];

    private static UIFTUE Window => Windows.Get<UIFTUE>();

    [Theory]
    [MemberData(nameof(Stages))]
    public void EveryLineIsSaidAndThenTheBoardIsThePlayers(int number)
    {
        StageTry stage = Arrive(number);
        FTUEData[] lines = LinesOf(number);
        Assert.True(stage.Lesson.Holds, "A quick player could swap before the first line, and never see the lesson.");

        foreach (FTUEData line in lines)
        {
            // The wait also ends when the lesson is gone, so that one that stops too early fails
            // on the missing name below and not in an endless wait.
            PlayUntil(() => Window.Waits is LessonWait.Tap or LessonWait.Swap || !Window.HasFtue());
            Assert.Equal(line.FTUEName, Window.Item?.FTUEName);
            Follow(line);
        }

        PlayUntil(() => !Window.Visible && StageHand.IsReady(stage));
        Assert.False(Window.HasFtue() || stage.Lesson.Holds || stage.Game.IsOver);
        // Only the swaps that the lesson asks for may cost a move, one for each line that has one.
        Assert.Equal(lines.Count(line => line.HasSwap), stage.StepsUsed);
        Assert.Empty(Faults);
    }

    /// <summary>
    /// In stage 5 a player who owns none gets nothing from the press, while in stage 29 the item is
    /// taken though none is owned.
    /// </summary>
    [Theory]
    [InlineData(5, 1, true)]
    [InlineData(5, 0, false)]
    [InlineData(8, 1, true)]
    [InlineData(16, 1, true)]
    [InlineData(19, 1, true)]
    [InlineData(29, 0, true)]
    public void WhoPressesTheLitItemHoldsItAndWhoHasNoneIsSoldNone(int number, int owned, bool taken)
    {
        StageTry stage = Arrive(number);
        UIGameBottom bar = Windows.Get<UIGameBottom>();
        FTUEData[] lines = LinesOf(number);
        // The last line of each of these lessons points to the item. The lines before it are
        // followed as usual, and this one is answered by pressing the item itself.
        ItemButton lit = bar.Buttons.Single(button => button.Node.Name == lines[^1].pointToGameObject);
        GameUserItemManager.Instance.RefreshItem(lit.Item, owned);
        foreach (FTUEData line in lines.SkipLast(1))
        {
            PlayUntil(() => Window.Waits is LessonWait.Tap or LessonWait.Swap);
            Follow(line);
        }

        PlayUntil(() => Window.Waits == LessonWait.Tap);
        Vector2 point = Scene.Touches.ReachOf(lit.Node).Point;
        // Both presses go to the same point, though the first ends the lesson. The second must
        // neither put the item down again nor open a window that sells it.
        Press(point);
        Play(0.1);
        Press(point);
        Play(0.5);

        Assert.Equal((taken, null), (bar.IsItemShown, PopUp));
        Assert.False(Window.HasFtue() || stage.Lesson.Holds);
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData("DialogBoard")]
    [InlineData("SkipBtn")]
    public void ALessonThatIsOverDoesNotComeAgainThoughItsTryWasCutShort(string button)
    {
        Arrive(12);
        PlayUntil(() => Window.Waits == LessonWait.Tap);
        Click(nameof(UIFTUE), button);
        // The try is killed before it has a result, so the lesson must already have been recorded
        // as over when its line was tapped or skipped.
        Kill();

        Start();
        PlayUntil("UILogin");
        EnterStage();
        Assert.False(PlayUntilBoard().Lesson.IsRunning);
    }

    [Fact]
    public void AnItemThatRunsOutSpeaksUpInATryWithoutALesson()
    {
        // The hammer is given at the title, after the save is open and before the stage is
        // entered. While the lesson holds the board the bar must stay silent; the message is due
        // in the restarted try, which has no lesson.
        StageTry stage = Arrive(12, atTitle: () => GameUserItemManager.Instance.AddItem(PurchasedItem.ItemInGame_Hammer, 1, timelimit: 2));
        UIGameBottom bar = Windows.Get<UIGameBottom>();
        Assert.Equal((true, ""), (stage.Lesson.Holds, bar.Saying));

        Click(nameof(UIFTUE), "SkipBtn");
        RestartStage(12);
        PlayUntil(() => bar.Saying == "ItemHammerTimeOut");
    }

    [Fact]
    public void TheHandMovesInEveryPictureForAsLongAsItWaits()
    {
        Arrive(1);
        PlayUntil(() => Window.Waits == LessonWait.Swap);
        Play(10);
        // The scene must have stirred in this tick or the last. If the hand stopped after a few
        // rounds, LastStir would lag far behind the clock.
        Assert.InRange(Scene.LastStir, Scene.Clock.Tick - 1, Scene.Clock.Tick);
    }

    [Fact]
    public void QuittingEndsTheStepThatIsShown()
    {
        StageTry stage = Arrive(2);
        PlayUntil(() => Window.Waits is LessonWait.Tap or LessonWait.Swap);
        HudManager.Instance.OnQuitClicked();
        Play(0.5);
        Assert.Equal((LessonWait.None, false), (Window.Waits, stage.Lesson.Holds));
    }

    /// <summary>
    /// The steps are sorted because a dictionary promises no order; within a step the lines keep
    /// the order of the file.
    /// </summary>
    private static FTUEData[] LinesOf(int number) => [.. LessonFile.Load($"{Prefix}{number}").OrderBy(step => step.Key).SelectMany(step => step.Value)];

    private StageTry Arrive(int number, Action? atTitle = null)
    {
        // The save must be written before Start reads it. For stage 12 it says that 12 is open and
        // that 11 stages and their lessons are finished, so lesson 12 is due. For stage 1 nothing
        // is finished, and the game opens with the comic instead of the title.
        DB.Open(SaveFolder);
        DB.SetInt("StageAvailableCount", number);
        DB.SetInt("FinishedStageCount", number - 1);
        DB.SetInt("StageFTUEFinished", number - 1);
        DB.SetInt($"FtueType_{(int)FtueType.Map}", number);
        Start();
        PlayUntil(number > 1 ? "UILogin" : "UIComic");
        atTitle?.Invoke();
        EnterStage();
        return PlayUntilBoard();
    }

    private void Follow(FTUEData line)
    {
        if (line.HasSwap)
        {
            PlayUntilBoard();
            Swipe(line.from, line.to);
        }
        else
        {
            Click(nameof(UIFTUE), "DialogBoard");
        }

        // Without this wait the caller's next wait for Tap or Swap could be met at once by the
        // line that has just been followed.
        PlayUntil(() => Window.Waits is LessonWait.None or LessonWait.Text);
    }
}
