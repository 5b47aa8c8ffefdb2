using System.Reflection;
using Game.App;
using Game.Board;
using Game.Booking;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Play;
using Game.Shop;
using static Game.Board.TGameFailReason;

namespace Player.Tests.Booking;

public sealed class BookkeepingTests : PlayerTest
{
    private const string Lost = "StageFTUEFinished=5 ContinuousFailCount=4 TotalFailedCount=1";
    private const string Opened = "FinishedStageCount=5 StageAvailableCount=6 NeedMoveHeadToNextStage=1 StageFTUEFinished=5";

    /// <param name="changes">All that differs in the save afterwards; every win also ends the row of three losses.</param>
    [Theory]
    [InlineData("first win", 5, 5, None, 7000, 3, $"{Opened} Stars=3 Score=7000 PassStageTime=1 WinCount=1")]
    [InlineData("without a star", 5, 5, None, 400, 0, $"{Opened} Score=400 PassStageTime=1 WinCount=1")]
    [InlineData("better replay", 5, 3, None, 7000, 3, "Stars=3 Score=7000 WinCount=1")]
    [InlineData("only more points", 5, 3, None, 5001, 2, "Score=5001 WinCount=1")]
    [InlineData("worse replay", 5, 3, None, 4000, 1, "WinCount=1")]
    [InlineData("gate", 20, 20, None, 7000, 3, "FinishedStageCount=20 StageFTUEFinished=20 Stars=3 Score=7000 WinCount=1")]
    [InlineData("last stage", 180, 180, None, 7000, 3, "FinishedStageCount=180 StageFTUEFinished=180 Stars=3 Score=7000 WinCount=1")]
    [InlineData("steps", 5, 5, StepLimit, 7000, 3, $"{Lost} FaileCount=1")]
    [InlineData("bomb", 5, 5, TimeBombIsBombed, 7000, 3, $"{Lost} FaileCount1=1")]
    [InlineData("both", 5, 5, StepLimitAndTimeBombIsBombed, 7000, 3, $"{Lost} FaileCount2=1")]
    [InlineData("score", 5, 5, ScoreNotEnough, 7000, 3, $"{Lost} FaileCount3=1")]
    [InlineData("no move", 5, 5, CanNotRestore, 7000, 3, $"{Lost} FaileCount4=1")]
    [InlineData("played on", 5, 5, TimeBombIsBombed, 7000, 3, $"{Lost} FaileCount5=1", 1)]
    [InlineData("quit", 5, 5, QuitBySelf, 7000, 3, $"{Lost} QuitCount=1")]
    [InlineData("played on, quit", 5, 5, QuitBySelf, 7000, 3, $"{Lost} QuitCount=1", 1)]
    [InlineData("lost replay", 5, 3, StepLimit, 9000, 3, "ContinuousFailCount=4 TotalFailedCount=1 FaileCount=1")]
    public void EachEndChangesTheSaveSo(string end, int newest, int stage, TGameFailReason reason, int score, int stars, string changes, int playedOn = 0)
    {
        StartBefore(newest);
        string[] before = SavedStage.Read(stage);

        Assert.Equal(reason == None ? stars : 0, Book(stage, reason, score, stars, new GameRuntimeStatistics { useStep = 1, addStepCount = playedOn }).Stars);
        int starsInAll = LocalUser.Current.TotalStar;
        Restart();

        string[] changed = changes.Split(' ');
        IEnumerable<string> kept = before.ExceptBy([.. changed.Select(KeyOf), "ContinuousFailCount"], KeyOf);
        Assert.Equal(kept.Concat(changed).Order(), SavedStage.Read(stage).Order());
        Assert.Equal(DB.GetIntArray("StageStars").Sum(), starsInAll);
        Assert.True(!Errors.Any(), $"{end}: {string.Join('\n', Errors)}");
    }

