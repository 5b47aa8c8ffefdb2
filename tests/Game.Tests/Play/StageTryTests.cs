/*
 * Follows one try of a stage from its start to its result and checks that game, view, save and
 * windows agree at each point. StartInStage gives the StageTry, whose parts are then driven by
 * touches or direct calls: Game is the model, View and Steps show it, End decides the outcome.
 * PlayUntil lets time pass until a condition holds, and some tests use that condition to watch
 * each moment on the way. Seeds keep the random boards repeatable.
 */
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Booking;
using Game.Config;
using Game.Editor;
using Game.IngameUi;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Play;

public sealed class StageTryTests : HeadlessGame
{
    /// <summary>
    /// Swiping from Blue to Beside is a valid move in the trials used here: in one-move it meets
    /// the goals, in fenced it uses up a step.
    /// </summary>
    private static readonly Position Blue = new(3, 4);
    private static readonly Position Beside = new(4, 4);

    [Fact]
    public void TheBannerOfTheGoalsCanBeBroughtBackButNotAfterTheTry()
    {
        StartInStage("trials/fenced");
        GameLogic logic = GameLogic.Singleton;
        UIStageTarget banner = UIStageTarget.In(UIStageTarget.TargetMode.AutoResort);
        logic.PlayBonusPhaseEffect();
        Assert.True(banner.Visible && banner.GetChild("CollectBoard").Active);

        // After ClearGame the same call must leave the banner hidden, so logic is kept and called
        // a second time.
        logic.ClearGame();
        logic.PlayBonusPhaseEffect();
        Assert.False(banner.Visible);
    }

    [Fact]
    public void QuittingClosesTheEditorBeforeItAsks()
    {
        StartInStage("trials/fenced");
        PlayMove();
        UIStageEditor.Open();
        Assert.True(GlobalVars.EditStageMode);
        HudManager.Instance.OnQuitClicked();
        Assert.Equal((false, "UIQuitGame"), (GlobalVars.EditStageMode, PopUp));
    }

    [Fact]
    public void ATryPlayedByTouchWithPausesReplaysOnABareBoard()
    {
        StageTry stage = StartInStage("mechanics/jelly", steps: 8, seed: 7);
        // A seed of its own makes pauses and finger moves the same in each run, so a failure can
        // be repeated.
        var chance = new MyRandom(3);
        // The hammer and the extra step change the game without a swipe, so they have to be among
        // the recorded inputs or the replay ends up different.
        Assert.True(stage.Items.HammerEat(new Position(3, 3)));
        Assert.True(stage.Steps.AddStep(1));
        PlayUntilBoard();
        while (!stage.Game.IsOver)
        {
            SwipeLikeTheBot();
            Play(chance.Next(8, 30) * Ticks.Seconds);
            long ticks = stage.Game.Ticks;
            Windows.Open<UIQuitGame>();
            Play(0.5);
            // An open window stops the game's clock: half a second passes and Ticks stays the
            // same. The replay relies on this, as it knows nothing of windows.
            Assert.Equal(ticks, stage.Game.Ticks);
            Windows.CloseFront();

            // A finger that doesn't wait for the pieces to land.
            Swipe(new Position(chance.Next(0, 6), 6), new Position(6, 6));
            // IsOver is needed as a way out, since after the last step the board need not become
            // ready again.
            PlayUntil(() => StageHand.IsReady(stage) || stage.Game.IsOver);
        }

        // The same stage, seed and settings, but without view, touches or windows.
        var bare = new BoardGame(GlobalVars.CurStageData!, stage.Game.Seed, CapsConfig.Instance.BoardSettings);
        // A lookup gives an empty sequence for a tick without input, so the loop needs no check
        // for it.
        ILookup<long, BoardInput> inputs = stage.Game.Inputs.ToLookup(input => input.Tick);
        while (bare.Ticks < stage.Game.Ticks)
        {
            // Inputs go in before the tick is played, as they were recorded under the value that
            // Ticks had then; afterwards they would come one tick late.
            inputs[bare.Ticks].ToList().ForEach(input => bare.Do(input));
            bare.Tick();
        }

        // Makes sure that enough was played for the equal hashes to mean something.
        Assert.True(stage.Statistics.useStep >= 5);
        Assert.Equal(stage.Game.Hash(), bare.Hash());
        Assert.Empty(Faults);
    }

