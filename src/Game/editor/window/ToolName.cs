using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Engine.Text;
using Engine.Ui;

namespace Game.Editor;

/// <summary>The name of the tool under the pointer, since most show only a picture.</summary>
internal sealed class ToolName(EditorControls controls, Node plate)
{
    private static readonly Vector2 BesidePointer = new(0, 44);

    private Vector2? _seen;

    /// <param name="camera">Sees the window.</param>
    public void Follow(Vector2? pointer, Camera camera)
    {
        if (pointer == _seen)
        {
            return;
        }

        _seen = pointer;
        string name = pointer is { } point ? controls.NameOf(plate.Scene.Touches.Under(point)?.Collider.Node) : "";
        plate.Active = name.Length > 0;
        if (plate.Active)
        {
            Texts texts = plate.Scene.Services.Texts;
            plate.GetBelow<Label>()!.Text = texts.Has(name) ? texts.Get(name) : name;
            Vector2 place = pointer.GetValueOrDefault() + BesidePointer;
            float half = plate.Get<Sprite>()!.Width / 2;
            place.X = Math.Min(place.X, plate.Scene.Services.Screen.Width - half);
            plate.WorldPosition = camera.FromScreen(place) with { Z = plate.WorldPosition.Z };
            plate.Jump();
        }
    }
}
