using Engine.Motion;
using Engine.Scenes;
using Game.App;

namespace Game.IngameUi;

/// <summary>The scene behind the board. It covers a screen of any shape, and steps back while an item is aimed.</summary>
public sealed class UIGameBackground : UIWindow
{
    private Tween? _dimmer;

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public void ShowGameBackground()
    {
        bool isBay = GlobalVars.CurAppFlow is TAppFlow.GameMode_Normal or TAppFlow.GameMode_Riddle;
        (Node bay, Node ice) = (GetChild("Background1"), GetChild("Background2"));
        (bay.Active, ice.Active) = (isBay, !isBay);
        _dimmer = (isBay ? bay : ice).Find<Tween>("Dimmer");
        _dimmer?.StopAtStart();
        ShowWindow();
    }

    public void ShowDark() => _dimmer?.PlayForward();

    public void ShowLight() => _dimmer?.PlayBackward();
}
