using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Foundation;

namespace Engine.Touch;

/// <summary>
/// A finger that is on the screen, and what it does to the objects under it. Places are design units from
/// the left top corner, y down.
/// </summary>
internal sealed class Finger(int index, Vector2 start)
{
    /// <summary>A finger that moves no further than this is still tapping.</summary>
    private const float TapSlack = 10;

    private readonly Vector2 _start = start;
    private Camera? _camera;
    private BoxCollider? _pressed;
    private Component? _held;
    private bool _over;
    private bool _drags;

    public int Index => index;

    public Vector2 At { get; private set; } = start;

    /// <summary>It came down too soon to mean what lies there, and does nothing unless it swipes.</summary>
    public bool HeldBack { get; set; }

    /// <summary>It has moved too far to tap.</summary>
    public bool Swipes { get; private set; }

    /// <summary>It came down on a widget, or left the screen over one.</summary>
    public bool OverWidget { get; private set; }

    /// <summary>What it pressed has moved from under it, as a button that is still on its way in does, and so wasn't clicked.</summary>
    public bool Missed { get; private set; }

    /// <summary>The nearest thing here or above that a finger could drag now.</summary>
    public static Component? FindDragTarget(Node? node)
    {
        for (; node is not null; node = node.Parent)
        {
            foreach (Component component in node.Components)
            {
                if (component is IDragTarget { CanDrag: true } && component.Running)
                {
                    return component;
                }
            }
        }

        return null;
    }

    /// <summary>To everything on its object that wants to know.</summary>
    public static void Tell(BoxCollider collider, Action<ITouchTarget> what)
    {
        IReadOnlyList<Component> components = collider.Node.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is ITouchTarget target && components[i].Running)
            {
                Guarded(components[i], () => what(target));
            }
        }
    }

    /// <param name="swipes">It is on its way already, and so may drag but not press.</param>
    public void Press(in TouchHit hit, bool swipes)
    {
        OverWidget = !hit.Camera.Perspective;

        // The mouse's other buttons are fingers for the board only.
        if (index != 0)
        {
            return;
        }

        _camera = hit.Camera;
        _held = FindDragTarget(hit.Collider.Node);
        if ((_held is not null && Hold(_held)) || swipes)
        {
            return;
        }

        _pressed = hit.Collider;
        _over = true;
        Tell(_pressed, static target => target.OnPress(true));
    }

    public bool WouldSwipe(Vector2 to) => Vector2.Distance(_start, to) > TapSlack;

    public void Move(Vector2 to)
    {
        At = to;
        Swipes |= WouldSwipe(to);
        if (Swipes && !_drags && _held is { Running: true })
        {
            _drags = true;
            LetGo();
        }

        if (_drags)
        {
            Drag();
        }
        else if (_pressed is { Running: true } pressed)
        {
            bool over = pressed.Meets(_camera!.RayThrough(At), out _);
            if (over != _over)
            {
                _over = over;
                Tell(pressed, over ? static target => target.OnOver(true) : static target => target.OnOver(false));
            }
        }
    }

    public void Release(TouchHit? hit)
    {
        OverWidget |= hit is { Camera.Perspective: false };
        if (_held is { Running: true } held)
        {
            Guarded(held, ((IDragTarget)held).OnLetGo);
        }

        if (_pressed is { } pressed)
        {
            LetGo();
            Missed = hit?.Collider != pressed && pressed.Running && !pressed.Meets(_camera!.RayThrough(_start), out _);
            if (hit?.Collider == pressed)
            {
                Tell(pressed, static target => target.OnClick());
            }
        }
    }

    private static void Guarded(Component component, Action what) => Guard.Run($"touch of {component.Node}", what);

    private bool Hold(Component held)
    {
        bool isAll = false;
        Guarded(held, () => isAll = ((IDragTarget)held).OnHold(PointOn(held.Node)));
        return isAll;
    }

    private void Drag()
    {
        if (_held is { Running: true } held)
        {
            Guarded(held, () => ((IDragTarget)held).OnDrag(PointOn(held.Node)));
        }
    }

    private void LetGo()
    {
        if (_pressed is { } pressed)
        {
            _pressed = null;
            Tell(pressed, static target => target.OnPress(false));
        }
    }

    /// <summary>The world point under the finger, in the plane of an object.</summary>
    private Vector3 PointOn(Node node)
    {
        Ray ray = _camera!.RayThrough(At);
        return ray.Meets(node.World, out _, out float distance) ? ray.Origin + (ray.Direction * distance) : node.WorldPosition;
    }
}