    [Fact]
    public void AStageBeforeAGateIsOnlyOnceAFirstWinAndItsMilestoneOnlyOnceReported()
    {
        StartBefore(100);
        GameEnviroment.Load(ConfigFiles.ContentFolder, SkinName.Wrenmarsh);

        Assert.True(Book(100).IsFirstWin);
        Assert.False(Book(100).IsFirstWin);

        Assert.Equal((0, true), (LocalUser.Current.NeedMoveHeadToNextStage, Journey.IsWalkDue));
        Assert.Equal(["attribution event r8dk4w"], Reported().Where(what => what.StartsWith("attribution")));
    }

    [Fact]
    public void AnalyticsHearOfLossesAndOfWhatTheFirstStarsTook()
    {
        StartBefore(7);
        Book(7, StepLimit, play: new GameRuntimeStatistics { useItemCount = 1 });
        Assert.Equal(
            ["mission failed TamsyLevel007 StepLimit", "progression Fail NormalStage007 StepLimit UseItem 0", "level fail TamsyLevel007 0", "resource event Sink Heart 1 GameEnd Heart"],
            Reported());

        Book(7, QuitBySelf);
        Reported();
        Book(7, play: new GameRuntimeStatistics { startCoins = 200, endCoins = 110, costCoins = 30, endPaymentCount = 1, endPayments = 1.5f });
        Assert.Equal(
            ["player level 8", "design event NormalStage:CostCoins:007 120", "design event NormalStage:WinRate:007 33.33", "design event NormalStage:Payments:007 1.5"],
            Reported());

        Book(7);
        Book(7, StepLimit);
        Assert.Equal(["mission failed TamsyLevel007 StepLimit", "resource event Sink Heart 1 GameEnd Heart"], Reported());
    }

    [Theory]
    [InlineData(1, StepLimit, 17)]
    [InlineData(2, StepLimit, 15)]
    [InlineData(3, QuitBySelf, 15)]
    [InlineData(4, QuitBySelf, 13)]
    [InlineData(4, TimeBombIsBombed, 17)]
    public void TheTriesThatAStageTookMoveTheDifficultyScore(int losses, TGameFailReason reason, float expected)
    {
        StartBefore(15);
        CapsConfig.Instance.FaiedTimesMap[15] = 2.5f;
        for (int i = 0; i < losses; i++)
        {
            Book(15, reason);
        }

        Book(15);
        Book(15);

        Assert.Equal(expected, DB.GetFloat("HardScore", 15));
    }

    [Theory]
    [InlineData(15, 0, 0, true, true)]
    [InlineData(15, 0, 1, false, false)]
    [InlineData(30, 9, 1, true, true)]
    [InlineData(40, 9, 0, true, false)]
    [InlineData(40, 0, 0, false, false)]
    [InlineData(16, 0, 1, false, true)]
    public void WhoLosesAndSpendsNothingLeavesTheAdFreeGroup(int stage, int coins, int losses, bool reported, bool stays)
    {
        StartBefore(stage);
        Switch(nameof(GameEnviroment.ABTestIncreaseIAP));
        LocalUser user = LocalUser.Current;
        user.IAPTest_HideAd = true;
        user.IAPTest_UseCoinsIn1_15 = user.IAPTest_UseCoinsIn16_30 = user.IAPTest_UseCoinsIn31_40 = coins;
        user.IAPTest_FailedCount1_15 = user.IAPTest_FailedCount16_30 = losses;

        Book(stage);

        Assert.Equal((reported, stays), (Reported().Contains($"design event IAPTest:Pass{stage}WithHideAD 0"), user.IAPTest_HideAd));
    }

