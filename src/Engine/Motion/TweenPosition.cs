/*
 * Moves a node in a straight line between two places, and reports a large leap to the node as a
 * jump.
 */
using System.Numerics;
using Engine.Scenes;

namespace Engine.Motion;

public sealed class TweenPosition : Tween<Vector3>
{
    /// <summary>Start and end are places in the world rather than below the parent.</summary>
    public bool World { get; set; }

    public override Vector3 Value
    {
        get => World ? Node.WorldPosition : Node.Position;
        set
        {
            // Must be read before the move. A quarter of the square is half the distance: from 0
            // to 100, a loop's return from 100 leaps, a reset from 30 doesn't.
            bool leaps = Leaps && Vector3.DistanceSquared(Value, value) > Vector3.DistanceSquared(From, To) / 4;
            if (World)
            {
                Node.WorldPosition = value;
            }
            else
            {
                Node.Position = value;
            }

            if (leaps)
            {
                Node.Jump();
            }
        }
    }

    public static TweenPosition Begin(Node node, float duration, Vector3 to, bool world = false)
    {
        var tween = node.GetOrAdd<TweenPosition>();
        // Comes before Begin, which reads the start through Value.
        tween.World = world;
        tween.Begin(duration, to);
        return tween;
    }

    protected override Vector3 Mix(float way) => Vector3.Lerp(From, To, way);
}
