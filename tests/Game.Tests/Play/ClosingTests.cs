using Game.App;
using Game.Modes;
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
        Assert.Equal((false, "UIQuitGame"), (CloseProgram(), PopUp));
        PlayUntil("UIQuitGame");
        Click("UIQuitGame", "GoBackBtn");
        PlayUntilBoard();
        Assert.False(CloseProgram());
        Assert.True(CloseProgram());

        Click("UIQuitGame", "QuitBtn");
        Assert.Equal((true, 4), (BaseApplication.BaseSingleton.IsQuitting, HeartManager.HeartCount));
    }

    [Fact]
    public void EscapesQuestionStillLeadsToTheResult()
    {
        StartInStage("mechanics/jelly");
        PlayMove();
        CloseProgram();
        PlayUntil("UIQuitGame");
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
        Assert.Equal((5, true), (HeartManager.HeartCount, CloseProgram()));
    }

    [Fact]
    public void OutOfAChallengesRunItsResultIsSentFirst()
    {
        Arrive();
        BeginRun();
        Assert.Equal((false, "UIMessageBox"), (CloseProgram(), PopUp));
        PlayUntil("UIMessageBox");
        Click("UIMessageBox", "RightBtn");
        PlayUntil(() => BaseApplication.BaseSingleton.IsQuitting);
        Assert.False(ChallengeRun.IsPlayed);
        Assert.Empty(Faults);
    }
}
