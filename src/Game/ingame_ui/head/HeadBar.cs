using System.Numerics;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.Editor;
using Game.Play;

namespace Game.IngameUi;

/// <summary>What every bar above the board has: steps and goals. How it shows the score is its own affair.</summary>
public abstract class HeadBar : UIWindow
{
    private int _lastStep;

    /// <summary>That of the try, or outside of one the usual.</summary>
    public static HeadBar Current => StageTry.Current?.Head ?? Windows.Get<UIGameHead>();

    public StepDisplay Steps { get; private set; } = null!;

    public GoalBoard Goals { get; private set; } = null!;

    public abstract ScoreRoll Roll { get; }

    /// <summary>The counter of the steps.</summary>
    public Node StepsPlace => Steps.Node;

    /// <summary>All of the bar, to be knocked.</summary>
    public Node TopBoard { get; private set; } = null!;

    /// <summary>It is coming or going.</summary>
    public bool IsSliding => uiWindowState is UIWindowStateEnum.PlayingShowEffect or UIWindowStateEnum.PlayingHideEffect;

    /// <summary>It slides, its score still rolls, or something flies to it.</summary>
    public bool IsBusy => IsSliding || Effects.IsBusy || (Visible && Roll.Current < Roll.Target);

    protected EffectScope Effects { get; } = new();

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Top;

    public override void OnCreate()
    {
        AddButtonClick("EditorBtn", UIStageEditor.Open);
        TopBoard = GetChild("TopBoard");
        Steps = new StepDisplay(UIObject);
        Goals = new GoalBoard(UIObject, LayoutOf(GameEnviroment.Instance.CurSkin), Effects);
    }

    public override void OnScreenChanged() => GetChild("Margin").Position = new Vector3(0, -BarMargin.Of(UIObject, most: 14), 0);

    public override void OnShow()
    {
        OnChangeStep(StageTry.Current?.Steps.Shown ?? 0);
        GetChild("EditorBtn").Active = GlobalVars.DeveloperMode;
    }

    public override void OnShowEffectPlayOver()
    {
        Goals.Reveal();
        base.OnShowEffectPlayOver();
    }

    /// <summary>A try has been set up.</summary>
    public virtual void Reset()
    {
        Clear();
        Goals.Reset(Goal.AllOf(StageTry.Current?.Game.Area.Stage));
        _lastStep = 0;
    }

    /// <summary>The try has ended: nothing more lands on the bar.</summary>
    public virtual void Clear() => Effects.Clear();

    /// <summary>The bar leaves for good. A star that lets others go first would set out over what comes next.</summary>
    public void HurryStars() => Effects.SetOut();

    /// <summary>The icon of a goal.</summary>
    public Node? GoalPlace(int slot) => Goals.Counters[slot] is { HasGoal: true } counter ? counter.Icon : null;

    public void OnChangeStep(int curStep)
    {
        bool playing = StageTry.Current is
        {
            IsStageFinish: false, Game.Flow: TGameFlow.EGameState_Playing or TGameFlow.EGameState_EffectTime or TGameFlow.EGameState_ResortAnim,
        };
        Steps.Show(curStep, playing);
        if (playing && curStep == StepDisplay.FewSteps && _lastStep == curStep + 1)
        {
            Windows.Get<UIGameBottom>().ShowTip();
        }

        _lastStep = curStep;
    }

    /// <param name="progress">Points that have come on top.</param>
    public abstract void OnChangeProgress(int progress);

    /// <summary>Something has landed on a goal.</summary>
    public virtual void OnCollected(int slot) => Goals.Collect(slot);

    /// <summary>Few steps are no worry any more.</summary>
    public virtual void OnGoalsMet() => Steps.Hurries = false;

    protected virtual HeadLayout LayoutOf(SkinName edition) => HeadLayout.Of(edition);
}
