/*
 * Tests the window shown before a stage is played: its play button, boosters, video offer, the
 * strip below it and its dress for festivals and riddles. Several tests enter through Open, which
 * puts a known board behind the stage and waits for the window. They then change shared state in
 * LocalUser, GlobalVars or the managers, call OnShow or press a button, and read the window's
 * nodes. Window is looked up on each use, so it still finds the right one after a Kill and another
 * Open.
 */
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.Booking;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Play;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Game.Tests.MapWindows;

public sealed class StageInfoTests : GameOnTheMap
{
    private static UIStageInfo Window => Windows.Get<UIStageInfo>();

    /// <summary>
    /// Whether the video button and the countdown to the next video are shown. Both are false while
    /// a booster won by a video is still unused.
    /// </summary>
    private static (bool Offer, bool Countdown) Shown => (Window.GetChild("AdBtn").Active, Window.GetChild("GiftTips").Active);

    [Fact]
    public void PlayPressedTwiceTakesOneHeart()
    {
        Open(9);
        Window.OnPlayClicked();
        Window.OnPlayClicked();
        PlayUntilBoard();
        // Five hearts less one leaves 4; a second charge would leave 3.
        Assert.Equal((4, null), (HeartManager.HeartCount, PopUp));
    }

    [Fact]
    public void AStageWithoutAFileSaysSoAndCostsNothing()
    {
        StartOnMap(9);
        // No stage file has this name, so loading fails at the click, before a heart is taken.
        ScriptedStages.Replace(9, "nowhere");
        Map.OnStageClicked(9);
        Assert.Equal(("UIMessageBox", 5), (PopUp, HeartManager.HeartCount));

        PressEscape();
        Assert.Null(PopUp);
        Assert.Contains(Faults, fault => fault.StartsWith("Error loading stage 9 "));
    }

    [Fact]
    public void LockedAndFreeBoostersIgnoreAFinger()
    {
        Open(12);
        ItemTimeLimitManager.Instance.SetItemTimeLimit(PurchasedItem.ItemPreGame_AddEatColor, 30);
        // The window was open before the time limit was set, so it is shown again to take it up.
        Window.OnShow();
        // Toggle counts from zero and the nodes from one: Toggle(1) belongs to State2 and
        // Toggle(2) to Item3Icon.
        BoosterChoice.Toggle(1);
        BoosterChoice.Toggle(2);

        Assert.Equal(("CheckSelectFree", "ItemPreGame_Locked"), (Picture("State2"), Picture("Item3Icon")));
        Assert.All(GlobalVars.StartStageItem, item => Assert.Equal(PurchasedItem.None, item));
        Assert.Equal("UIStageInfo", PopUp);

        // Its time is over while the player still looks.
        Scene.Clock.MoveCalendar(TimeSpan.FromMinutes(31));
        // 31 minutes exceed the limit of 30, and a single tick must change the picture without
        // another OnShow.
        Loop.Tick();
        Assert.Equal("CheckBg", Picture("State2"));

        static string Picture(string name) => Window.GetChildComponent<Sprite>(name).Picture;
    }

    [Fact]
    public void WhatTheGiftBoxOverItGaveIsCounted()
    {
        Open(9);
        // The grant falls between HideEffect and ShowEffect, as when another window lies on top,
        // so the slot must read its count again on return.
        Window.HideEffect();
        Ledger.Grant(new GameRewards(RewardValue.Item(PurchasedItem.ItemPreGame_PlusStep, 2)), "Test");
        Window.ShowEffect();
        Assert.Equal("2", Window.UIObject.AllBelow<BoosterSlot>()[0].Count.Text);
    }

