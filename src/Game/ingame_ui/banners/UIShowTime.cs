using Game.App;

namespace Game.IngameUi;

/// <summary>Announces the bonus phase.</summary>
public sealed class UIShowTime : UIWindow
{
    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;
}
