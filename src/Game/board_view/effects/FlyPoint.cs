using System.Numerics;
using Engine.Scenes;

namespace Game.BoardView;

/// <summary>
/// Where an effect begins or ends. An object stands for its own place, under whichever camera, and is found
/// again when the window changes its shape. A bare vector is a place in the layer that the effect lives in.
/// </summary>
/// <param name="Offset">Seen from the anchor.</param>
public readonly record struct FlyPoint(Node? Anchor, Vector3 Offset)
{
    public FlyPoint(Node anchor, Vector2 offset)
        : this(anchor, new Vector3(offset, 0))
    {
    }

    public static implicit operator FlyPoint(Node anchor) => new(anchor, Vector3.Zero);

    public static implicit operator FlyPoint(Vector3 place) => new(null, place);

    public static implicit operator FlyPoint(Vector2 place) => new(null, new Vector3(place, 0));
}
