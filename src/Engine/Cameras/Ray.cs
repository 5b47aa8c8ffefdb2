using System.Numerics;

namespace Engine.Cameras;

/// <summary>The line of sight through a point of the screen.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    /// <summary>
    /// Where the ray meets the plane of a flat object with this world matrix, seen from the object, and how
    /// far away. False when it passes by or the plane lies behind.
    /// </summary>
    public bool Meets(in Matrix4x4 world, out Vector2 point, out float distance)
    {
        Vector3 normal = Vector3.Cross(new Vector3(world.M11, world.M12, world.M13), new Vector3(world.M21, world.M22, world.M23));
        float slope = Vector3.Dot(normal, Direction);
        if (MathF.Abs(slope) <= 1e-6f * normal.Length())
        {
            point = default;
            distance = 0;
            return false;
        }

        distance = Vector3.Dot(normal, world.Translation - Origin) / slope;
        point = new FlatSpace(world).Locate(Origin + (Direction * distance));
        return distance >= 0;
    }
}
