/*
 * Compares what a player owns before entering a stage with what is left after leaving it by
 * Escape, by the close button or by a kill. BringAll prepares the streak and the boosters, Choose
 * puts boosters into the start slots, and LeaveBy does the leaving. Belongings and ReadSave take
 * the snapshots, the one of a few values, the other of nearly the whole save. The counterpart is
 * tested too: once a step is counted, everything is charged together.
 */
using System.Reflection;
using Game.App;
using Game.Board;
using Game.Config;
using Game.IngameUi;
using Game.Play;
using Game.Rewards;
using Game.Shop;
using Game.Tests.MapWindows;
using static Game.Shop.PurchasedItem;

namespace Game.Tests.Play;

/// <summary>Who leaves a stage before the first step has lost nothing of what they had, whichever way they leave.</summary>
public sealed class FreeExitTests : GameOnTheMap
{
    private const int Newest = 45;

    /// <summary>Entries of the save that go on with the clock.</summary>
    private static readonly string[] Clocks = ["GetHeartTime1", "PlayTime", "SteadyClockSeen"];

    private static GameUserItemManager Items => GameUserItemManager.Instance;

    /// <summary>
    /// Bombs joins the count with the end of the timed booster, to the minute; without a timed one
    /// nothing follows "until".
    /// </summary>
    private static (int Hearts, int Streak, int Steps, string Bombs, PurchasedItem Video) Belongings => (
        HeartManager.HeartCount, WinningStreak.Instance!.CurrentLevel, Items.GetItemCount(ItemPreGame_PlusStep),
        $"{Items.GetItemCount(ItemPreGame_AddBomb)} until {Items.GetTimeItem(ItemPreGame_AddBomb)?.EndTime:t}", GlobalVars.FreeStartStageItem);

    [Fact]
    public void AHundredVisitsLeaveTheSaveAsItWas()
    {
        BringAll();
        // One visit goes ahead of the snapshot, so that what a first visit may write once doesn't
        // show up as a difference.
        Visit();
        Dictionary<string, object> before = ReadSave();
        for (int visit = 0; visit < 100; visit++)
        {
            // The video's booster and the two chosen ones are on the board at each visit, so a
            // charge for any of them would soon run out or show in the save.
            Assert.Equal([PreGameSource.Free, PreGameSource.Chosen, PreGameSource.Chosen], Visit());
        }

        Dictionary<string, object> after = ReadSave();
        // Both directions are needed: the first finds new and changed entries, the second lost
        // ones. A changed value shows up twice, old and new.
        Assert.Equal([], after.Except(before).Concat(before.Except(after)));
    }

    [Theory]
    [InlineData("Escape")]
    [InlineData("the close button")]
    [InlineData("a kill")]
    public void TheFirstStepTakesItAllAtOnceAndNothingDoesBefore(string way)
    {
        BringAll();
        var brought = Belongings;
        EnterStage();
        PlayUntilBoard();
        LeaveBy(way);
        Assert.Equal(brought, Belongings);

        Choose();
        EnterStage();
        PlayUntilBoard();
        SwipeLikeTheBot();
        // A kill before StepsUsed rises would still be a leave before the first step, and nothing
        // would be charged.
        PlayUntil(() => StageTry.Current!.StepsUsed > 0);
        LeaveBy("a kill");
        // One step costs a heart, the streak, one PlusStep, the bombs and the video's booster.
        Assert.Equal((4, 0, 2, "0 until ", None), Belongings);
    }