    [Fact]
    public void NothingOfATryActsOnTheNext()
    {
        StageTry old = StartInStage("trials/fenced", steps: 1);
        Swipe(Blue, Beside);
        PlayUntil("UIGameEnd");
        int calls = 0;
        Action late = old.WhileAlive(() => calls++);
        // Both callbacks are handed to the old try before the restart, one to be called by hand
        // and one by the clock; neither may count up afterwards.
        old.After(0.5, () => calls++);

        RestartStage(old.Number);
        late();
        old.End.GiveUp();
        // Both calls are made: the second runs only when the first returns false, and the assert
        // demands false from both.
        Assert.False(old.End.PlayOn(5, null) || old.Steps.AddStep(1));
        StageTry next = PlayUntilBoard();

        Assert.Equal((0, 1, null), (calls, next.Game.StepsLeft, PopUp));
        Assert.Null(old.End.Outcome);
    }

    [Fact]
    public void BoughtStepsAreOnTheBoardAtOnceAndOnTheCounterWhenTheyLand()
    {
        StageTry stage = StartInStage("trials/fenced", steps: 1);
        Swipe(Blue, Beside);
        PlayUntil("UIGameEnd");

        Assert.True(stage.End.PlayOn(5, Windows.Front!.UIObject));
        // The try already goes on, so a second purchase for the same end is refused and
        // addStepCount stays at 1.
        Assert.False(stage.End.PlayOn(5, null));
        // The game has 5 steps at once, while the counter shows 0 until they land a moment later.
        Assert.Equal((5, 0, 1, null), (stage.Game.StepsLeft, stage.Steps.Shown, stage.Statistics.addStepCount, PopUp));
        Play(1.5);
        Assert.Equal(5, stage.Steps.Shown);
        Assert.True(Windows.IsVisible<UIGameBottom>() && stage.IsMoveAble);
    }

    [Fact]
    public void AWinIsBookedInTheTickInWhichTheBoardEnds()
    {
        StageTry stage = StartInStage("trials/one-move");
        Swipe(Blue, Beside);
        PlayUntil(() => stage.Game.Flow == TGameFlow.EGameState_EndStepRewarding);
        Assert.False(Windows.IsVisible<UIHurryUp>());
        // The goals are met and the bonus phase runs, but nothing is booked yet.
        Assert.Equal(0, DB.GetInt("TotalStep"));

        PlayUntil(() => stage.Game.IsOver);
        Assert.Equal((1, 6), (DB.GetInt("TotalStep"), DB.GetInt("StageAvailableCount")));
        Assert.Contains("\"UseSteps\":1", DB.GetString("GameStatistics"));
        // The win is in the save before any result window is up, so it doesn't depend on one.
        Assert.Null(PopUp);

        StageOutcome booked = stage.End.Outcome!;
        stage.End.GiveUp();
        // An outcome is final: GiveUp after the win leaves the very same object in place.
        Assert.Same(booked, stage.End.Outcome);
    }

    [Fact]
    public void TheMovesThatAreLeftCanBeReadWhileTheirStarsLeave()
    {
        const float HalfOfDigit = 28;
        StageTry stage = StartInStage("trials/one-move");
        Node number = stage.Head.StepsPlace;
        int seen = 0;
        Swipe(Blue, Beside);
        // The condition also does the checking: each time it is asked, all stars then in flight
        // are measured.
        PlayUntil(() =>
        {
            foreach (Sprite star in FlyEffectManager.Singleton.flyPanel.AllBelow<FlyObj>().Select(static picture => picture.Sprite).Where(static picture => picture.Running && picture.Picture == "EndRewardEffect"))
            {
                seen++;
                // Works out the top edge of the star in the number's own units: its centre plus
                // half its height, scaled from star to number. It has to stay below -28, the lower
                // edge of the digits.
                Assert.InRange(number.ToLocal(star.Node.WorldPosition).Y + (star.Height / 2 * star.Node.WorldScale.Y / number.WorldScale.Y), float.MinValue, -HalfOfDigit);
            }

            return stage.Game.IsOver;
        });
        // Without a star seen, the loop above would have checked nothing and the test would pass
        // for no reason.
        Assert.True(seen > 0);
    }

