using System.Numerics;
using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.Map;

/// <summary>Fills while a finger holds the map against its end, and then leads into the area beyond.</summary>
public sealed class UIChangeMapProgress : UIWindow
{
    private const float BodyY = 420;

    private Sprite ProgressImg => field ??= GetChildComponent<Sprite>();

    private bool _toNextMap;

    private int Target => MapController.Instance.CurrentMapIndex + (_toNextMap ? 1 : -1);

    public void ShowChangeProgress(bool toNextMap)
    {
        _toNextMap = toNextMap;
        GetChild("Body").Position = new Vector3(0, toNextMap ? BodyY : -BodyY, 0);
        GetChild("Arrow").Angle = toNextMap ? 0 : 180;
        GetChildComponent<Label>("Msg").Text = Localization.Get("GoToMap", Target + 1);
        ShowWindow();
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => ProgressImg.Fill = 0;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (uiWindowState == UIWindowStateEnum.PlayingHideEffect)
        {
            return;
        }

        if (Windows.Front is not null)
        {
            HideWindow(true);
        }
        else if ((ProgressImg.Fill += (float)Ticks.Seconds) >= 1)
        {
            HideWindow(true);
            MapController.Instance.Scroll.Travel(Target);
        }
    }
}
