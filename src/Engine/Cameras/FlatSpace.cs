using System.Numerics;

namespace Engine.Cameras;

/// <summary>
/// The two coordinates of a flat object, measured in the world: they hold for turned and scaled objects,
/// and for those without any thickness.
/// </summary>
internal readonly struct FlatSpace
{
    /// <summary>Gives a world point's x as the object sees it.</summary>
    public readonly Plane X;

    public readonly Plane Y;

    public FlatSpace(in Matrix4x4 world)
    {
        Vector3 across = new(world.M11, world.M12, world.M13);
        Vector3 up = new(world.M21, world.M22, world.M23);
        float aa = across.LengthSquared();
        float ab = Vector3.Dot(across, up);
        float bb = up.LengthSquared();
        float area = (aa * bb) - (ab * ab);
        Vector3 x = ((across * bb) - (up * ab)) / area;
        Vector3 y = ((up * aa) - (across * ab)) / area;
        X = new Plane(x, -Vector3.Dot(x, world.Translation));
        Y = new Plane(y, -Vector3.Dot(y, world.Translation));
    }

    public Vector2 Locate(Vector3 point) => new(Plane.DotCoordinate(X, point), Plane.DotCoordinate(Y, point));
}