    [Fact]
    public void WhoQuitsInTheBonusPhaseLoses()
    {
        StageTry stage = StartInStage("trials/one-move");
        Swipe(Blue, Beside);
        PlayUntil("UIQuickEnd");
        PressEscape();
        GameState.Instance.QuitGame();
        PlayUntil("UIRetry");

        // Quitting by the window gives the win away, although the goals are met: stage 5 stays the
        // newest and the heart is gone. Closing the program at the same moment counts as a win.
        Assert.False(stage.End.Outcome!.IsWon);
        Assert.Equal((5, 4), (LocalUser.Current.StageAvailableCount, HeartManager.HeartCount));
        Assert.False(Windows.IsVisible<UIQuickEnd>() || Windows.IsVisible<UIGameHead>());
    }

    [Fact]
    public void WhatTheBoardGivesIsOwnedUntilTheTryEndsAndWhatItEatsIsCounted()
    {
        StageTry stage = StartInStage("mechanics/item-box");
        var item = (PurchasedItem)stage.Game.Area.Stage.RandItemID;
        int owned = Owned(item);
        Position box = default;
        foreach (Position cell in stage.Game.Area.Range)
        {
            box = stage.Game.Area.GetBlock(cell)?.special == TSpecialBlock.RandomItemBox ? cell : box;
        }

        // The colour is read before the hammer hits, because the block is gone afterwards.
        TBlockColor color = stage.Game.Area.GetBlock(box)!.color;
        stage.Items.HammerEat(box);
        PlayUntil(() => stage.FreeItems.GetFreeItemCount > 0);
        Assert.Equal(owned + stage.FreeItems.GetFreeItemCount, Owned(item));
        // Colours count from 1 and the array from 0, hence the minus one.
        Assert.True(LocalUser.Current.GameStatistics!.TotalEatSomeBlocks[(int)color - 1] > 0);

        RestartStage(stage.Number);
        // The restart ends the try, and the items it gave go with it.
        Assert.Equal(owned, Owned(item));
    }

    [Fact]
    public void TimeUnderAWindowIsNoTimeToThink()
    {
        StageTry stage = StartInStage("trials/one-move", steps: 1);
        GameLogic.Singleton.PauseGame();
        Play(10);
        GameLogic.Singleton.ResumeGame(needShowUI: true);
        WinStage();

        Assert.InRange(stage.Statistics.thinkTime, 0.1, 0.79);
        // The one step took less than 0.8 seconds without the pause, which is recorded as
        // FastAct2.
        Assert.Equal(1, LocalUser.Current.HardScoresCountArray[(int)HardScores.FastAct2]);
    }

    [Fact]
    public void TheHurryComesOnceWithFiveStepsLeft()
    {
        // Six steps, so that the first move leaves five and brings the hurry.
        StageTry stage = StartInStage("trials/fenced", steps: 6);
        PlayMove();
        Assert.True(Windows.IsVisible<UIHurryUp>());
        Play(3.5);

        // Back to six, so the next move leaves five a second time, and the hurry must not come
        // again.
        stage.Steps.AddStep(1);
        PlayMove();
        Assert.False(Windows.IsVisible<UIHurryUp>());
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(1, false)]
    public void ALongChainIsPraisedUnlessTheGameIsLost(int steps, bool praised)
    {
        StageTry stage = StartInStage("trials/yellow-harvest", steps: steps, seed: 5);
        bool wasSeen = false;
        SwipeLikeTheBot();
        PlayUntil(() =>
        {
            // The praise may be gone before the board is ready, so having seen it once has to
            // stick.
            wasSeen |= Windows.IsVisible<UIBloomingTime>();
            // StepsUsed is checked as well, because the board may still count as ready just after
            // the swipe.
            return stage.StepsUsed == 1 && (StageHand.IsReady(stage) || stage.Game.IsOver);
        });

        // With one step the chain uses up the last one: the game is over and no praise is shown.
        // With two it goes on and praise appears.
        Assert.Equal((praised, !praised), (wasSeen, stage.Game.IsOver));
    }

