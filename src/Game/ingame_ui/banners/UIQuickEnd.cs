using Game.App;
using Game.Play;

namespace Game.IngameUi;

/// <summary>The button that skips the bonus phase.</summary>
public sealed class UIQuickEnd : UIWindow
{
    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Bottom;

    public override void OnCreate() => AddButtonClick("SkipBtn", static () => GameLogic.Singleton.QuickEnd());
}
