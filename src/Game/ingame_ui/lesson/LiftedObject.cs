using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.IngameUi;

/// <summary>
/// An object of another window while a lesson has borrowed it. It lies over the mask, and stays where it was on
/// the screen: an empty object keeps its place at home.
/// </summary>
internal sealed class LiftedObject
{
    private readonly Node _home;
    private readonly Node _layer;
    private readonly List<(Panel Panel, int Depth)> _panels;
    private PressReceiver? _receiver;
    private Action? _clicked;

    /// <param name="layer">Has the panel into which it is lifted.</param>
    public LiftedObject(Node target, Node layer)
    {
        Log.Info($"ChangeTargetPanel target = {target.Name} parent = {target.Parent!.Name}");
        Node = target;
        _layer = layer;
        _home = target.Parent.AddChild("Lifted");
        _home.Position = target.Position;
        _home.Scale = target.Scale;
        _home.SiblingIndex = target.SiblingIndex;
        target.SetParent(layer);
        layer.Jump();
        Follow();

        List<Panel> panels = target.AllBelow<Panel>();
        _panels = [.. panels.Select(panel => (panel, panel.Depth))];
        panels.ForEach(panel => panel.Depth = layer.Get<Panel>()!.Depth + 1);
    }

    public Node Node { get; }

    public bool CanBeClicked => Node.Get<BoxCollider>() is not null;

    /// <summary>Comes after what the object does itself. While somebody waits for its click, the Enter key leaves it to the finger.</summary>
    public void OnClick(Action clicked)
    {
        _clicked = clicked;
        _receiver = Node.GetOrAdd<PressReceiver>();
        _receiver.Enabled = true;
        _receiver.OnClickFunc += clicked;
    }

    /// <summary>Its window may move or shrink, and the screen may get another size. How large the object is below its parent is left to its own tweens.</summary>
    public void Follow()
    {
        if (!Node.Destroyed && !_home.Destroyed && Camera.Showing(_home) is { } there && Camera.Showing(Node) is { } here)
        {
            _layer.Scale = _home.Parent!.WorldScale / _layer.Parent!.WorldScale;
            _layer.WorldRotation = _home.Parent.WorldRotation;
            Vector3 place = there == here ? _home.WorldPosition : here.FromScreen(there.ToScreen(_home.WorldPosition));
            Node.WorldPosition = place with { Z = Node.Parent!.WorldPosition.Z };
        }
    }

    public void PutBack()
    {
        if (_receiver.Exists())
        {
            _receiver.OnClickFunc -= _clicked;
            _receiver.Enabled = false;
        }

        _panels.ForEach(lifted => lifted.Panel.Depth = lifted.Depth);
        if (_home.Destroyed)
        {
            Node.Destroy();
        }
        else if (!Node.Destroyed)
        {
            Log.Info($"RecoverTargetPanel target = {Node.Name} parent = {Node.Parent!.Name}");
            Node.SetParent(_home.Parent!);
            Node.Position = _home.Position;
            Node.Scale = _home.Scale;
            Node.SiblingIndex = _home.SiblingIndex;
        }

        _home.Destroy();
    }
}
