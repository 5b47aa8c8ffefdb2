/*
 * Plays the Halloween and Christmas festivals through their real windows, from the title to the
 * map and into stages. A test first writes a save with StartOn, which also sets the day and starts
 * the game, then walks in with EnterFestival and looks at windows, coins and energy. Shortly after
 * entering, the map opens a reward that is due or else the UIStageInfo of the next stage, so many
 * tests wait for that window and close it before they go on. The number of finished stages in the
 * save decides which of the two comes.
 */
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Festivals;

public sealed class FestivalMapTests : FestivalGame
{
    [Theory]
    [InlineData(InHalloween, "Halloween", 5)]
    [InlineData(InAdvent, "Christmas", 4)]
    public void AClaimIsPaidOnceWhereverTheGameIsKilled(string day, string name, int finished)
    {
        // The game is killed twice: while the reward is still on show, and right after it was
        // taken. The first time nothing may have been paid and the reward must come again; the
        // second time the 10 coins must be kept and the next stage follows instead of the reward.
        string window = $"UI{name}Reward";
        StartOn(day, ($"Key_FinishStageId{name}", finished));
        EnterFestival();
        PlayUntil(window);
        Kill();

        Restart();
        Assert.Equal(100, Coins);
        EnterFestival();
        PlayUntil(window);
        Play(3);
        Click(window, "ButtonGetReward");
        PressEscape();
        Kill();

        Restart();
        EnterFestival();
        PlayUntil("UIStageInfo");
        Assert.Equal((110, finished + 1), (Coins, Manager.GetCurrentStageId()));
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(InHalloween, "Halloween", 5)]
    [InlineData(InAdvent, "Christmas", 3)]
    public void UntilARewardIsCaughtTheMenuTakesNoFingerAndTheMapsBarsMakeRoom(string day, string name, int finished)
    {
        StartOn(day, ($"Key_FinishStageId{name}", finished));
        UIWindow map = EnterFestival();
        PlayUntil($"UI{name}Reward");
        Play(1);
        Assert.False(MenuTakesAFinger());

        Claim();
        Play(0.5);
        // The reward has been taken but is still being caught, so the back key must not close the
        // map yet. Meanwhile the map's close button is faded out.
        PressEscape();
        Assert.Equal((true, true, 0), (HudManager.Instance.IsCatching, map.Visible, map.GetChildComponent<Sprite>("ButtonClose").Alpha));
        PlayUntil("UIStageInfo");
        // The first press closes the stage's window, the second leaves the festival map. Only then
        // does the menu take fingers again.
        PressEscape();
        PressEscape();
        PlayUntil(MenuTakesAFinger);

        bool MenuTakesAFinger() => Scene.Touches.ReachOf(HudManager.Instance.GetHudTransform("MainBtn")!).Possible;
    }

    [Theory]
    [InlineData(InHalloween, "SceneHalloween")]
    [InlineData(InAdvent, "SceneChristmas")]
    public void ItsStagesArePlayedBeforeItsOwnScene(string day, string scene)
    {
        StartOn(day);
        EnterFestival();
        EnterStage();
        PlayUntilBoard();
        Assert.Equal(scene, Windows.Get<UIGameBackground>().GetChildComponent<Sprite>("Background1").Picture);
        Assert.Empty(Faults);
    }

    [Fact]
    public void AChristmasResultShowsNoRanksOfAStageOfTheMap()
    {
        StartOn(InAdvent);
        // The scripted stage is won by a single move, which WinStage can then make without
        // depending on the festival's own stages.
        ScriptedStages.Replace(ScriptedStages.OfFestival, "trials/one-move");
        EnterFestival();
        EnterStage();
        WinStage();
        Play(1);
        Assert.False(WindowManager.IsVisible("UIRankBottom"));
    }

    [Fact]
    public void AGiftIsOfferedWhenAllBoxesAreTakenAndThenLossesAreFree()
    {
        // Marks the gifts of stages 3 and 6 and the star boxes at 12, 20 and 28 as taken. With 10
        // stages finished just the last gift is left, so Claim takes that one and pays 80 coins.
        StartOn(InAdvent, [("Key_FinishStageIdChristmas", 10), .. ((int[])[3, 6, 12, 20, 28]).Select(number => ($"Key_Had_RewardChristmas{number}", 1))]);
        EnterFestival();
        Claim();
        Play(2);
        // Nothing is left to win, so the loss costs no energy and the count stays at 3.
        Manager.LevelFail();
        Assert.Equal((180, null, 3), (Coins, PopUp, Manager.GetActivityEnergy()));

        Assert.Equal("Christmas_Quit_Free", Windows.Open<UIQuitGame>().GetChildComponent<Label>("LabelDes").Key);
    }

