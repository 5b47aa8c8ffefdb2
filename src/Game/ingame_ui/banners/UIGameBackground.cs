using Game.App;

namespace Game.IngameUi;

/// <summary>The scene behind the board.</summary>
public sealed class UIGameBackground : UIWindow
{
    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public void ShowGameBackground() => ShowWindow();
}
