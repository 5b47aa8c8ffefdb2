/*
 * Checks what beginning a stage costs and what it leaves alone: hearts, chosen boosters, the
 * running try and the events sent to analytics. The tests bring the game into a stage, change the
 * save, the level list or the start slots, and then call RestartStage or EnterStage. Boosters act
 * in the game model first, then in the view, and are charged with the first move, so the asserts
 * follow that order.
 */
using Game.App;
using Game.Board;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Play;

public sealed class StageEntryTests : HeadlessGame
{
    private const PurchasedItem Steps = PurchasedItem.ItemPreGame_PlusStep;
    private const PurchasedItem Rainbow = PurchasedItem.ItemPreGame_AddEatColor;
    private const PurchasedItem Bombs = PurchasedItem.ItemPreGame_AddBomb;
    private const PurchasedItem None = PurchasedItem.None;

    [Fact]
    public void AStageThatCantBeLoadedCostsNothing()
    {
        StageTry stage = StartInStage("trials/fenced");
        // Stage 6 now points to a file that doesn't exist, so the restart has to fail.
        ScriptedStages.Replace(6, "nowhere");
        RestartStage(6);

        // The failed restart has neither moved the stage number from 5 nor taken a second heart,
        // and the old try goes on.
        Assert.Equal(("UIMessageBox", 5, 4), (PopUp, GlobalVars.CurStageNum, HeartManager.HeartCount));
        Assert.Same(stage, StageTry.Current);
    }

    [Fact]
    public void WithoutAHeartTheWindowForHeartsLeadsOn()
    {
        DB.Open(Folder);
        DB.SetInt("HeartCount", 0);
        Start();
        PlayUntil("UINoMoreHearts");
        Play(1);
        Assert.Null(StageTry.Current);

        // The one heart granted here goes into the next entry, hence 0 afterwards and
        // UINoMoreHearts at the restart.
        Ledger.GrantHearts(1, "Test");
        Windows.State!.PopUpStageInfo();
        EnterStage();
        PlayUntil(() => StageTry.Current is { Start.HasStarted: true });
        Assert.Equal((0, null), (HeartManager.HeartCount, PopUp));
        Assert.False(Windows.IsVisible<UILogin>());

        RestartStage(1);
        Assert.Equal("UINoMoreHearts", PopUp);
        Assert.Empty(Faults);
    }

    /// <summary>This one takes no rainbow.</summary>
    [Fact]
    public void ChosenBoostersAreSpentWhereTheStageTakesThem()
    {
        const int Number = 9;
        StartInStage("trials/fenced", Number);
        GameUserItemManager items = GameUserItemManager.Instance;
        PurchasedItem[] all = [Steps, Rainbow, Bombs];
        // One of each is owned, so a booster that is spent shows as 0 and one that is left as 1.
        Array.ForEach(all, item => items.RefreshItem(item, 1));
        all.CopyTo(GlobalVars.StartStageItem, 0);
        RestartStage(Number);
        StageTry stage = StageTry.Current!;

        // The game has its three extra steps at once, while the counter still shows 20 and reaches
        // 23 only when they have arrived.
        Assert.Equal((23, 20), (stage.Game.StepsLeft, stage.Steps.Shown));
        // The same holds for the bombs: they are set in the game, but the pieces on the view still
        // look normal.
        Assert.All(stage.Game.PreGameUses.SelectMany(use => use.Cells), cell => Assert.Equal(TSpecialBlock.Normal, stage.View.Pieces.At(cell)!.Face.Special));

        Play(5);
        Assert.Equal(23, stage.Steps.Shown);
        Assert.Null(stage.View.FindFault());

        PlayMove();
        // The charge comes with the first move. The rainbow, which the stage didn't take, is still
        // owned and still chosen.
        Assert.Equal([0, 1, 0], all.Select(items.GetItemCount));
        Assert.Equal([None, Rainbow, None], GlobalVars.StartStageItem);
        Assert.Equal(2, stage.Statistics.useItemCount);
    }

    [Fact]
    public void AnalyticsHearOfTheStartAndTheWinOfANewStage()
    {
        StartInStage("trials/one-move", steps: 1);
        // Empties the log, so that the events of the first start don't mix with those of the
        // restart.
        TakeLog();
        RestartStage(5);
        WinStage();

        // The stage goes by two names in the log, and entries with neither are dropped. The list
        // also fixes the order in which the events are sent.
        Assert.Equal(
            ["progression Start", "level start TamsyLevel005", "mission begun TamsyLevel005", "mission completed TamsyLevel005", "progression Complete", "level complete TamsyLevel005"],
            TakeLog().Where(entry => entry.Values.Any(value => value.Value is "TamsyLevel005" or "NormalStage005")).Select(entry => $"{entry.Event} {entry.Values[0].Value}"));
    }
}
