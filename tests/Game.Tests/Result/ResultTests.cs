using System.Numerics;
using Engine.Device;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Board;
using Game.Booking;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Result;

public sealed class ResultTests : BookedGame
{
    private static UIRetry Result => Windows.Get<UIRetry>();

    /// <summary>The save is read at every tick, and the game really killed at four; with KILLS=all at each, which takes long.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void KilledAtAnyTickFromTheBookingToTheResultNothingIsLostOrPaidTwice(bool won)
    {
        Decide(won);
        string booked = Belongings();
        Assert.Contains(won ? "StageAvailableCount=6" : "QuitCount=1", booked);

        int ticks = 0;
        for (; !WindowManager.IsShowState<UIRetry>(); ticks++)
        {
            Loop.Tick();
            Assert.Equal(booked, Belongings());
        }

        int stride = Environment.GetEnvironmentVariable("KILLS") == "all" ? 1 : ticks / 3;
        for (int killAt = 0; killAt <= ticks; killAt += stride)
        {
            Leave();
            Directory.Delete(Folder, recursive: true);
            Decide(won);
            Play(Ticks.ToSeconds(killAt));
            Kill();
            DB.Open(Folder);
            Assert.Equal(booked, Belongings());
        }

        // Each kill has left this same save, of which the next start makes nothing more.
        Start();
        PlayUntil("UILogin");
        Assert.Equal(booked, Belongings());
    }

    [Theory]
    [InlineData(false, "GameQuitMessage", "HeartBroken")]
    [InlineData(true, "GameQuitFree", "FoxSad")]
    public void ThreatensAndBreaksOnlyAHeartThatTheStageHasCost(bool areHeartsFree, string question, string loss)
    {
        StageTry stage = StartInStage("trials/fenced", steps: 5);
        if (areHeartsFree)
        {
            HeartManager.StartFreeHeart(10);
        }

        Swipe(new Position(3, 4), new Position(4, 4));
        PlayUntil(() => stage.StepsUsed == 1 && StageHand.IsReady(stage));
        PressEscape();
        PlayUntil("UIQuitGame");
        UIQuitGame asked = Windows.Get<UIQuitGame>();
        Assert.Equal((question, !areHeartsFree), (asked.GetChildComponent<Label>("LabelDes").Key, asked.GetChild("HeartIcon/Minus").Active));
        Click("UIQuitGame", "QuitBtn");
        PlayUntil("UIStageTarget");
        Assert.Equal(loss, Windows.Get<UIStageTarget>().GetChildComponent<Sprite>("Loss").Picture);
    }

    [Theory]
    [InlineData(false, new[] { 0.8, 1.1, 1.7 })]
    [InlineData(true, new[] { 1.8, 2.1, 2.7 })]
    public void StarsLandOneByOneAndASubscribersBonusComesFirst(bool subscribed, double[] landings)
    {
        Show(new StageOutcome(5, TGameFailReason.None, Score: 12000, Stars: 3) { IsSubscribed = subscribed });
        Label score = Result.GetChildComponent<Label>("CurrentScoreValue");
        Assert.Equal(subscribed ? "10000" : "12000", score.Text);

        double now = 0;
        foreach ((int before, double landing) in landings.Index())
        {
            Play(landing - 0.04 - now);
            Assert.Equal(before, Landed());
            Play(0.08);
            Assert.Equal(before + 1, Landed());
            now = landing + 0.04;
        }

        Assert.Equal("12000", score.Text);
    }

    [Fact]
    public void ATapHurriesTheStarsAndAnUncoveredResultDoesntCountThemAgain()
    {
        Show(new StageOutcome(5, TGameFailReason.None, Score: 12000, Stars: 3));
        Finger(InputKind.Press, new Vector2(20, 1000));
        Finger(InputKind.Release, new Vector2(20, 1000));
        Play(0.4);
        Assert.Equal(3, Landed());

        Show(Result.Outcome with { Stars = 2 });
        UINoMoreHearts.PopUp();
        Play(0.3);
        Windows.CloseFront();

        Assert.Equal((nameof(UIRetry), 2, false), (PopUp, Landed(), Result.IsPlaying));
    }

