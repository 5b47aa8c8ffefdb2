using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.Editor;

/// <summary>The name of the tool under the pointer, since most show only a picture.</summary>
internal sealed class ToolName
{
    private static readonly Vector2 BesidePointer = new(0, 44);

    /// <summary>The tools that put nothing on the board that has a word in a stage's file.</summary>
    private static readonly (string Tool, string Key)[] Deeds =
    [
        ("GridNoneBtn", "EditTapHole"), ("GridNormalBtn", "EditTapPlain"), ("EatBlock", "EditTapEat"), ("HelpBtn", "EditTipHint"),
        ("ResortBtn", "EditTipShuffle"), ("ClearFlagBtn", "EditTipReset"), ("CloseBtn", "EditTipPlay"), ("GridClearBtn", "EditTipClear"),
        ("CollectJellyBtn", "EditTipJelly"), ("CancelGen", "EditTipNoBirth"),
    ];

    private readonly EditorControls _controls;
    private readonly Node _plate;
    private Vector2? _seen;

    public ToolName(EditorControls controls, Node plate)
    {
        _controls = controls;
        _plate = plate;
        Array.ForEach(Deeds, deed => controls.Name(controls[deed.Tool], deed.Key));
    }

    /// <param name="camera">Sees the window.</param>
    public void Follow(Vector2? pointer, Camera camera)
    {
        if (pointer == _seen)
        {
            return;
        }

        _seen = pointer;
        string name = pointer is { } point ? _controls.NameOf(_plate.Scene.Touches.Under(point)?.Collider.Node) : "";
        _plate.Active = name.Length > 0;
        if (_plate.Active)
        {
            Texts texts = _plate.Scene.Services.Texts;
            _plate.GetBelow<Label>()!.Text = texts.Has(name) ? texts.Get(name) : name;
            Vector2 place = pointer.GetValueOrDefault() + BesidePointer;
            float half = _plate.Get<Sprite>()!.Width / 2;
            place.X = Math.Min(place.X, _plate.Scene.Services.Screen.Width - half);
            _plate.WorldPosition = camera.FromScreen(place) with { Z = _plate.WorldPosition.Z };
            _plate.Jump();
        }
    }
}
