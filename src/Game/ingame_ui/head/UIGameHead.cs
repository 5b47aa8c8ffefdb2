using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Play;

namespace Game.IngameUi;

/// <summary>The bar above the board: steps, goals and score.</summary>
public sealed class UIGameHead : UIWindow
{
    /// <summary>The counter of the steps.</summary>
    public Node StepsPlace => GetChild("MoveStep");

    /// <summary>All of the bar, to be knocked.</summary>
    public Node TopBoard => GetChild("TopBoard");

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Top;

    public override void OnShow() => OnChangeStep(StageTry.Current?.Steps.Shown ?? 0);

    /// <summary>A try has been set up.</summary>
    public void Reset()
    {
    }

    /// <summary>The icon of a goal.</summary>
    public Node? GoalPlace(int slot) => TopBoard;

    public void OnChangeStep(int curStep) => StepsPlace.Get<Label>()!.Write($"{curStep}");

    /// <param name="progress">Points that have come on top.</param>
    public void OnChangeProgress(int progress)
    {
    }

    /// <summary>Something has landed on a goal.</summary>
    public void OnCollected(int slot)
    {
    }

    /// <summary>With 3, lifts the goals over the mask of a lesson.</summary>
    public void SetHighLight(int highLightUI, bool bHighLight)
    {
    }

    /// <summary>The goals are met: a step more is of no use now.</summary>
    public void OnGoalsMet()
    {
    }
}
