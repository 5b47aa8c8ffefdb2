/*
 * Exercises the extra-step bubble and the coin video button of the head bar against a fake ad
 * adapter. The adapter keeps the callback that a started video receives, so a test decides when
 * the video ends, or leaves it running. A stage is started first, then the adapter goes into
 * GlobalVars.Ads, and then a star is earned or the head is shown anew so that the offer meets the
 * adapter. WatchForCoins brings the coin tests to the point where the video runs.
 */
using System.Reflection;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Bars;

/// <summary>The two videos that the head bar offers.</summary>
public sealed class HeadOfferTests : BarsGame
{
    private const string Bubble = "+1StepBtn";
    private const string CoinButton = "VideoADBtn";

    /// <summary>
    /// The proxy is both an IAdsAdapter and a Videos, which is why Started can cast it back to
    /// reach the recorded callbacks.
    /// </summary>
    private readonly IAdsAdapter _videos = DispatchProxy.Create<IAdsAdapter, Videos>();

    private List<Action> Started => ((Videos)_videos).Started;

    [Theory]
    [InlineData(20, true, false)]
    [InlineData(21, false, false)]
    [InlineData(21, true, true)]
    public void AStarBringsTheBubbleAfterStage20IfThereIsAVideo(int number, bool hasVideo, bool offered)
    {
        StartWithBars(number: number);
        GlobalVars.Ads = hasVideo ? _videos : null;

        EarnStar();

        Assert.Equal(offered, Head.GetChild(Bubble).Active);
    }

    [Fact]
    public void OfSeveralStarsAtOnceTheLaterOnesLandOnTheBubbleThatIsThere()
    {
        StartWithBars();
        GlobalVars.Ads = _videos;
        Node bubble = Head.GetChild(Bubble);
        // The score of the third star passes all three thresholds in one call, so two more stars
        // are still to land once the bubble is active.
        Head.OnChangeProgress(StageTry.Current!.Game.Area.Stage.StarScore[2]);
        PlayUntil(() => bubble.Active);
        Play(0.3);

        bool hasAnswered = false;
        for (int tick = 0; tick < 100; tick++)
        {
            // Single ticks let the scale be checked at each one. It must stay within 0.7 to 1.3
            // and exceed 1.1 at least once, which shows that the bubble reacted to a later star.
            Loop.Tick();
            Assert.InRange(bubble.Scale.X, 0.7, 1.3);
            hasAnswered |= bubble.Scale.X > 1.1;
        }

        Assert.True(hasAnswered);
    }

    [Fact]
    public void TheBubbleGivesOneStepAtOnceHoweverOftenItIsPressedAndWhateverTheVideoDoes()
    {
        StageTry stage = StartWithBars();
        GlobalVars.Ads = _videos;
        EarnStar();
        Action press = Head.GetChildComponent<Button>(Bubble).OnClick!;

        press();
        press();

        // The step is booked at once (25) while the counter still shows 24 and catches up within
        // 1.1 seconds. One started video for two presses shows that the second press did nothing,
        // and the video's callback is left uncalled.
        Assert.Equal((25, 24, 1), (stage.Game.StepsLeft, Head.Steps.Shown, Started.Count));
        Play(1.1);
        Assert.Equal(25, Head.Steps.Shown);
    }

    [Fact]
    public void TheCoinsAreInTheSaveAsSoonAsTheVideoEndsAndTheOfferThenWaits()
    {
        int coins = WatchForCoins();

        // Single also checks that just one callback was recorded; calling it ends the video.
        Started.Single()();

        // The save already holds the five coins while the message is open, but the counter keeps
        // the old amount until the message is confirmed and the coins have landed.
        Assert.Equal((nameof(UIMessageBox), coins), (PopUp, HudManager.Instance.Shown(HudFlyEffect.Gold)));
        Assert.Equal((coins + 5, GlobalVars.TimeNow.Ticks), (DB.GetInt("Coins"), DB.GetLong("LastWatchFreeCoinsVideoTickL")));
        Click(nameof(UIMessageBox), "MidBtn");
        Play(3);
        Assert.Equal((coins + 5, coins + 5), (LocalUser.Current.Coins, HudManager.Instance.Shown(HudFlyEffect.Gold)));
        Assert.True(StageTry.Current!.IsMoveAble);

        Assert.False(Head.GetChild(CoinButton).Active);
        // Moving the last watch back an hour ends the wait without playing through it.
        LocalUser.Current.LastWatchFreeCoinsVideoTick = GlobalVars.TimeNow.AddHours(-1).Ticks;
        Play(0.1);
        Assert.True(Head.GetChild(CoinButton).Active);
        Assert.Empty(Faults);
    }

    [Fact]
    public void AVideoThatEndsAfterItsTryPaysWithoutDisturbingTheNext()
    {
        int coins = WatchForCoins();
        RestartStage(25);
        PlayUntilBoard();

        // This callback belongs to the try that RestartStage replaced. The coins must still
        // arrive, but no message may open over the new board.
        Started.Single()();

        Assert.Equal((coins + 5, null), (LocalUser.Current.Coins, PopUp));
    }

    private static void ShowHeadAnew()
    {
        Head.HideWindow(false);
        Head.ShowWindow();
    }

    private void EarnStar()
    {
        Head.OnChangeProgress(StageTry.Current!.Game.Area.Stage.StarScore[0]);
        PlayUntilRest();
    }

    /// <returns>The coins before it.</returns>
    private int WatchForCoins()
    {
        StartWithBars();
        GlobalVars.Ads = _videos;
        ShowHeadAnew();
        Play(1);
        Click(nameof(UIGameHead), CoinButton);
        PlayUntil(nameof(UIADVideoTip));
        Click(nameof(UIADVideoTip), "ButtonSure");
        Play(1);
        Assert.False(Head.GetChild(CoinButton).Active);
        return LocalUser.Current.Coins;
    }

    /// <summary>Always has a video, which ends when the test says so.</summary>
    public class Videos : DispatchProxy
    {
        public List<Action> Started { get; } = [];

        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            // Callbacks are picked out by type, whichever method receives them, and are stored
            // without being run.
            Started.AddRange(args!.OfType<Action>());
            return targetMethod!.Name switch
            {
                nameof(IAdsAdapter.CanPlayVideo) => true,
                nameof(IAdsAdapter.GetAdData) => args![1],
                _ => targetMethod.ReturnType == typeof(bool) ? false : null,
            };
        }
    }
}