    [Fact]
    public void AfterABoxTheStarsSlideBackToWhatTheNextAsksFor()
    {
        // The gift of stage 3 is marked as taken, so that the window Claim waits for belongs to
        // the star box.
        StartOn(InAdvent, ("Key_FinishStageIdChristmas", 4), ("Key_Had_RewardChristmas3", 1));
        for (int stage = 0; stage < 4; stage++)
        {
            // Four stages with 3 stars each make 12, exactly what the first box asks for.
            Christmas.SetStageStars(stage, 3);
        }

        Christmas.newStarsCount = 0;
        GoalBar bar = EnterFestival().GetChildComponent<GoalBar>("SliderStars");
        Assert.Equal(("12/12", 1), (bar.Count!.Text, bar.Bar!.Value));
        Claim();
        // The text changes to the next goal at once while the bar still stands near its end. It
        // then slides to 12 / 20 = 0.6 within the second played below.
        PlayUntil(() => bar.Count.Text == "12/20");
        Assert.InRange(bar.Bar.Value, 0.9, 1);
        Play(1);
        Assert.Equal(0.6f, bar.Bar.Value);
    }

    [Theory]
    [InlineData(InHalloween)]
    [InlineData(InAdvent)]
    public void AMapThatIsLeftOpensNoStageAndLendsNoneToTheLevelMap(string day)
    {
        StartOn(day);
        FestivalMapWindow map = EnterFestival();
        map.OnClickLevel(2);
        StageData? festive = GlobalVars.CurStageData;
        Windows.CloseFront();
        // Showing the map again sets it to open the next stage after a moment. Leaving right away
        // must call that off, or the stage's window would appear over the level map.
        map.OnShow();
        PressEscape();
        Play(2);
        Assert.Equal((false, null, true), (Manager.isFestivalMode, PopUp, MapController.Instance.TakesInput));

        // A stage of the level map must load its own data, not go on with the festival stage
        // chosen before.
        GlobalVars.CurStageNum = 3;
        Windows.Open<UIStageInfo>();
        Assert.NotSame(festive, GlobalVars.CurStageData);
    }

    [Fact]
    public void TheBackKeyClosesWhatLiesOverTheMapBeforeTheMap()
    {
        StartOn(InAdvent);
        var map = (UIChristmasMap)EnterFestival();
        // The map opens this window on its own. It has to be out of the way first, or it would
        // take the back key meant for the reward board.
        PlayUntil("UIStageInfo");
        PressEscape();
        map.OnClickReward(0);
        Play(0.5);
        PressEscape();
        Assert.Equal((false, true), (map.GetChild("RewardBoard").Active, Manager.isFestivalMode));
        PressEscape();
        Assert.False(Manager.isFestivalMode);
    }

    [Fact]
    public void AnInvitationThatWaitedUntilTheMapWasLeftSaysThatItLeadsBack()
    {
        StartOn(InAdvent);
        EnterFestival();
        PlayUntil("UIStageInfo");
        PressEscape();
        // The invitation is asked for while the map is open, so it has to wait and comes up once
        // the back key has left the map.
        Christmas.ActivityPush();
        PressEscape();
        PlayUntil(nameof(UIChristmasPush));
        Assert.Equal("Christmas_GO", Windows.Get<UIChristmasPush>().GetChildComponent<Label>("BtMsg").Key);
    }

    [Fact]
    public void AnInvitationGoesWithItsFestivalWhichThenLeadsNowhere()
    {
        StartOn(InAdvent);
        EnterFestival();
        PlayUntil("UIStageInfo");
        PressEscape();
        PressEscape();
        PlayUntil(() => MapController.Instance.TakesInput);
        Windows.Open<UIChristmasPush>();
        Play(1);
        // Moves the clock past the season. The open invitation must close on its own, and asking
        // for the map afterwards ends in a message instead of a loading screen that never goes.
        TurnTo("2027-01-20");
        PlayUntil(() => PopUp is null);
        Manager.ShowFestivalMap();
        PlayUntil("UIMessageBox");
        Assert.False(Manager.isFestivalMode || GlobalVars.IsLoading);
    }

    [Fact]
    public void WithTwoLivesTheGiftBoardAndTheChosenStageStay()
    {
        StartOn(InAdvent, ("Christmas_Key_Energy_Count", 2));
        FestivalMapWindow map = EnterFestival();
        // Opens the board before the map brings up its next stage. That window must then stay
        // away, and the stage chosen below must not be set back.
        Click("UIChristmasMap", "Reward2");
        Christmas.currentStageId = 4;
        Play(2);
        Assert.Equal((true, 4, null), (map.GetChild("RewardBoard").Active, Christmas.currentStageId, PopUp));
    }

