using Engine.Ui;
using Game.App;
using Game.Map;

namespace Game.Modes;

/// <summary>The owl announces a riddle that has arrived, and leads to it.</summary>
public sealed class UIUnlockRiddle : UIWindow
{
    public override void OnCreate() => AddButtonClick("OKBtn", OnOk);

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        if (RiddleManager.Instance?.JustArrived is { } riddle)
        {
            GetChildComponent<Label>("RiddleName").Key = riddle.Data.NameKey;
        }
    }

    private void OnOk()
    {
        Close();
        if (RiddleManager.Instance is { JustArrived: { } riddle } riddles)
        {
            // The player comes back to the new stage, wherever another feature has led the camera.
            MapController.Instance.TryMoveToArrivedStage();
            riddles.OnRiddleStageClick(riddle.Number);
        }
    }
}