    [Fact]
    public void AVideosBoosterOutlastsKillsAndIsUsedOnce()
    {
        Open(41);
        Click("UIStageInfo", "AdBtn");
        PlayUntil("UIADVideoTip");
        Click("UIADVideoTip", "ButtonSure");
        PlayUntil("UIMessageBox");
        // The test doesn't fix which booster the video gives, so it remembers the one won to find
        // it again after the kill.
        PurchasedItem won = GlobalVars.FreeStartStageItem;
        Kill();

        Open(41);
        Assert.Contains(won, BoosterChoice.Items);
        Assert.Equal((won, (false, false)), (GlobalVars.FreeStartStageItem, Shown));
        Click("UIStageInfo", "PlayBtn");
        Assert.Single(PlayUntilBoard().Game.PreGameUses);
        // The booster is spent by now, so the second kill must not bring it back, while the offer
        // of a video returns.
        PlayMove();
        Kill();

        Open(41);
        Assert.Equal((PurchasedItem.None, (true, false)), (GlobalVars.FreeStartStageItem, Shown));
    }

    [Fact]
    public void TheNextVideoIsCountedDownUntilItsButtonComesBack()
    {
        Open(41);
        LocalUser.Current.PayScore = 2;
        // The last video was 179 seconds ago, so the countdown still runs. Playing 1.1 seconds
        // makes it 180.1, past the end of the wait.
        LocalUser.Current.LastWatchGiftTick = GlobalVars.TimeNow.AddSeconds(-179).Ticks;
        Window.OnShow();
        Assert.Equal((false, true), Shown);
        Play(1.1);
        Assert.Equal((true, false), Shown);
    }

    [Fact]
    public void TheStripBelowFollowsProgressLoginAndEvents()
    {
        StartOnMap(9);
        (int Stage, bool Online, bool TimeStages, string? Strip)[] cases =
        [
            (12, false, false, "UIGiftGuide"),
            (13, false, false, null),
            (12, true, false, "UIGiftGuide"),
            (13, true, false, "UIRankBottom"),
            (29, true, true, "UIRankBottom"),
            (30, true, true, "UITimeStage"),
            (30, false, true, null),
            (31, false, true, "UITimeStage"),
        ];

        // Each case sets stage, login and time stages anew, so none depends on the one before.
        // With the first time stage at 33, its strip is expected from stage 30 when online and
        // from 31 when offline.
        Assert.All(cases, each =>
        {
            LocalUser.Current.StageAvailableCount = GlobalVars.CurStageNum = each.Stage;
            CloudLoginManager.Instance!.ChangeLoginState(each.Online ? KiiLoginState.LoginSuccess : KiiLoginState.OffLine);
            TimeStageSave.Load(each.TimeStages ? [33, 36, 40] : []);
            Assert.Equal(each.Strip, StageInfoStrip.Bottom?.prefabName);
        });
    }

    [Theory]
    [InlineData(KiiLoginState.LoginSuccess, "UIRankBottom")]
    [InlineData(KiiLoginState.OffLine, null)]
    public void WhoHadTheGiftBoxesOnAnotherMachineIsPromisedNone(KiiLoginState login, string? strip)
    {
        StartOnMap(9);
        GlobalVars.CurStageNum = 9;
        CloudLoginManager.Instance!.ChangeLoginState(login);
        // Stage 9 would otherwise promise a gift box, as stage 12 does in the cases above. Once
        // the boxes are skipped, the strip depends on the login alone, and the result of a lost
        // stage must show the same one.
        GiftBox.Skip();
        var lost = new StageOutcome(9, TGameFailReason.StepLimit, Score: 0, Stars: 0);
        Assert.Equal((strip, strip), (StageInfoStrip.Bottom?.prefabName, ResultStrip.For(lost)?.prefabName));
    }

    [Fact]
    public void StripAndTipComeAndGoWithTheWindow()
    {
        Open(31);
        // Closed first, so that the chase and the time stages are in place when the window opens
        // again.
        PressEscape();
        TestWeek.SetChase(ChasingState.GetBox, start: 28);
        TimeStageSave.Load([33, 36, 40]);

        Map.OnStageClicked(31);
        Play(0.5);
        Assert.Equal((true, true), (WindowManager.IsVisible("UITimeStage"), WindowManager.IsVisible("UIChasingTip")));

        // The old strip must leave when another takes its place, and closing the window must then
        // take the new strip and the tip along.
        Window.ChangeBottom(Windows.Get<UIRankBottom>());
        Play(0.5);
        Assert.Equal((false, true), (WindowManager.IsVisible("UITimeStage"), WindowManager.IsVisible("UIRankBottom")));

        Click("UIStageInfo", "CloseBtn");
        Play(0.5);
        Assert.Equal((false, false), (WindowManager.IsVisible("UIRankBottom"), WindowManager.IsVisible("UIChasingTip")));
    }