    /// <summary>It would cover the question of whoever closes the program.</summary>
    [Theory]
    [InlineData(false, 5, 1)]
    [InlineData(true, 4, 0)]
    public void TheStepsOfALessonCostNothingBeforeItIsOver(bool isOver, int hearts, int steps)
    {
        DB.Open(SaveFolder);
        DB.SetInt("StageAvailableCount", 2);
        DB.SetInt("FinishedStageCount", 1);
        Start();
        PlayUntil("UILogin");
        Ledger.Grant(RewardValue.Item(ItemPreGame_PlusStep), "Test");
        Choose();
        EnterStage();
        PlayUntil(() => Windows.Get<UIFTUE>().Waits == LessonWait.Swap);
        Swipe(Windows.Get<UIFTUE>().Item!.from, Windows.Get<UIFTUE>().Item!.to);
        // A step has been used and the lesson already waits for the next swap, so the kill falls
        // inside the lesson unless it is skipped first.
        PlayUntil(() => StageTry.Current!.StepsUsed > 0 && Windows.Get<UIFTUE>().Waits == LessonWait.Swap);
        if (isOver)
        {
            Click("UIFTUE", "SkipBtn");
            Play(0.1);
        }

        LeaveBy("a kill");
        // Inside the lesson the heart and the one PlusStep are kept (5, 1); after the skip the
        // step already made is charged (4, 0).
        Assert.Equal((hearts, steps), (HeartManager.HeartCount, Items.GetItemCount(ItemPreGame_PlusStep)));
    }

    /// <summary>
    /// Slot 1 stays as it is: the rainbow comes by way of FreeStartStageItem and not as a chosen
    /// booster.
    /// </summary>
    private static void Choose()
    {
        GlobalVars.StartStageItem[0] = ItemPreGame_PlusStep;
        GlobalVars.StartStageItem[2] = ItemPreGame_AddBomb;
    }

    private static Dictionary<string, object> ReadSave()
    {
        // Each game that begins counts as played.
        LocalUser.Current.GameStatistics!.PlayCount = 0;
        BaseApplication.BaseSingleton.SaveRunning();
        // The field is found by its name at run time, so renaming it in DB breaks this line
        // without an error from the compiler.
        var save = (Dictionary<string, object>)typeof(DB).GetField("_values", BindingFlags.NonPublic | BindingFlags.Static)!.GetValue(null)!;
        // ToDictionary makes a copy; the live table would go on changing, and before and after
        // would be the same object.
        return save.ExceptBy(Clocks, static entry => entry.Key).ToDictionary();
    }

    /// <summary>On a Saturday after three wins in a row, with boosters for good, for an hour and for a video.</summary>
    private void BringAll()
    {
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        StartOnMap(Newest);
        Array.ForEach([1, 2, 3], static _ => WinningStreak.Instance!.RweardLevelUp());
        ScriptedStages.Replace(Newest, "mechanics/jelly");
        Ledger.Grant(CapsConfig.TranslateStrToRewards("item:0-3,item:12-1-1"), "Test");
        GlobalVars.FreeStartStageItem = ItemPreGame_AddEatColor;
        Choose();
    }

    /// <returns>What lay on the board.</returns>
    private PreGameSource[] Visit()
    {
        EnterStage();
        // Uses with another result than Applied are left out, so a booster that the stage refuses
        // would be missing here.
        PreGameSource[] uses = [.. PlayUntilBoard().Game.PreGameUses.Where(static use => use.Result == PreGameResult.Applied).Select(static use => use.Source)];
        LeaveBy("Escape");
        return uses;
    }

    /// <summary>
    /// Escape goes back to the map within the running game. The other two ways start the game
    /// again, so what the test reads afterwards comes from the save.
    /// </summary>
    private void LeaveBy(string way)
    {
        if (way == "Escape")
        {
            PlayUntil(static () => !Windows.IsVisible<UIStageTarget>());
            PressEscape();
            // Waits until the try is gone and loading is over, so that the next visit can begin
            // right away.
            PlayUntil(static () => StageTry.Current is null && !GlobalVars.IsLoading);
            return;
        }

        if (way == "the close button")
        {
            Assert.True(CloseProgram());
        }
        else
        {
            Kill();
        }

        Start();
        PlayUntil("UILogin");
    }
}