    [Fact]
    public void TheCounterKeepsTheLostHeartUntilItHasFlownOrTheResultIsLeft()
    {
        foreach (Action end in (Action[])[() => Play(0.8), () => UINoMoreHearts.PopUp()])
        {
            Decide(won: false);
            PlayUntil("UIRetry");
            Assert.True(HudManager.Instance.ShowsFakeHeart);

            end();

            Assert.False(HudManager.Instance.ShowsFakeHeart);
            Leave();
        }
    }

    [Theory]
    [InlineData(20, TAppFlow.Map)]
    [InlineData(180, TAppFlow.GameMode_Normal)]
    public void NextStopsAtAGateAndAfterTheLastStage(int stage, TAppFlow flow)
    {
        StartInStage("trials/one-move", stage, steps: 1);
        WinStage();

        Click("UIRetry", "NextLevelBtn");

        PlayUntil(() => GlobalVars.CurAppFlow == flow && PopUp != "UIRetry");
        Assert.Equal((stage, 5), (LocalUser.Current.StageAvailableCount, HeartManager.HeartCount));
    }

    [Fact]
    public void TheStoryThatIsDueAfterTheFirstStageDoesntHoldTheBackKeyInTheSecond()
    {
        StartInStage("trials/one-move", number: 1, steps: 1);
        ScriptedStages.Replace(2, "trials/fenced", null);
        WinStage();
        Assert.Equal(1, GlobalVars.NeedPlayArearTip);

        Click("UIRetry", "NextLevelBtn");
        PlayUntil(() => GlobalVars.CurAppFlow == TAppFlow.Map);
        EnterStage();
        Assert.Equal(2, PlayUntilBoard().Number);
        Play(1);
        PressEscape();

        PlayUntilMap();
    }

    [Fact]
    public void WhoPlaysTheFirstStageAgainBeforeItsStoryCanStillLeaveIt()
    {
        StartInStage("trials/one-move", number: 1, steps: 1);
        WinStage();
        PressEscape();
        Assert.Equal("UIRetry", PopUp);

        Click("UIRetry", "RetryBtn");
        EnterStage();
        PlayUntilBoard();
        Play(1);
        PressEscape();

        PlayUntil("UIStory");
    }

    [Fact]
    public void TheBackKeyLeadsFromTheNextTryToTheMapAlsoAboveATimeStagesBoxes()
    {
        StartInStage("trials/one-move", number: 40, steps: 1);
        TimeStageSave.Load([43, 46, 50]);
        WinStage();
        Click("UIRetry", "RetryBtn");
        PlayUntil("UIStageInfo");
        PlayUntil(Windows.IsVisible<UITimeStage>);
        Play(2);
        PressEscape();

        PlayUntil(() => GlobalVars.CurAppFlow == TAppFlow.Map);
    }

    private static string Belongings() =>
        $"{string.Join(' ', SavedStage.Read(5))} {DB.GetInt("HeartCount")} {DB.GetInt("Coins")} {DB.GetString("FreeItems")} {DB.GetInt("TotalStep")} {DB.GetFloat("HardScore")}";

    private static int Landed() => Enumerable.Range(1, 3).Count(star => Result.GetChild($"Star{star}").Active && !Result.GetChild($"Horn{star}").Active);

    /// <summary>Plays to the end of the tick in which the stage is won or given up.</summary>
    private void Decide(bool won)
    {
        StageTry stage = StartInStage(won ? "trials/one-move" : "trials/fenced", steps: won ? 1 : 5);
        Swipe(new Position(3, 4), new Position(4, 4));
        if (!won)
        {
            PlayUntil(() => stage.StepsUsed == 1 && StageHand.IsReady(stage));
            PressEscape();
            Click("UIQuitGame", "QuitBtn");
        }

        PlayUntil(() => stage.End.IsDecided);
    }

    private void Show(StageOutcome outcome)
    {
        if (StageTry.Current is null)
        {
            StartInStage("trials/fenced");
        }

        Windows.CloseFront();
        Windows.Open<UIRetry>(result => result.Outcome = outcome);
    }
}