    /// <param name="payScore">Below 8 is a miser, from 25 on somebody inclined to pay.</param>
    [Theory]
    [InlineData(14, None, 0, 0)]
    [InlineData(15, None, 0, 6)]
    [InlineData(20, None, 15, 3)]
    [InlineData(20, None, 30, 2)]
    [InlineData(40, None, 15, 6)]
    [InlineData(40, StepLimit, 15, 3)]
    [InlineData(101, StepLimit, 15, 6)]
    public void OfSixResultsSoManyBringAnInterstitial(int stage, TGameFailReason reason, float payScore, int expected)
    {
        StartBefore(120);
        LocalUser.Current.PayScore = payScore;
        GlobalVars.Ads = DispatchProxy.Create<IAdsAdapter, EagerAds>();

        for (int i = 0; i < 6; i++)
        {
            Book(stage, reason);
        }

        List<string> reported = Reported();
        Assert.All(["design", "custom"], service => Assert.Equal(expected, reported.Count(what => what.StartsWith($"{service} event Ads:ShowGameAD in RetryUI", StringComparison.Ordinal))));
    }

    [Fact]
    public void AnEntryThatFailsCostsNoOther()
    {
        StartBefore(5);
        LocalUser.Current.GameStatistics!.Stages[4] = null!;

        Book(5);

        Assert.Contains(Errors, fault => fault.Contains("Refresh Data in stage 5"));
        Assert.Subset(SavedStage.Read(5).ToHashSet(), $"{Opened} Stars=3 Score=7000".Split(' ').ToHashSet());
    }

    [Fact]
    public void AFestivalKeepsItsOwnProgressAndARiddleLeavesTheMapAlone()
    {
        StartBefore(5);
        FestivalManager festival = FestivalManager.Instance!;
        ChristmasActivity christmas = festival.christmasActivity!;
        festival.SetCurrentActivity(FestivalType.Christmas);
        festival.isFestivalMode = true;
        christmas.FinishedStageId = 1;
        christmas.currentStageId = 2;

        Book(5, stars: 1);
        Book(5, stars: 3);
        Book(5, stars: 2);
        festival.isFestivalMode = false;
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Riddle;
        Book(5);
        Book(5, StepLimit);

        Assert.Equal((2, 3, 2, 1), (christmas.FinishedStageId, christmas.GetStageStars(1), christmas.newStarsCount, christmas.newStarsLevel));
        Assert.Equal((5, 4, 8), (LocalUser.Current.StageAvailableCount, LocalUser.Current.StageFTUEFinished, LocalUser.Current.StageStars.Sum()));
        Assert.Contains("mission failed TamsyRiddle001Stage5 StepLimit", Reported());
    }

    [Theory]
    [InlineData(7, "mechanics/jelly", StepLimit, 1, true, "GameEndInfoItemBox")]
    [InlineData(7, "mechanics/jelly", StepLimit, 1, false, "GameEndInfoIceCorner")]
    [InlineData(6, "mechanics/jelly", StepLimit, 3, false, "GameEndInfoBasic")]
    [InlineData(41, "mechanics/jelly", StepLimit, 2, false, "GameEndInfoDefault")]
    [InlineData(41, "mechanics/jelly", StepLimit, 3, false, "GameEndInfoTryPreItem")]
    [InlineData(7, "trials/fuse", TimeBombIsBombed, 3, false, "GameEndInfoTimeBomb")]
    public void TheAdviceFitsTheLoss(int stage, string file, TGameFailReason reason, int losses, bool leftFreeItem, string hint)
    {
        StartBefore(stage);
        Ledger.Grant(RewardValue.Item(PurchasedItem.ItemPreGame_AddBomb, 1), "Test");
        ScriptedStages.Replace(stage, file, null);
        var game = new BoardGame(StageLoader.LoadStage(stage)!, 1, CapsConfig.Instance.BoardSettings, player: null, new Nobody());

        StageOutcome last = Enumerable.Range(0, losses).Select(_ => Book(stage, reason)).ToList()[^1];

        Assert.Equal(hint, LossHints.Choose(last, game.Area.Stage, leftFreeItem));
    }

    private static string KeyOf(string entry) => entry.Split('=')[0];

    /// <summary>Has an interstitial whenever it is asked, and nothing else.</summary>
    public class EagerAds : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) =>
            targetMethod!.ReturnType == typeof(bool) ? targetMethod.Name == nameof(IAdsAdapter.ShowInsertAD) : null;
    }

    private sealed class Nobody : SilentListener;
}
