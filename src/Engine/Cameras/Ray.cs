using System.Numerics;

namespace Engine.Cameras;

/// <summary>The line of sight through a point of the screen.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    /// <summary>
    /// Where the ray meets the plane that a widget with this world matrix lies in, seen from the widget,
    /// and how far away. False when it passes by or the plane lies behind.
    /// </summary>
    public bool Meets(in Matrix4x4 world, out Vector2 point, out float distance)
    {
        point = default;
        distance = 0;
        var across = new Vector3(world.M11, world.M12, world.M13);
        var up = new Vector3(world.M21, world.M22, world.M23);
        Vector3 normal = Vector3.Cross(across, up);
        float slope = Vector3.Dot(normal, Direction);
        if (MathF.Abs(slope) <= 1e-6f * normal.Length())
        {
            return false;
        }

        distance = Vector3.Dot(normal, world.Translation - Origin) / slope;
        Vector3 hit = Origin + (Direction * distance) - world.Translation;

        // The two axes may be slanted, so solve for both at once.
        float aa = Vector3.Dot(across, across);
        float ab = Vector3.Dot(across, up);
        float bb = Vector3.Dot(up, up);
        float ha = Vector3.Dot(hit, across);
        float hb = Vector3.Dot(hit, up);
        float determinant = (aa * bb) - (ab * ab);
        point = new Vector2(((ha * bb) - (hb * ab)) / determinant, ((hb * aa) - (ha * ab)) / determinant);
        return distance >= 0;
    }
}
