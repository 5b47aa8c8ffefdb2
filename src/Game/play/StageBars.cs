using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Editor;
using Game.IngameUi;
using Game.Shop;

namespace Game.Play;

/// <summary>Lets the bars around the board come and go, and hands them what arrives from it.</summary>
internal sealed class StageBars(StageTry stage) : SilentListener
{
    public Position LastGetProgressPos { get; private set; } = new(GameArea.BlockCountX / 2, GameArea.BlockCountY / 2);

    private static UIGameBottom Bottom => Windows.Get<UIGameBottom>();

    private HeadBar Head => stage.Head;

    private bool IsInBonusPhase => stage.Game.Flow
        is TGameFlow.EGameState_BonusPhaseAnim or TGameFlow.EGameState_EndEatingSpecial or TGameFlow.EGameState_EndStepRewarding;

    public void Begin()
    {
        Head.Reset();
        Bottom.Reset();
        stage.View.Host = new BoardHost
        {
            GoalPlace = Head.GoalPlace,
            StepsPlace = Head.StepsPlace,
            ItemPlace = static id => Bottom.GetItemTransByItem((PurchasedItem)id),
            ColorItemPlace = static () => Bottom.ColorItemPlace,
            GoalLanded = Head.OnCollected,
            ItemLanded = static id => Bottom.OnItemArrived((PurchasedItem)id),
            Recovery = static () => GlobalVars.EditStageMode ? StageEditing.Recover : null,
            CameraEffects = true,
            Sounds = true,
        };
    }

    /// <summary>Board, bars, banner and lesson: what is seen in the first moments has its pictures before the loading screen goes.</summary>
    public void CallPictures()
    {
        Node[] first = [stage.View.Node, Head.UIObject, Bottom.UIObject, Windows.Get<UIStageTarget>().UIObject];
        foreach (Node node in stage.Lesson.IsRunning ? [.. first, Windows.Get<UIFTUE>().UIObject] : first)
        {
            foreach (Sprite sprite in node.AllBelow<Sprite>())
            {
                sprite.CallPicture();
            }
        }
    }

    /// <summary>There are no bars before play begins, and none come back when it is over. A lesson keeps the pause button back to its end, since it would do nothing.</summary>
    public void ShowUI()
    {
        if (!stage.Start.HasStarted || stage.Game.IsOver || GlobalVars.EditStageMode)
        {
            return;
        }

        Head.ShowWindow();
        if (StageEditing.IsTrial)
        {
            // It has no items to spend, and no map to leave for.
            return;
        }

        (IsInBonusPhase ? (UIWindow)Windows.Get<UIQuickEnd>() : Bottom).ShowWindow();
        if (stage.Lesson is { Holds: false, IsRunning: false })
        {
            HudManager.Instance.JustShowMainMenu();
        }
    }

    public void HideUI(bool hideHead)
    {
        Windows.CloseFront();
        if (hideHead)
        {
            Head.HideWindow(true);
        }

        Bottom.HideWindow(true);
        HudManager.Instance.HideAllItem(false);
        Windows.Get<UIQuickEnd>().HideWindow(true);
    }

    public void Clear()
    {
        Head.Clear();
        UIWindow[] all =
        [
            Head, Bottom, Windows.Get<UIStageTarget>(), Windows.Get<UIQuickEnd>(), Windows.Get<UIShowTime>(), Windows.Get<UIHurryUp>(),
            Windows.Get<UIBloomingTime>(),
        ];
        foreach (UIWindow window in all)
        {
            window.HideWindow(false);
        }
    }

    public override void ScoreAdded(int points, Position cell)
    {
        if (cell.IsAvailable())
        {
            LastGetProgressPos = cell;
        }

        Head.OnChangeProgress(points);
    }

    /// <summary>With the last one taken, help is over, though it still flies.</summary>
    public override void GoalCollected(int slot, TBlockColor kind, Position cell, Position eatPos, int flight)
    {
        if (stage.IsStageFinish)
        {
            Head.OnGoalsMet();
            Bottom.OnGoalsMet();
        }
    }

    public override void PhaseChanged(TGameFlow phase)
    {
        if (phase == TGameFlow.EGameState_BonusPhaseAnim)
        {
            stage.After(0, OfferSkip);
        }
    }

    /// <summary>The button that skips the bonus phase takes the place of the items.</summary>
    private void OfferSkip()
    {
        Bottom.HideUseItemState();
        if (Bottom.Visible)
        {
            Bottom.HideWindow(stage.WhileAlive(ShowSkip));
        }
        else
        {
            ShowSkip();
        }
    }

    private void ShowSkip()
    {
        if (IsInBonusPhase)
        {
            Windows.Get<UIQuickEnd>().ShowWindow();
        }
    }
}
