using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;

namespace Game.BoardView;

/// <summary>Where a point is on the screen by now, in the two ways in which filters count.</summary>
internal sealed class FilterCenter(FlyPoint at)
{
    private Vector2 _onScreen = new(at.Offset.X, -at.Offset.Y);

    /// <summary>From 0, 0 at the left bottom corner to 1, 1 at the right top corner.</summary>
    public Vector2 InScreen(Node camera) => new Vector2(0.5f) + (FromMiddle(camera) / camera.Scene.Services.Screen.Size);

    /// <summary>The middle is 0.5, 0.5, and both count in widths of the screen.</summary>
    public Vector2 InWidths(Node camera) => new Vector2(0.5f) + (FromMiddle(camera) / camera.Scene.Services.Screen.Size.X);

    private Vector2 FromMiddle(Node camera)
    {
        if (at.Anchor.Exists())
        {
            _onScreen = camera.Get<Camera>()!.ToScreen(at.Anchor.ToWorld(at.Offset));
        }

        return (_onScreen - (camera.Scene.Services.Screen.Size / 2)) * new Vector2(1, -1);
    }
}
