/*
 * Tells of a loss that leaves nothing but giving up. Each showing fills the shortfall part from
 * the current try and lets ShowReason choose the two texts; the one button wired here closes the
 * window and then calls UIGameEnd.GiveUp.
 */
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.Offers;
using Game.Play;

namespace Game.IngameUi;

/// <summary>Says why a stage is lost where there is no playing on.</summary>
public sealed class UIGameEndSpecial : UIWindow
{
    public override BackKey BackKey => BackKey.Dead;

    public override void OnCreate() => AddButtonClick("GiveUpBtn", OnEndGameClicked);

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        // Without a current try the goals and texts stay as they were.
        if (StageTry.Current is { } stage)
        {
            GetChildComponent<ShortfallBoard>("Shortfall").Show(Shortfall.Of(stage.Game));
            ShowReason(stage.Game.FailReason);
        }
    }

    /// <summary>Of any other reason it says nothing new.</summary>
    public void ShowReason(TGameFailReason reason)
    {
        if (reason is TGameFailReason.ScoreNotEnough or TGameFailReason.CanNotRestore)
        {
            // CanNotRestore takes the "stuck" pair of keys, ScoreNotEnough the pair about the
            // score.
            bool isStuck = reason == TGameFailReason.CanNotRestore;
            GetChildComponent<Label>("Title").Key = isStuck ? "UICanNotRestore" : "UINotEnoughScore";
            GetChildComponent<Label>("Reason").Key = isStuck ? "GameEndStuck" : "GameEndLowScore";
        }
    }

    private void OnEndGameClicked()
    {
        Close();
        UIGameEnd.GiveUp();
    }
}
