/*
 * Lists the riddles whose unlock stage the game's total stage count includes, and scrolls to the
 * one that matters most. OnShow rebuilds the rows each time and hands each its riddle with
 * OnPlayClick, which passes a click on to RiddleManager.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;

namespace Game.Modes;

/// <summary>The list of all riddles, with what each of them waits for.</summary>
public sealed class UIRiddleRetry : UIWindow
{
    private ScrollView DragView => field ??= GetChildComponent<ScrollView>();

    private RowList<RiddleRow> _list = null!;

    public override void OnCreate()
    {
        _list = new RowList<RiddleRow>(GetChildComponent<ScrollList>("DragView"), static node => node.Get<RiddleRow>()!);
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide(0.84f);

    public override void OnShow()
    {
        // A lesson points at the first row.
        DragView.Locked = GlobalVars.InMapFTUE || Windows.IsVisible<UIFTUE>();
        if (DragView.Locked)
        {
            _list.Rewind();
        }

        // Without a manager the list is empty.
        Riddle[] riddles = [.. RiddleManager.Instance?.Riddles.Where(static riddle => riddle.Data.unlockStage <= CapsConfig.TotalStageCount) ?? []];
        _list.Show(riddles, (row, riddle) => row.Follow(riddle, OnPlayClick));
        if (!DragView.Locked)
        {
            // The first match of the strongest rule wins: with EMPTY, LOCKED and then a waiting
            // box, the list begins at index 2, not 1.
            Riddle? next = Array.Find(riddles, static riddle => riddle.HasBoxWaiting)
                ?? Array.Find(riddles, static riddle => riddle.State == RiddleManager.LevelState.LOCKED)
                ?? Array.Find(riddles, static riddle => riddle.State != RiddleManager.LevelState.EMPTY);
            // If no riddle fits, IndexOf gives -1, and the list begins at the top.
            _list.BeginAt(Math.Max(Array.IndexOf(riddles, next), 0));
        }
    }

    /// <summary>Whatever the list was opened from has no place over a riddle either.</summary>
    private void OnPlayClick(Riddle riddle)
    {
        // A riddle that hasn't arrived leaves the pop-ups open, yet its click still reaches the
        // manager.
        if (riddle.State != RiddleManager.LevelState.NOT_ARRIVED)
        {
            Windows.State!.DropPopUpWindows();
        }

        RiddleManager.Instance?.OnRiddleStageClick(riddle.Number);
    }
}
