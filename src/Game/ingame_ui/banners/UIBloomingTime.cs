using Game.App;

namespace Game.IngameUi;

/// <summary>Praises a long chain of matches.</summary>
public sealed class UIBloomingTime : UIWindow
{
    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;
}
