using System.Numerics;
using Engine.Scenes;

namespace Game.Map;

/// <summary>How far what stands on a point gives way, so that it doesn't cover the next one.</summary>
/// <param name="Radians">From upright, to the right.</param>
internal readonly record struct Lean(float Radians)
{
    /// <summary>Of the ground, as the camera sees it a little beyond the screen's middle.</summary>
    private const float Foreshortening = 0.58f;

    /// <summary>In pixels, from a point's middle to that of what stands on it.</summary>
    private const float Reach = 100;

    /// <summary>The same from there to the middle of the next point.</summary>
    private const float Room = 100;

    /// <summary>With the next point this nearly straight ahead, either side will do.</summary>
    private const float Straight = 0.27f;

    /// <summary>A point's rim, in pixels from its middle.</summary>
    private static readonly Vector2 Rim = new(48, 28);

    /// <summary>From the top of the point's rim to where the foot stands on it, in pixels.</summary>
    public Vector3 Foot => new(Rim.X * MathF.Sin(Radians), Rim.Y * (MathF.Cos(Radians) - 1), 0);

    /// <summary>The same for the middle of something that doesn't tilt.</summary>
    public Vector3 Middle => Reach * new Vector3(MathF.Sin(Radians), MathF.Cos(Radians) - 1, 0);

    public float Angle => -float.RadiansToDegrees(Radians);

    public static bool IsPoint(Node place) => place.Parent?.Name == "StageButtons";

    /// <summary>No more than is needed. On all but a point with another after it, things stand upright.</summary>
    public static Lean On(Node place)
    {
        IReadOnlyList<Node> points = place.Parent!.Children;
        if (!IsPoint(place) || place == points[^1])
        {
            return default;
        }

        Vector3 way = (points[place.SiblingIndex + 1].Position - place.Position) * new Vector3(1, Foreshortening, 0);
        float ahead = MathF.Atan2(way.X, way.Y);
        float apart = MathF.Acos(Math.Min(1, ((Reach * Reach) + way.LengthSquared() - (Room * Room)) / (2 * Reach * way.Length())));
        bool toTheLeft = MathF.Abs(ahead) < Straight ? place.Position.X > 0 : ahead > 0;
        return new Lean(toTheLeft ? Math.Min(0, ahead - apart) : Math.Max(0, ahead + apart));
    }
}
