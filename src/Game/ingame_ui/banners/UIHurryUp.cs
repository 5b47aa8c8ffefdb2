using System.Numerics;
using Game.App;

namespace Game.IngameUi;

/// <summary>Warns that five steps are left.</summary>
public sealed class UIHurryUp : UIWindow
{
    /// <summary>The middle of the sign where it stands beside the board, and how far it then reaches.</summary>
    private const float BesideBoard = 540;
    private const float RightEnd = 764;

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Right;

    /// <summary>A wide screen has no room above the board, and the player goes on while the sign stands.</summary>
    public override void OnScreenChanged() =>
        GetChild("Stop").Position = new Vector3(UIObject.Scene.Services.Screen.Width >= 2 * RightEnd ? BesideBoard : 0, 0, 0);
}
