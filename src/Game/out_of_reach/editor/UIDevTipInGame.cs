using Engine.Ui;
using Game.App;

namespace Game.OutOfReach;

/// <summary>Six counters over a stage, for a developer to write into. Nothing in the game does.</summary>
public sealed class UIDevTipInGame : UIWindow
{
    private const int Counters = 6;

    private Label[] _lbls = [];

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Top;

    public override void OnCreate() => _lbls = [.. Enumerable.Range(1, Counters).Select(number => GetChild($"Collect{number}").Find<Label>("Label")!)];

    public override void OnShow() => Array.ForEach(_lbls, static label => label.Text = "0");
}
