using Engine.Ui;
using Game.App;

namespace Game.Events;

/// <summary>Beside the window of the newest stage: how far it is to the key, and how long that waits.</summary>
public sealed class UIChasingTip : UIWindow
{
    private static ChasingManager Chase => ChasingManager.Instance!;

    public override void OnCreate() => GetChildComponent<Countdown>("LabelCountDown").Left = static () => Chase.GetKeyActiveCountDown();

    public override void OnScreenChanged() => ShrinkWhenWide(WeeklyWindows.WideScale);

    public override void OnShow()
    {
        // A key that has grown back may lie on the newest stage, which is still to be won.
        int stages = Math.Max(1, Chase.GetKeyStageId() - WeeklyEvents.NewestStage);
        GetChildComponent<Label>("LabelStageCount").Text = $"{stages}";
        GetChildComponent<Label>("LabelDes").SetKey(stages > 1 ? "Chasing_LevelsLeft" : "Chasing_LevelLeft");
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!Chase.IsKeyInTime())
        {
            HideWindow(bShowEffect: true);
        }
    }
}
