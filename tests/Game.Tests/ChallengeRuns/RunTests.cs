/*
 * Tests a challenge run as a whole: its stages, pay, score, rank, pets and the ways it can end.
 * Most tests arrive on the map, swap in stages where needed, begin a run and play rounds with
 * RunGame's helpers, then compare the static state of ChallengeManager, the cloud account and the
 * windows. A few set that state directly to check the outlook, the live rank or the ladder alone.
 * Stages must be replaced after Arrive, which fills all rounds with easy ones.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.OutOfReach;
using Game.Play;
using Game.Rewards;
using Game.Shop;
using static Game.Modes.ChallengeManager;

namespace Game.Tests.ChallengeRuns;

public sealed class RunTests : RunGame
{
    /// <summary>
    /// Cannot be won in the four steps it is given, of which a run leaves one.
    /// </summary>
    private const string Hopeless = "trials/fenced";

    private static int Coins => LocalUser.Current.Coins;

    [Fact]
    public void TheRoadStandsBehindAnOfferOnlyUntilThatIsTaken()
    {
        // The coins granted below pay for playing on. The first offer shows the map and the button
        // to give up the challenge; once steps have been bought, the next offer shows the plain
        // give-up button and no map.
        Arrive();
        Replace(1, Hopeless, 4);
        StageTry stage = BeginRun();
        Ledger.Grant(RewardValue.Coins(500), "Test");
        UIGameEnd offer = Windows.Get<UIGameEnd>();
        RunOutOfSteps();
        offer.SetShowMap();
        Assert.Equal((true, true, false), Shown());

        Click(nameof(UIGameEnd), "PlayOnWithPayBtn");
        RunOutOfSteps();
        Assert.Equal((false, false, true), Shown());

        (bool, bool, bool) Shown() => (Windows.IsVisible<UIChallengeMap>(), offer.GetChild("GiveUpChallengeBtn").Active, offer.GetChild("GiveUpBtn").Active);

        void RunOutOfSteps()
        {
            // Waiting for the board first lets the same stage resume after a purchase, when IsOver
            // is false again and the loop can use up the new steps.
            for (PlayUntilBoard(); !stage.Game.IsOver;)
            {
                PlayMove();
            }

            PlayUntil(nameof(UIGameEnd));
        }
    }

    [Fact]
    public void FiveWinsPayEachStageAndAreSentWithAllTheirPoints()
    {
        // Coins and hearts are noted before the run, so that the end can show five first rewards
        // paid, no heart spent and the map's progress still at 41 stages.
        Arrive();
        int coins = Coins;
        int hearts = HeartManager.HeartCount;
        int points = 0;
        Assert.Equal(2, BeginRun().Game.StepsLeft);
        for (int round = 1; round <= Stages; round++)
        {
            // BeginRun has already opened the first board, so GoOn is called from the second round
            // on. The score is added after the button appears, once the quick end has finished.
            StageTry stage = round == 1 ? StageTry.Current! : GoOn();
            SwipeLikeTheBot();
            PlayUntil(() => Windows.IsVisible<UIQuickEnd>());
            GameLogic.Singleton.QuickEnd();
            PlayUntilButton();
            points += stage.Game.Score;
            Assert.Equal((round, points, round), (CurrChallengeProgress, CurrChallengeScore, Windows.Get<UIChallengeMap>().Road.Flags));
        }

        Assert.Equal("RewardTrans", Between.Card.Saying);
        Click(nameof(UIChallengeStage), "ConfirmBtn");
        PlayUntilLeft();
        Assert.Equal((Stages, points), (Account.ChallengeLevel, Account.ChallengeScore));
        Assert.Equal((coins + CapsConfig.ChallengeFirstReward.Sum(), hearts, Newest - 1), (Coins, HeartManager.HeartCount, LocalUser.Current.FinishedStageCount));
        Assert.Equal(Newest, GlobalVars.CurStageNum);
    }

    /// <summary>
    /// Each row kills the game at another moment after the win is booked, then starts it again on
    /// the same day or the next.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 1)]
    [InlineData(2.6, 0)]
    [InlineData(2.6, 1)]
    [InlineData(3.6, 0)]
    public void AKillAfterAWinLosesNeitherCoinsNorScoreAndPaysNothingTwice(double seconds, int daysLater)
    {
        // The expected pay is worked out before the run. After the restart a second win on the
        // same day adds nothing, while one on the next day pays the regular reward, not the
        // first-time one again.
        Arrive();
        int paid = Coins + CapsConfig.ChallengeFirstReward[0];
        BeginRun();
        int score = WinBoard().Game.Score;
        Play(seconds + 0.04);
        Kill();

        // The calendar moves while the game is down, so the new start finds the new day and Arrive
        // replaces that day's stages.
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(daysLater));
        Arrive();
        Assert.Equal((paid, score), (Coins, Account.ChallengeScore));
        BeginRun();
        WinRound();
        Play(0.1);
        Assert.Equal(daysLater == 0 ? (paid, "LeftProgressInfo") : (paid + CapsConfig.ChallengeReward[0], "GoldLevelReward"), (Coins, Between.Card.Saying));
    }

    [Theory]
    [InlineData(CloudAnswer.Fail)]
    [InlineData(CloudAnswer.Silent)]
    public void WithoutARankTheRunGoesOnFromItsFirstOne(CloudAnswer answer)
    {
        // The faulty answer is ordered after the win is booked and before the window opens. Three
        // seconds later the button is still held back and the back key opens nothing, but in the
        // end the run goes on with its first rank.
        Arrive();
        BeginRun();
        int first = CurrChallengeRank;
        WinBoard();
        CloudOrders.Order(answer, "GameChallenge");
        PlayUntil(nameof(UIChallengeStage));
        Play(3);
        PressEscape();
        Assert.Equal((nameof(UIChallengeStage), false), (PopUp, Between.GetChild("ConfirmBtn").Active));

        PlayUntilButton();
        GoOn();
        PlayMove();
        Assert.Equal(first, CurrChallengeRank);
        Assert.InRange(SavedCurrChallengeRank, 1, first);
    }

    [Fact]
    public void TheRaiseToTheFirstStarCountsForTheRun()
    {
        // BeginRun is not used here, because the first star's score has to be raised between the
        // start of the run and the opening of the board. The total must then be exactly 70,000.
        Arrive();
        Windows.State!.DropPopUpWindows();
        RunStart.StartChallenge();
        GlobalVars.CurStageData!.StarScore[0] = 70_000;
        WinBoard();
        Assert.Equal(70_000, CurrChallengeScore);
    }

    [Theory]
    [InlineData(SkinName.Wrenmarsh, 1)]
    [InlineData(SkinName.Tinselbay, 0)]
    public void OneEditionReportsEachStartToTheAttributionService(SkinName edition, int reports)
    {
        // The log is taken before the run begins, so that the count leaves out events from the
        // game's own start.
        Edition = edition;
        Arrive();
        TakeLog();
        BeginRun();
        Assert.Equal(reports, TakeLog().Count(entry => entry.Event == "attribution event"));
    }

    [Fact]
    public void ASecondPressOfContinueDoesNotAskToLeave()
    {
        // The handler is fetched once and called twice with no tick between, so the second press
        // comes before the first has played out.
        Arrive();
        BeginRun();
        WinRound();
        Action press = Between.GetChildComponent<Button>("ConfirmBtn").OnClick!;
        press();
        press();
        Assert.Null(PopUp);
    }

    [Fact]
    public void TheCoinsOfAStageSetOffFromWhereTheyLie()
    {
        // The coin on the map stops running when its flying copy sets off. That copy must start
        // within 5 units of it and be at most a tenth wider, or the change would be seen as a
        // jump.
        Arrive();
        BeginRun();
        WinBoard();
        PlayUntil(nameof(UIChallengeStage));
        Sprite coin = Windows.Get<UIChallengeMap>().GetChildComponent<Sprite>("Stage1/FirstPass/Img");
        PlayUntil(() => !coin.Running);
        Sprite flying = Assert.Single(FlyEffectManager.Singleton.overlayWindow.AllBelow<FlyObj>(), static picture => picture.Running).Sprite;
        Assert.InRange(Vector3.Distance(coin.Node.WorldPosition, flying.Node.WorldPosition), 0, 5);
        Assert.InRange(flying.Width * flying.Node.WorldScale.X, coin.Width, coin.Width * 1.1f);
    }

    [Fact]
    public void PlacesGainedCountFromTheRankBeforeTheStage()
    {
        Arrive();
        BeginRun();
        for (int round = 1; round <= 3; round++)
        {
            // The rank must be read before the round, since winning overwrites it. Going from 30
            // to 25 would count as a change of 5.
            int before = CurrChallengeRank;
            WinRound();
            Assert.Equal(before - CurrChallengeRank, CurrChallengeRankChange);
            GoOn();
        }
    }

    /// <summary>
    /// The rivals have 300, 200 and 100 points. A value of 200 passes two of them, the equal one
    /// included, so 10 becomes 8; 900 passes all three, and 2 stops at 1 rather than falling to -1.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 10)]
    [InlineData(10, 200, 8)]
    [InlineData(2, 900, 1)]
    public void EachOvertakenRivalIsAPlaceDownToTheFirst(int before, int value, int expected) =>
        Assert.Equal(expected, ChallengeRun.LiveRank(before, [.. ((int[])[300, 200, 100]).Select(score => new CloudChallenge { ChallengeScore = score })], value));

    /// <summary>
    /// The account's best is 2 stages with 5000 points. Three stages win with any score, an equal
    /// result still earns, and one point less or one stage less does not.
    /// </summary>
    [Theory]
    [InlineData(3, 100, true)]
    [InlineData(2, 5000, true)]
    [InlineData(2, 4999, false)]
    [InlineData(1, 9000, false)]
    public void MoreStagesBeatMorePoints(int won, int score, bool earns)
    {
        Arrive();
        Account.ChallengeLevel = 2;
        Account.ChallengeScore = 5000;
        CurrChallengeProgress = won;
        CurrChallengeScore = score;
        CurrChallengeRank = 1;
        Assert.Equal(earns ? CapsConfig.ChallengeGold499[0] : 0, RunOutlook.OfTheRun().Gold);
    }

    [Fact]
    public void ALostRunThatWaitsIntoMidnightStillCountsForItsDay()
    {
        // The day is noted before midnight and the window of the lost round is left open. The
        // clock is then set three seconds before the day's end, so the reward window queues up
        // while the run still waits.
        Arrive();
        Replace(2, Hopeless, 4);
        BeginRun();
        WinRound();
        GoOn();
        LoseRound();
        string day = GlobalVars.ServerTime.ToChallengeDay();

        Scene.Clock.MoveCalendar(TimeLeftToday - TimeSpan.FromSeconds(3));
        PlayUntil(static () => MapPopManager.Waiting.Any(static window => window is UIChallengeReward));
        Assert.Equal((day, 1), (Account.ChallengeDay, Account.ChallengeLevel));
    }

    [Fact]
    public void JesterPirateAndGoldenAnoleEachGiveTheirShare()
    {
        // The team gives two extra steps on the first stage, so 2 becomes 4, though the head still
        // shows 2 a second later and catches up afterwards.
        Arrive((PetEnum.Pet_Joke, 1), (PetEnum.Pet_Pirate, 3), (PetEnum.Pet_Anole5, 3));
        int coins = Coins;
        StageTry first = BeginRun();
        Play(1);
        Assert.Equal((4, 2), (first.Game.StepsLeft, Head.Steps.Shown));
        Play(2.2);
        Assert.Equal(4, Head.Steps.Shown);

        // The bonus is a fifth of the score, rounded down. Coins are multiplied by 16 before the
        // division by 10, since 16 / 10 alone would give 1 in whole numbers.
        WinRound();
        int bonus = first.Game.Score / 5;
        Assert.Equal((first.Game.Score + bonus, coins + (CapsConfig.ChallengeFirstReward[0] * 16 / 10)), (CurrChallengeScore, Coins));
        Assert.Equal($"{CurrChallengeScore}", Between.GetChildComponent<Label>("TotalScore").Text);

        // The extra steps do not come again. The earlier bonus counts towards the next: with 1000
        // points in each stage, the first bonus is 200 and the second (1000 + 200) / 5 = 240.
        StageTry second = GoOn();
        Play(0.1);
        Assert.Equal(2, second.Game.StepsLeft);
        WinRound();
        Assert.Equal((second.Game.Score + bonus) / 5, Between.Result.Bonus);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APetsBoosterGoesFromStageToStageButNotOutOfTheRun(bool lost)
    {
        // Far more power than needed is collected in the first stage, so one hammer is there in
        // the second. Both ways out, losing and quitting, must remove it, keep the one won stage
        // and return to map stage 42.
        Arrive((PetEnum.Pet_Bear, 5));
        Replace(2, Hopeless, 4);
        BeginRun();
        PetManager.Instance!.CollectPowerInGame(TBlockColor.Yellow, 999);
        WinRound();
        GoOn();
        Assert.Equal(1, GameUserItemManager.Instance.GetItemCountByItemType(PurchasedItem.ItemInGame_Hammer, UserItemType.PetItem));
        if (lost)
        {
            LoseRound();
            Click(nameof(UIChallengeStage), "ConfirmBtn");
            PlayUntilLeft();
        }
        else
        {
            Play(1);
            Quit();
        }

        Assert.Equal(0, GameUserItemManager.Instance.GetItemCountByItemType(PurchasedItem.ItemInGame_Hammer, UserItemType.PetItem));
        Assert.Equal((1, Newest), (Account.ChallengeLevel, GlobalVars.CurStageNum));
    }

    [Fact]
    public void AStageThatCantBeReadEndsTheRunAsLeft()
    {
        // The second round's file does not load, so pressing on leaves the run instead of opening
        // a board, and the first win still counts.
        Arrive();
        Replace(2, "nothing");
        BeginRun();
        WinRound();
        Click(nameof(UIChallengeStage), "ConfirmBtn");
        PlayUntilLeft();
        Assert.Equal(1, Account.ChallengeLevel);
        Assert.Contains(Errors, error => error.Contains("Error loading stage", StringComparison.Ordinal));
        TakeLog();
    }

    [Theory]
    [InlineData(1, 29)]
    [InlineData(2, 61)]
    [InlineData(3, 90)]
    public void ThreeStagesHaveASceneBeforeThem(int won, int number)
    {
        // The stage list at this index gets a single number, which fixes the stage that follows.
        // Progress is set after the won round, which would otherwise leave it at 1; with 2 won,
        // stage 61 comes next.
        Arrive();
        CapsConfig.Instance.ChallengeLeve[won] = [number];
        BeginRun();
        WinRound();
        CurrChallengeProgress = won;
        Click(nameof(UIChallengeStage), "ConfirmBtn");
        PlayUntil(nameof(UIDialog));
        Assert.Null(StageTry.Current);
        Click(nameof(UIDialog), "SkipBtn");
        StageTry stage = PlayUntilBoard();
        Assert.Equal((number, StageLoader.LoadStage(number)!.StepLimit - 3), (stage.Number, stage.Game.StepsLeft));
    }

    [Fact]
    public void AMapStageDoesNotTakeAnotherRecordOfItsNumber()
    {
        // The riddle record with number 7 is current when the map's stage 7 is opened. The pop-up
        // must load the map's own record, even though the numbers match.
        Arrive();
        GlobalVars.CurStageNum = 7;
        GlobalVars.CurStageData = StageLoader.LoadRiddleStage(7);
        StageData riddle = GlobalVars.CurStageData!;
        Windows.State!.PopUpStageInfo();
        Assert.NotSame(riddle, GlobalVars.CurStageData);
        Assert.Equal(StageLoader.LoadStage(7)!.CollectCount, GlobalVars.CurStageData!.CollectCount);
    }

    [Fact]
    public void TheLadderLiftsThePlayerPastAllWhomTheyEqual()
    {
        // With three rivals, index 3 is behind them all and 0 ahead of them all: 199 points pass
        // nobody, 301 pass two and 400 pass the last.
        Arrive();
        List<CloudChallenge> room = RankManager.Singleton!.GetRankList();
        room.AddRange(((int[])[30_000_900, 20_000_500, 200]).Select(score => new CloudChallenge { ChallengeScore = score, UserId = "rival" }));
        UIGameHeadRank ladder = Windows.Get<UIGameHeadRank>();
        ladder.ShowWindow();
        Assert.Equal([3, 1, 0], ((int[])[199, 301, 400]).Select(points =>
        {
            ladder.OnChangeProgress(points);
            return ladder.MyRankIndex;
        }));
    }

    [Fact]
    public void TheLadderNumbersALowRankAsTheLobbyDoes()
    {
        // The player is row 15 of the list but has rank 30. The ladder must write 30, not the 16
        // that counting rows would give.
        Arrive();
        RankManager ranks = RankManager.Singleton!;
        ranks.MyRank = 30;
        ranks.GetRankList().AddRange(Enumerable.Range(0, 20).Select(index => new CloudChallenge { ChallengeScore = 900 - index, UserId = index == 15 ? CloudGameUser.Current.UserId! : "rival" }));
        UIGameHeadRank ladder = Windows.Get<UIGameHeadRank>();
        ladder.ShowWindow();
        Node own = ladder.GetChild("RankPanel").Children.Single(row => row.Find("MyRankBg") is { Active: true });
        Assert.Equal(30, own.Find<NumberDrawer>("RankNum")!.GetNumber());
    }
}