    [Fact]
    public void WithoutEnergyAStageLeadsToTheOfferAndWithoutCoinsThatLeadsToTheStore()
    {
        StartOn(InHalloween, ("Key_Energy_CountHalloween", 0), ("Coins", 29));
        FestivalMapWindow map = EnterFestival();
        Play(1);
        // No video will be available, so the click on it below must leave the energy at 0.
        NextAnswer<AdAnswer>.Order(AdAnswer.None);
        Click("UIHalloweenMap", "Level1");
        Play(0.5);
        Click("UIHalloweenMap", "ButtonWatchVideo");
        Play(1);
        Assert.Equal(0, Manager.GetActivityEnergy());
        // Closes the offer but not the map beneath it.
        PressEscape();
        Assert.True(map.Visible);
        Click("UIHalloweenMap", "ButtonAddEnergy");
        Play(0.5);
        // 29 coins are not enough, so the store opens and neither coins nor energy change.
        Click("UIHalloweenMap", "ButtonBuyEnergy");
        Assert.Equal(("UIStore", 0, 29), (PopUp, Manager.GetActivityEnergy(), Coins));

        Play(1);
        PressEscape();
        Assert.Equal((null, HudItem.None), (PopUp, HudManager.Instance.ShownItems));
    }

    [Theory]
    [InlineData(InHalloween, "Halloween", "Key_Energy_CountHalloween")]
    [InlineData(InAdvent, "Christmas", "Christmas_Key_Energy_Count")]
    public void AfterItsEndAFestivalSellsNothingAndLetsGoOfWhoHasNoTryLeft(string day, string name, string tries)
    {
        StartOn(day, ($"Key_Energy_Count{name}", 0), (tries, 0));
        // Puts the start of the season so far back that it ends in 10 minutes: start + length =
        // now + 10 minutes. The date goes straight into the save, so the game is started once more
        // to pick it up.
        DB.SetDate($"Key_User_Open_Date{name}", GlobalVars.TimeNow.AddMinutes(10) - Manager.CurrentActivity!.Config.season.Length);
        Restart();
        FestivalMapWindow map = EnterFestival();
        map.OnClickLevel(0);
        Play(1);
        Assert.True(map.GetChild("BuyEnergyPanel").Active);

        // The season ends while the offer is open. The offer must close unsold, which the 100
        // coins at the end prove, and without a try left the player is led back to the level map.
        Pass(10);
        PlayUntil("UIMessageBox");
        Assert.False(map.GetChild("BuyEnergyPanel").Active);
        PressEscape();
        PlayUntil(() => MapController.Instance.TakesInput);
        Assert.Equal((false, null, 100), (Manager.isFestivalMode, PopUp, Coins));
    }

    [Theory]
    [InlineData(InHalloween, "Halloween", "Key_Energy_CountHalloween", "Halloween_Quit_Des")]
    [InlineData(InAdvent, "Christmas", "Christmas_Key_Energy_Count", "Christmas_Quit_Des2")]
    public void WhoLeavesTheLastTryAfterTheEndReadsThatThereIsNoWayBack(string day, string name, string tries, string before)
    {
        StartOn(day, (tries, 1));
        DB.SetDate($"Key_User_Open_Date{name}", GlobalVars.TimeNow.AddMinutes(10) - Manager.CurrentActivity!.Config.season.Length);
        Restart();
        EnterFestival();
        // The same window warns with other words before and after the end, since the last try
        // can't be followed by another visit.
        Assert.Equal(before, Warning());
        PressEscape();
        Pass(10);
        Play(1);
        Assert.Equal("Festival_Quit_Over", Warning());

        static string Warning() => Windows.Open<UIQuitGame>().GetChildComponent<Label>("LabelDes").Key;
    }

    [Fact]
    public void ALossWithAResultIsChargedOnceAlsoByTheBackKeyAndShowsWhereItHappened()
    {
        StartOn(InHalloween, ("Key_FinishStageIdHalloween", 3));
        ScriptedStages.Replace(ScriptedStages.OfFestival, "trials/stuck");
        EnterFestival();
        EnterStage();
        PlayUntil(nameof(UIGameEndSpecial));
        Click(nameof(UIGameEndSpecial), "GiveUpBtn");
        PlayUntil("UIRetry");
        // Three stages were finished, so the loss happened at the fourth, and its icon wears the
        // hat.
        Assert.True(Windows.Get<UIHalloweenProgress>().GetChild("LevelIcon4/Hat").ActiveInTree);
        Assert.True(Windows.Get<UIHalloweenProgress>().GetChild("Treats").ActiveInTree);

        // Leaves the result by the back key instead of its button. Energy must drop by one and no
        // more, the progress falls back to 0, and the hearts of the level map are left alone.
        PressEscape();
        PlayUntil("UIHalloweenMap");
        Assert.Equal((4, 0, 5), (Manager.GetActivityEnergy(), Halloween.FinishedStageId, HeartManager.HeartCount));
        Assert.Empty(Faults);
    }

    [Fact]
    public void BelowAResultNoTreatBeckonsThatWasTakenBefore()
    {
        StartOn(InHalloween, ("Key_Had_RewardHalloween5", 1));
        Windows.Get<UIHalloweenProgress>().ShowWindow();
        Assert.False(Windows.Get<UIHalloweenProgress>().GetChild("Treats").Active);
    }
}
