using Engine.Ui;
using Game.App;

namespace Game.OutOfReach;

/// <summary>A form for what went wrong. Nothing is sent, so the wait ends when its time is up.</summary>
public sealed class UIReport : UIWindow
{
    private const float WaitSeconds = 10;

    public override void OnCreate()
    {
        AddButtonClick("OKBtn", static () => Windows.Get<UIWait>().StartWait(WaitSeconds, Localization.Get("WaitUploadReport"), null, null));
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnHide() => GetChildComponent<TextInput>("InputLabel").Value = "";
}
