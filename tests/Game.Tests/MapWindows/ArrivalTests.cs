/*
 * These tests follow the head to a newly opened stage and check what comes up there, in which
 * order, and what is paid. StartOnMap writes the save, runs the atTitle action while the title is
 * shown, and then enters the map, so whatever the arrival depends on is prepared in that action.
 * The tests then play until a window or the dog appears, and compare windows, queue, coins and
 * items.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Play;
using Game.Rewards;
using Game.Shop;

namespace Game.Tests.MapWindows;

/// <summary>What the head finds when it comes to a stage: a board's reward, or the question for a rating.</summary>
public sealed class ArrivalTests : GameOnTheMap
{
    private static bool DogSpeaks => LessonWindow.Current is { Waits: not LessonWait.None };

    private static int Pinwheels => Owned(PurchasedItem.ItemInGame_Resort);

    [Fact]
    public void BeforeTheRatingTheMapTakesNoFingerWhileTheBackKeyRests()
    {
        StartOnMap(42, walks: true);
        PlayUntil(() =>
        {
            // Checked at each poll on the way, not just at the end: a map that takes fingers while
            // the back key is locked fails at once.
            Assert.False(Map.TakesInput && GlobalVars.LockBackButton);
            return PopUp is not null;
        });
        Assert.Equal("UIComment", PopUp);
    }

    [Fact]
    public void TheChallengeOpensThoughThePiggysLessonTakesTheArrival()
    {
        StartOnMap(21, walks: true, "OpenPiggy,1", atTitle: () =>
        {
            PlayUntilLogin();
            // Cleared first, so that finding it set later proves that this arrival opened the
            // challenge.
            ChallengeManager.HasOpenChallenge = false;
            FillPiggy();
        });
        PlayUntil("UIPiggyBreak");

        Assert.True(ChallengeManager.HasOpenChallenge);
        // The notice is still queued, because the lesson has the arrival to itself.
        Assert.Equal(["UIChallengeNotice"], Queued);
    }

    [Fact]
    public void ALessonLeavesTheStreaksFirstWindowInTheQueue()
    {
        StartOnMap(25, walks: true, atTitle: () =>
        {
            DB.SetDate("Win_Key_Last_Active", GlobalVars.TimeNow.Date);
            // Reload comes after the date is written and before the level goes up, so that the
            // streak rises from the saved state.
            WinningStreak.Instance!.Reload();
            WinningStreak.Instance.RweardLevelUp();
        });
        PlayUntil(() => DogSpeaks);

        Assert.Equal(["UIWinningStreak"], Queued);
    }

    /// <summary>Not over the new stage as it opens, a video, the breaking piggy bank or its coins.</summary>
    [Fact]
    public void TheDogWaitsUntilNothingElseMoves()
    {
        StartOnMap(22, walks: true, "OpenPiggy,1", atTitle: FillPiggy);
        PlayUntil(() => !Journey.IsWalkDue);
        Play(0.9);
        // Shortly after the walk there is neither window nor dog, and the map still takes no
        // input.
        Assert.Equal((null, false, false), (PopUp, DogSpeaks, Map.TakesInput));

        int coins = BreakPiggy();
        PlayUntil(() => DogSpeaks);
        // The dog may speak only when no coin is in flight and the gold counter shows the full sum
        // worked out by BreakPiggy.
        Assert.Equal((null, false, coins), (PopUp, HudManager.Instance.IsCatching, HudManager.Instance.Shown(HudFlyEffect.Gold)));
    }

    [Fact]
    public void TheNextWindowWaitsForTheLastCoin()
    {
        StartOnMap(23, walks: true, "OpenPiggy,1", atTitle: FillPiggy);
        int coins = BreakPiggy();
        PlayUntil("UIComment");
        Assert.Equal((false, coins), (HudManager.Instance.IsCatching, HudManager.Instance.Shown(HudFlyEffect.Gold)));
    }

    [Fact]
    public void TheFirstSightOfTheMapIsReportedAlsoWithoutAStory()
    {
        StartOnMap(2, walks: true, atTitle: () =>
        {
            PlayUntilLogin();
            GlobalVars.CurStarterStep = StarterStep.Stage1Win;
        });
        PlayUntil("UIStageInfo");

        Assert.Equal(StarterStep.Stage2Clicked, GlobalVars.CurStarterStep);
    }

    [Fact]
    public void ABoardPaysOnceThoughTheGameIsKilledInItsWindow()
    {
        StartOnMap(8, walks: true);
        PlayUntil("UIUnlockItem");
        Kill();

        // Sets the walk as due once more, so the head arrives at the same stage a second time.
        // Three pinwheels in the end, not six, show that the reward was booked before the kill and
        // isn't paid again.
        StartOnMap(8, walks: true);
        ScriptedStages.Replace(8, "trials/one-move");
        PlayUntil("UIStageInfo");
        Assert.Equal(3, Pinwheels);
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheWindowOfARewardLeadsOnToTheStage()
    {
        StartOnMap(8, walks: true);
        ScriptedStages.Replace(8, "trials/one-move");
        PlayUntil("UIUnlockItem");
        Play(1.5);
        Click("UIUnlockItem", "OKBtn");
        PlayUntil("UIStageInfo");
        Assert.Equal((3, 8), (Pinwheels, GlobalVars.CurStageNum));
    }

    [Fact]
    public void EachBoosterComesWhereItCanFirstBeUsed()
    {
        Start();
        LevelRewards[] boards = [.. LevelRewards.LoadLevelReward().Values];

        Assert.Equal((31, 8), (boards.Length, boards.Count(board => board.IsOfGate)));
        // A booster with UnLockStage 7 has to lie on the board with key 8, alone and in the number
        // that UnLockNum gives. Single also fails if that board is missing.
        Assert.All(CapsConfig.GameItems.Where(item => item.UnLockNum > 0), item =>
            Assert.Equal([RewardValue.Item(item.Item, item.UnLockNum)], boards.Single(board => board.Key == item.UnLockStage + 1).rewards!.Items));
    }

    /// <summary>
    /// The tables have a stage that is no number, the same stage twice, a line cut short, and
    /// nothing at all.
    /// </summary>
    [Theory]
    [InlineData("eight BoardResort3 ItemName4 item:4-3")]
    [InlineData("8 BoardResort3 ItemName4 item:4-3\n8 BoardResort3 ItemName4 item:4-3")]
    [InlineData("8 BoardResort3")]
    [InlineData("")]
    public void WithADamagedTableThereAreNoBoardsAndStagesCanBePlayed(string table)
    {
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, "Config")).FullName, "LevelRewards.txt"), table);
        // Only the way from the title to the map sees the damaged folder. The real content is put
        // back right after, since the stage played next and later tests need it.
        StartOnMap(8, walks: true, atTitle: () => ConfigFiles.ContentFolder = Folder);
        ConfigFiles.ContentFolder = Repository.PathOf("content");
        ScriptedStages.Replace(8, "trials/one-move");
        PlayUntil("UIStageInfo");
        Click("UIStageInfo", "PlayBtn");

        // The stage starts as usual, but without boards nothing is paid, where the intact table
        // gives three pinwheels.
        Assert.Equal((8, 0), (PlayUntilBoard().Number, Pinwheels));
        Assert.Contains(Errors, error => error.Contains("reward boards"));
    }

    [Fact]
    public void AGoodRatingLeadsToTheStoreAndIsPaidWhereTheServerSaysSo()
    {
        // The flag goes into the cloud file that the game reads at its start, and switches on the
        // payment for rating.
        StartOnMap(42, walks: true, "OpenGoldRate,1");
        int before = LocalUser.Current.Coins;
        PlayUntil("UIComment");
        Click("UIComment", "Star4");
        Click("UIComment", "OKBtn");
        PlayUntil("UIMessageBox");
        Click("UIMessageBox", "RightBtn");
        Play(0.5);

        Assert.Equal((Localization.Get("RateRewardMsg"), 100), (Windows.Front?.GetChildComponent<Label>("MessageLabel").Text, LocalUser.Current.Coins - before));
        // Once rated, the question comes neither on request nor at a later stage.
        Assert.Equal((false, false), (MapUI.Instance!.PopRate(), MapUI.Instance.CheckRatePop(82)));
    }

    /// <summary>As the dog proposes.</summary>
    /// <returns>The coins that the player then has.</returns>
    private int BreakPiggy()
    {
        // A line must be waiting for its target before the dialog is clicked.
        PlayUntil(() => DogSpeaks && LessonWindow.Current!.Awaited is not null);
        Click("UIFTUE", "DialogBoard");
        PlayUntil(() => !DogSpeaks);
        // Added up before the bank is opened, while its coins are still apart from the player's:
        // 500 owned and 200 saved make 700 expected.
        int coins = LocalUser.Current.Coins + PiggyManager.Instance!.CurrCoin;
        Click("UIPiggyBreak", "OpenBtn");
        PlayUntil("UIADVideoTip");
        Click("UIADVideoTip", "ButtonSure");
        return coins;
    }
}
