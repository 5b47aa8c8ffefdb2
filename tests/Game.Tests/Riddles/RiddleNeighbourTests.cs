/*
 * Checks what riddle play does to missions, stars, streak and chase, and that riddle and map
 * stages keep their own boards. The first test notes the map's values with OfTheMap, wins three
 * riddle stages through PlayToAWin and compares the values again. Both tests press the real
 * buttons, so each step needs the window that the step before has left open.
 */
using Game.App;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Modes;
using Game.Play;
using Game.Rewards;

namespace Game.Tests.Riddles;

/// <summary>What a riddle's stages and boxes mean to the other features.</summary>
public sealed class RiddleNeighbourTests : RiddleGame
{
    private static MissionManager Chain => MissionManager.Instance!;

    [Fact]
    public void ThreeWinsAndABoxMoveMissionsAndStarsButNothingOfTheMap()
    {
        StartOnMap();
        OpenEverything();
        WinningStreak.Instance!.RweardLevelUp();
        ChasingManager.Instance!.CheckActive();
        MapPopManager.ClearMapPopWindow();
        // The first reward is due after one win, the second after three, and the last mission ends
        // only with the box's reward. Reload has to follow the save.
        CloudConfig.Save(new Dictionary<string, string> { ["Mission"] = "0 14 1 gold:1\n1 12 1 gold:1\n2 13 1,1 gold:1" }, version: 1);
        Chain.Reload();
        LocalUser.Current.StageStars.Set([.. Enumerable.Repeat(2, LocalUser.Current.FinishedStageCount)]);
        GlobalVars.CurStageNum = LocalUser.Current.StageAvailableCount;
        Assert.NotNull(StageInfoStrip.Tip);
        // Taken after all preparation, so only riddle play can make a difference.
        string before = OfTheMap();

        Riddles.OnRiddleStageClick(1);
        PlayToAWin(1);
        Assert.NotNull(Chain.GetMissionRewards(isDouble: false));
        PlayToAWin(2);
        Assert.Equal((2, false), (Chain.GetCurMissionProgress(), Chain.IsComplete));
        PlayToAWin(3);
        Assert.NotNull(Chain.GetMissionRewards(isDouble: false));
        Assert.Equal(before, OfTheMap());
        // 70 fits two stars on each of 35 finished stages; the riddle's stars come on top.
        Assert.Equal(70 + First.Status.StarSum, ArchivementManager.Instance!.GetArchivementById(ArchivementIDEnum.GetStarNum).getNum);

        Play(3);
        Click("UIRiddle", "OpenBoxBtn");
        // Waiting the time out isn't enough for the mission: it completes once the reward has been
        // fetched and confirmed.
        PassMinutes(120);
        Assert.False(Chain.IsComplete);
        Click("UIRiddle", "GetRewardBtn");
        Click("UIUnlockItem", "OKBtn");
        Assert.True(Chain.IsComplete);
        Assert.Empty(Faults);
    }

    [Fact]
    public void AStageOfTheMapNeverTakesTheBoardOfTheRiddleStageWithItsNumber()
    {
        StartOnMap();
        Riddles.OnRiddleStageClick(1);
        Click("UIRiddle", "Stage1Btn");
        PlayUntil("UIStageInfo");
        // Both stages have the number 1, so only the file name tells the boards apart.
        Assert.Equal(("RiddleLevel1", 1), (GlobalVars.CurStageData!.fileName, GlobalVars.CurStageData.LoadedStageNum));
        PressEscape();
        PressEscape();
        PlayUntilMap();

        MapController.Instance.ClickStage(1);
        PlayUntil("UIStageInfo");
        Assert.Equal("Level1", GlobalVars.CurStageData.fileName);
    }

    private static string OfTheMap()
    {
        LocalUser user = LocalUser.Current;
        ChasingDay chase = ChasingManager.Instance!.Day;
        // One string lets a single comparison cover all eight values, and a failure shows which
        // one moved.
        return string.Join(
            ' ',
            user.StageAvailableCount,
            user.FinishedStageCount,
            user.StageStars.Sum(),
            user.StageScores.Sum(),
            WinningStreak.Instance!.CurrentLevel,
            CollectionManager.Instance!.collectCount,
            chase.State.Value,
            chase.StartStageId.Value);
    }

    /// <summary>From the riddle's screen and back, on an easy board.</summary>
    private void PlayToAWin(int part)
    {
        string board = ConfigFiles.Find("Level2")!;
        // The versions keep rising: 1 for the missions, then 2, 3 and 4 for parts 1 to 3.
        CloudConfig.Save(new Dictionary<string, string> { [$"RiddleLevel{part}"] = board }, version: 1 + part);
        PlayUntil("UIRiddle");
        Click("UIRiddle", $"Stage{part}Btn");
        PlayUntil("UIStageInfo");
        Assert.False(Windows.IsVisible<UIChasingTip>());
        // The seed is ordered before PlayBtn is pressed, as the board comes up after that.
        ScriptedStages.OrderSeed(1);
        Click("UIStageInfo", "PlayBtn");
        PlayUntilBoard();
        WinStage();
        PlayUntil("UIRetry");
        Click("UIRetry", "NextLevelBtn");
    }
}
