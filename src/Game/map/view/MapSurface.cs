using System.Numerics;
using Engine.Scenes;
using Engine.Touch;

namespace Game.Map;

/// <summary>Lets a finger that came down anywhere on the map drag it, and the wheel roll it.</summary>
public sealed class MapSurface : Component, IDragTarget
{
    public bool CanDrag => Only<MapController>.Instance is not null;

    private static MapScroll Scroll => MapController.Instance.Scroll;

    /// <summary>The ground moves under the finger, so its place on the screen counts.</summary>
    private float FingerY => Scene.Touches.Pointer.GetValueOrDefault().Y;

    public bool OnHold(Vector3 at)
    {
        Scroll.OnDragStart(FingerY);
        return false;
    }

    public void OnDrag(Vector3 at) => Scroll.OnDrag(FingerY);

    public void OnLetGo() => Scroll.On_DragEnd();

    public void OnWheel(float notches) => Scroll.OnWheel(notches);
}
