using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Touch;

/// <summary>
/// The part of an object that a finger can reach. Unless told otherwise it is as large as the widget on
/// the same object.
/// </summary>
public sealed class BoxCollider : Component
{
    private Vector2? _size;
    private Vector2? _center;

    public Vector2 Size
    {
        get => _size ?? (Node.Get<Widget>() is { } widget ? widget.Max - widget.Min : Vector2.Zero);
        set => _size = value;
    }

    /// <summary>Seen from the object.</summary>
    public Vector2 Center
    {
        get => _center ?? (Node.Get<Widget>() is { } widget ? (widget.Min + widget.Max) / 2 : Vector2.Zero);
        set => _center = value;
    }

    public Vector2 Min => Center - (Size / 2);

    public Vector2 Max => Center + (Size / 2);
}
