using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Touch;

/// <summary>
/// The part of an object that a finger can reach. Unless told otherwise it covers the widget on the same
/// object, or the visible part of its panel.
/// </summary>
public sealed class BoxCollider : Component
{
    private Vector2? _size;
    private Vector2? _center;

    public Vector2 Size
    {
        get => _size ?? Bounds.OfNode(Node).Size;
        set => _size = value;
    }

    /// <summary>Seen from the object.</summary>
    public Vector2 Center
    {
        get => _center ?? Bounds.OfNode(Node).Center;
        set => _center = value;
    }

    /// <summary>Grows each time it comes into reach, since a window that opens again may ask something else.</summary>
    internal int Showing { get; private set; }

    internal bool Meets(in Ray ray, out float distance)
    {
        if (!ray.Meets(Node.World, out Vector2 point, out distance))
        {
            return false;
        }

        Vector2 fromCenter = Vector2.Abs(point - Center) * 2;
        Vector2 size = Size;
        return fromCenter.X <= size.X && fromCenter.Y <= size.Y;
    }

    protected override void OnEnable() => Showing++;
}
