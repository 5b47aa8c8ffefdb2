using System.Numerics;
using Engine.Scenes;

namespace Engine.Motion;

/// <summary>Turns in degrees about x, y and z. More than a whole turn is possible: 0 to 720 turns twice.</summary>
public sealed class TweenRotation : Tween<Vector3>
{
    public override Vector3 Value
    {
        get => Node.Angles;
        set => Node.Angles = value;
    }

    public static TweenRotation Begin(Node node, float duration, Vector3 to) => Begin<TweenRotation>(node, duration, to);

    protected override Vector3 Mix(float way) => Vector3.Lerp(From, To, way);
}
