using System.Numerics;
using Engine.Ui;

namespace Engine.Cameras;

/// <summary>
/// The ground as a camera sees it on a round world: flat nearby, then falling away along z until it ends
/// against the sky. Only pictures are bent; objects stay on the plane y = 0.
/// </summary>
internal readonly struct Horizon
{
    /// <summary>The falling ground is drawn in this many flat strips.</summary>
    public const int Strips = 14;

    /// <summary>What stands behind the line fades over this part of the way that the ground falls.</summary>
    private const float FadingPart = 0.9f;

    /// <summary>What is drawn over nearer things has its full size over this part of the way at whose end it is gone.</summary>
    private const float FullSizePart = 0.5f;

    private readonly float _radius;

    public Horizon(Vector3 eye, float flatUpTo, float radius)
    {
        _radius = radius;
        Behind = eye.Z;
        Start = eye.Z + flatUpTo;
        Line = eye.Z + MathF.Sqrt((flatUpTo * flatUpTo) + (2 * radius * MathF.Max(eye.Y, 0)));
        Vector3 normal = Vector3.Normalize(new Vector3(0, Line - eye.Z, eye.Y + DropAt(Line)));
        Sight = new Plane(normal, -Vector3.Dot(normal, eye));
    }

    /// <summary>The z of the camera.</summary>
    public float Behind { get; }

    /// <summary>The z at which the ground begins to fall.</summary>
    public float Start { get; }

    /// <summary>The z of the last ground that is seen.</summary>
    public float Line { get; }

    /// <summary>Through the eye and the line: of what stands behind the line, the ground hides all below it.</summary>
    public Plane Sight { get; }

    public float DropAt(float z) => z <= Start ? 0 : (z - Start) * (z - Start) / (2 * _radius);

    /// <summary>1 up to the line, and 0 for what is too far behind it, or behind the camera.</summary>
    public float AlphaAt(float z) => z < Behind ? 0 : Math.Clamp(3 * (1 - ((z - Line) / (FadingPart * (Line - Start)))), 0, 1);

    /// <summary>
    /// Towards the line all that stands there crowds into one row, and what its panel raises over nearer things would
    /// seem to stick on them. So it dwindles to nothing, and grows out of the ground as it comes near.
    /// </summary>
    public float SizeOf(Panel? panel, float z)
    {
        if (panel is not { Depth: > 0 })
        {
            return 1;
        }

        float far = Math.Clamp((((z - Start) / (panel.Sight * (Line - Start))) - FullSizePart) / (1 - FullSizePart), 0, 1);
        return 1 - (far * far * (3 - (2 * far)));
    }
}
