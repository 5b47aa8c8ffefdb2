/*
 * Asks the program to close at different moments of a stage or a challenge run and checks the
 * answer: true lets it end at once, false means that a question comes first. Each test brings the
 * game to its moment, calls CloseProgram and then answers the question, closes again or starts the
 * game anew. A new Start followed by the login window shows what the save has kept of hearts,
 * stages and coins.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Modes;
using Game.Play;
using Game.Shop;
using Game.Tests.ChallengeRuns;

namespace Game.Tests.Play;

/// <summary>What the close button of the program's window does.</summary>
public sealed class ClosingTests : RunGame
{
    [Fact]
    public void InAStageItAsksOnceAndLeavingThereEndsTheProgram()
    {
        StartInStage("mechanics/jelly");
        PlayMove();
        // The tuple is filled from left to right, so PopUp is read after CloseProgram has raised
        // the question.
        Assert.Equal((false, "UIQuitGame"), (CloseProgram(), PopUp));
        PlayUntil("UIQuitGame");
        Click("UIQuitGame", "GoBackBtn");
        PlayUntilBoard();
        // Going back has used up the first question, so this close asks anew; only the next one,
        // with the question on the screen, is let through.
        Assert.False(CloseProgram());
        PlayUntil("UIQuitGame");
        Assert.True(CloseProgram());

        Click("UIQuitGame", "QuitBtn");
        // After a move the heart stays spent, so 4 are left; before the first step it would be
        // back at the next start.
        Assert.Equal((true, 4), (BaseApplication.BaseSingleton.IsQuitting, HeartManager.HeartCount));
    }

    [Theory]
    [InlineData("the program is minimised")]
    [InlineData("a video hides it")]
    public void ClosingAgainIsNoAnswerToAQuestionThatNobodyHasSeen(string reason)
    {
        StartInStage("mechanics/jelly");
        PlayMove();
        Loop.Paused = reason == "the program is minimised";
        // Only the row with the video shows an ad; in the other row the paused loop alone keeps
        // the question from being seen.
        if (!Loop.Paused)
        {
            GlobalVars.Ads!.ShowGiftAd(static () => { }, "");
            PlayUntil("UIVideo");
        }

        Assert.False(CloseProgram());
        Play(1);
        // The second close is refused like the first, because the question has not been on the
        // screen in between.
        Assert.False(CloseProgram());

        Loop.Paused = false;
        PlayUntil(() => !Windows.IsVisible<UIVideo>());
        // From here on the question has been shown, so the next close counts as its answer.
        PlayUntil("UIQuitGame");
        Assert.True(CloseProgram());
    }

    /// <summary>Gone for good, the offer of a video would play it.</summary>
    [Fact]
    public void TheQuestionCoversWhatIsOpenAndBringsItBack()
    {
        StartInStage("mechanics/jelly");
        PlayMove();
        bool isPlayed = false;
        // The callback tells that the offer has gone on to its video, so isPlayed has to stay
        // false while the question covers the offer.
        UIADVideoTip.ShowCoinTip(() => isPlayed = true, 5);
        PlayUntil("UIADVideoTip");
        CloseProgram();
        PlayUntil("UIQuitGame");
        Play(1);
        Assert.False(isPlayed);
        Click("UIQuitGame", "GoBackBtn");
        PlayUntil("UIADVideoTip");
    }

    [Fact]
    public void EscapesQuestionStillLeadsToTheResult()
    {
        StartInStage("mechanics/jelly");
        PlayMove();
        CloseProgram();
        PlayUntil("UIQuitGame");
        // After two Escapes the same window leads elsewhere: QuitBtn ends in UIRetry with
        // IsQuitting false, where the question of the close button would have ended the program.
        PressEscape();
        PressEscape();
        PlayUntil("UIQuitGame");
        Click("UIQuitGame", "QuitBtn");
        PlayUntil("UIRetry");
        Assert.Equal((false, true), (BaseApplication.BaseSingleton.IsQuitting, CloseProgram()));
    }

    [Fact]
    public void BeforeTheFirstStepNothingIsAskedAndNothingLost()
    {
        StartInStage("mechanics/jelly");
        Assert.Equal(4, HeartManager.HeartCount);
        Assert.True(CloseProgram());
        Start();
        PlayUntil("UILogin");
        // The heart was 4 in the stage and is 5 after the new start, since no step was taken.
        Assert.Equal((5, true), (HeartManager.HeartCount, CloseProgram()));
    }

    [Theory]
    [InlineData("pieces fall")]
    [InlineData("bonus phase")]
    [InlineData("Escape's question")]
    public void WhoHasMetTheGoalsIsNotAskedAndHasWon(string moment)
    {
        StageTry stage = StartInStage("trials/one-move");
        SwipeLikeTheBot();
        // IsStageFinish turns true while pieces still fall, and UIQuickEnd shows that the bonus
        // phase has begun; both come before the end is decided.
        PlayUntil(() => moment == "pieces fall" ? stage.IsStageFinish : Windows.IsVisible<UIQuickEnd>());
        if (moment == "Escape's question")
        {
            PressEscape();
            Assert.Equal("GameQuitWon", Windows.Get<UIQuitGame>().GetChildComponent<Label>("LabelDes").Key);
        }

        Assert.Equal((false, true), (stage.End.IsDecided, CloseProgram()));
        Start();
        PlayUntil("UILogin");
        // Stage 5 counts as won although its end was not decided when the program closed: stage 6
        // is open and the heart is back.
        Assert.Equal((6, 5), (LocalUser.Current.StageAvailableCount, HeartManager.HeartCount));
        Assert.Empty(Faults);
    }

    /// <summary>Whoever leaves in the first round's bonus phase: asked, or without a question.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARoundOfTheChallengeWhoseGoalsAreMetCounts(bool asked)
    {
        Arrive();
        int coins = LocalUser.Current.Coins;
        BeginRun();
        SwipeLikeTheBot();
        PlayUntil(() => Windows.IsVisible<UIQuickEnd>());
        // Without the question CloseProgram isn't called at all: the new Start comes straight out
        // of the bonus phase.
        if (asked)
        {
            Assert.False(CloseProgram());
            PlayUntil("UIMessageBox");
            Click("UIMessageBox", "RightBtn");
            PlayUntil(() => BaseApplication.BaseSingleton.IsQuitting);
        }

        Start();
        PlayUntilLogin();
        PlayUntilAnswered();
        // The round counts in both rows: level 1, and the first reward on top of the coins noted
        // before the run.
        Assert.Equal((1, coins + CapsConfig.ChallengeFirstReward[0]), (Account.ChallengeLevel, LocalUser.Current.Coins));
        Assert.Empty(Faults);
    }

    [Fact]
    public void ARunOfTheChallengeAsksOnceHoweverOftenItIsClosedUnseen()
    {
        Arrive();
        BeginRun();
        Loop.Paused = true;
        Assert.Equal((false, false, false), (CloseProgram(), CloseProgram(), CloseProgram()));
        Loop.Paused = false;
        PlayUntil("UIMessageBox");
        Click("UIMessageBox", "LeftBtn");
        // If the three closes had queued more than one question, the next would come up in this
        // half second.
        Play(0.5);
        Assert.Null(PopUp);
    }

    [Fact]
    public void OutOfAChallengesRunItsResultIsSentFirst()
    {
        Arrive();
        BeginRun();
        Assert.Equal((false, "UIMessageBox"), (CloseProgram(), PopUp));
        PlayUntil("UIMessageBox");
        Click("UIMessageBox", "RightBtn");
        // The answer doesn't end the program at once, so IsQuitting is waited for; by then the run
        // is no longer played.
        PlayUntil(() => BaseApplication.BaseSingleton.IsQuitting);
        Assert.False(ChallengeRun.IsPlayed);
        Assert.Empty(Faults);
    }
}