    [Fact]
    public void HurryAndNewsLetPraiseBeReadAndTheHurryGoesWithTheNextStep()
    {
        // Six steps again, so that the move that earns praise also makes the hurry due.
        StageTry stage = StartInStage("trials/yellow-harvest", steps: 6, seed: 5);
        UIHurryUp hurry = Windows.Get<UIHurryUp>();
        SwipeLikeTheBot();
        PlayUntil(static () => Windows.IsVisible<UIBloomingTime>());
        LocalUser.Current.CurMission = 1;
        // The highest possible progress, so that AddMission has news to tell while the praise is
        // up.
        LocalUser.Current.CurMissionProgress = int.MaxValue;
        InGameNoticeManager.Instance.AddMission();
        Play(1);
        Assert.False(hurry.Visible || Windows.IsVisible<UIInGameNotice>());
        PlayUntil(() => hurry.Visible);
        // The hurry may come as soon as the praise begins to hide; it need not be gone.
        Assert.Equal(UIWindowStateEnum.PlayingHideEffect, Windows.Get<UIBloomingTime>().uiWindowState);

        Play(0.5);
        SwipeLikeTheBot();
        PlayUntil(() => stage.Game.StepsLeft < StepDisplay.FewSteps);
        Assert.Equal(UIWindowStateEnum.PlayingHideEffect, hurry.uiWindowState);
    }

    [Fact]
    public void WhatALessonRaisesLiesOverItsMaskUntilItIsLetDown()
    {
        StageTry stage = StartInStage("trials/fenced");
        var stone = new Position(0, 6);
        Node[] raised = [stage.View.Get<BoardCells>()[stone].trans, stage.View.Pieces.At(Blue)!.Node];
        // The depths before the lesson, against which the end of the test compares.
        int[] depths = [.. raised.Select(DepthOf)];
        int mask = Windows.Get<UIFTUE>().UIObject.Get<Panel>()!.Depth;

        stage.Lesson.SetHighLight(true, stone, background: true, block: true);
        stage.Lesson.SetHighLight(true, Blue, background: false, block: true);
        // Blue is raised a second time, now with its background. The depth to go back to must
        // still be the one from before the first raise.
        stage.Lesson.SetHighLight(true, Blue, background: true, block: true);
        Assert.All(raised, node => Assert.True(DepthOf(node) > mask));

        // The piece has left its cell by the time it is let down.
        Swipe(Blue, Beside);
        stage.Lesson.SetHighLight(false, stone, background: true, block: true);
        // The piece is let down by the cell in which it was raised, while raised still holds the
        // node of that very piece, wherever it now lies.
        stage.Lesson.SetHighLight(false, Blue, background: true, block: true);
        Assert.Equal(depths, raised.Select(DepthOf));

        // A node without a panel of its own is drawn at the depth of the nearest one above it, so
        // the search climbs through the parents.
        static int DepthOf(Node node) => node.Get<Panel>()?.Depth ?? DepthOf(node.Parent!);
    }

    [Fact]
    public void TheSceneDoesntGrowOverFiftyTries()
    {
        StartInStage("trials/one-move");
        List<int> objects = [];
        for (int i = 0; i < 50; i++)
        {
            RestartStage(5);
            Touch(default);
            PlayUntilBoard();
            Touch(Blue);
            Touch(Beside);
            PlayUntil(() => StageTry.Current!.Game.Flow == TGameFlow.EGameState_BonusPhaseAnim);
            // Cuts the bonus phase short, so that fifty tries don't take long.
            GameLogic.Singleton.QuickEnd();
            PlayUntil("UIRetry");
            objects.Add(Count(WindowManager.GameCamera.Node.Parent!.Parent!));
        }

        // The fifth count is compared with the last, which leaves the first tries room to create
        // things that are made once and kept.
        Assert.Equal(objects[4], objects[^1]);
        Assert.Empty(Faults);

        // Counts the node itself and everything below it.
        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }
}
