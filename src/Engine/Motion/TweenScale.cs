/*
 * Blends a node's scale linearly between two ends, each axis on its own.
 */
using System.Numerics;
using Engine.Scenes;

namespace Engine.Motion;

public sealed class TweenScale : Tween<Vector3>
{
    public TweenScale()
    {
        // Unset ends keep the natural size; the default of zero would shrink the object to
        // nothing.
        From = Vector3.One;
        To = Vector3.One;
    }

    public override Vector3 Value
    {
        get => Node.Scale;
        set => Node.Scale = value;
    }

    public static TweenScale Begin(Node node, float duration, Vector3 to) => Begin<TweenScale>(node, duration, to);

    protected override Vector3 Mix(float way) => Vector3.Lerp(From, To, way);
}
