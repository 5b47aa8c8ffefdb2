using Game.App;

namespace Game.IngameUi;

/// <summary>Warns that five steps are left.</summary>
public sealed class UIHurryUp : UIWindow
{
    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Right;
}