    [Fact]
    public void AFestivalsStageShowsItsOwnStarsAndTakesNoHeart()
    {
        StartOnMap(15);
        FestivalManager festival = FestivalManager.Instance!;
        festival.SetCurrentActivity(FestivalType.Christmas);
        festival.isFestivalMode = true;
        festival.CurrentActivity!.currentStageId = 3;
        // The stars lie at index 2 for stage 3, since the index counts from zero. Two stars light
        // ActivityStar2 and leave ActivityStar3 dark.
        festival.CurrentActivity.SetStageStars(2, 2);
        Map.OnStageClicked(15);
        PlayUntil("UIStageInfo");

        string[] dress = ["WindowTitle", "ActivityTitle", "StarBoard1", "StarPanel", "ActivityStar2", "ActivityStar3", "Horn2", "Horn3"];
        Assert.Equal(["ActivityTitle", "ActivityStar2", "Horn3"], dress.Where(name => Window.GetChild(name).ActiveInTree));
        Click("UIStageInfo", "PlayBtn");
        PlayUntilBoard();
        // All five hearts are still there, where a normal stage would have left 4.
        Assert.Equal(5, HeartManager.HeartCount);
    }

    [Fact]
    public void ARiddlesStageIsShownPlayedTriedAgainAndLeft()
    {
        StartOnMap(25);
        // Level 2 of riddle stage 2 is the fifth riddle, so its file is RiddleLevel5 and its stars
        // lie at index 4. Restore makes the saved file current.
        CloudConfig.Save(new Dictionary<string, string> { ["RiddleLevel5"] = ConfigFiles.FindBuiltIn("trials/fenced")! }, version: 3);
        CloudConfig.Restore();
        RiddleManager.Instance!.CurStageNum = 2;
        RiddleManager.Instance.CurSubLevel = 2;
        LocalUser.Current.RiddleStars[4] = 2;
        GlobalVars.CurAppFlow = TAppFlow.RiddleScreen;
        GlobalVars.CurStageNum = CapsConfig.HardStages[0].StageNum;
        UIStageInfo.PopUp();
        PlayUntil(() => Window.GetChild("Star2").Active);

        string[] dress = ["WindowTitle", "UIStageInfoRiddle", "StarBoard1", "Horn2", "Horn3", "AdBtn"];
        Assert.Equal(["UIStageInfoRiddle", "Horn3", "AdBtn"], dress.Where(name => Window.GetChild(name).ActiveInTree));
        Assert.Equal(Localization.Get("RiddleLevel2"), Window.GetChildComponent<Label>("StageLabel").Text);
        Click("UIStageInfo", "PlayBtn");
        StageTry first = PlayUntilBoard();
        Assert.Equal((TAppFlow.GameMode_Riddle, "RiddleLevel5", 4), (GlobalVars.CurAppFlow, GlobalVars.CurStageData!.fileName, HeartManager.HeartCount));

        // Opened from within the riddle, the window must start a new try in the same mode and take
        // another heart, from 4 to 3.
        UIStageInfo.PopUp();
        PlayUntil("UIStageInfo");
        Click("UIStageInfo", "PlayBtn");
        Assert.NotSame(first, PlayUntilBoard());
        Assert.Equal((TAppFlow.GameMode_Riddle, 3, null), (GlobalVars.CurAppFlow, HeartManager.HeartCount, PopUp));

        UIStageInfo.PopUp();
        PlayUntil("UIStageInfo");
        Click("UIStageInfo", "CloseBtn");
        PlayUntilMap();
        Assert.Empty(Faults);
    }

    /// <summary>
    /// Replaces the stage's file before the click, because the click already loads the stage and a
    /// missing file would bring a message box instead of this window.
    /// </summary>
    private void Open(int stage)
    {
        StartOnMap(stage);
        ScriptedStages.Replace(stage, "mechanics/jelly");
        Map.OnStageClicked(stage);
        PlayUntil("UIStageInfo");
    }
}
