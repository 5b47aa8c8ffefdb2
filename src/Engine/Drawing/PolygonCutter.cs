using System.Numerics;

namespace Engine.Drawing;

/// <summary>
/// Cuts quads at the edges of panels. Done here instead of by the graphics card, it works for panels that
/// are nested, turned or scaled, and doesn't interrupt a batch.
/// </summary>
internal static class PolygonCutter
{
    /// <summary>In units of the panel; what is no further out is left as it is.</summary>
    private const float Tolerance = 0.01f;

    public static bool IsInside(ReadOnlySpan<Vertex> corners, ReadOnlySpan<Plane> edges)
    {
        foreach (ref readonly Plane edge in edges)
        {
            foreach (ref readonly Vertex corner in corners)
            {
                if (Plane.DotCoordinate(edge, corner.Position) < -Tolerance)
                {
                    return false;
                }
            }
        }

        return true;
    }

    /// <summary>
    /// Writes the corners of what is left and returns their number, below three if nothing is. There must
    /// be room for one more corner than there were for each edge.
    /// </summary>
    public static int Cut(ReadOnlySpan<Vertex> corners, ReadOnlySpan<Plane> edges, Span<Vertex> polygon)
    {
        Span<Vertex> last = stackalloc Vertex[polygon.Length];
        corners.CopyTo(polygon);
        int count = corners.Length;
        foreach (ref readonly Plane edge in edges)
        {
            polygon[..count].CopyTo(last);
            int lastCount = count;
            count = 0;
            for (int i = 0; i < lastCount; i++)
            {
                ref readonly Vertex from = ref last[i];
                ref readonly Vertex to = ref last[i + 1 == lastCount ? 0 : i + 1];
                float inFrom = Plane.DotCoordinate(edge, from.Position);
                float inTo = Plane.DotCoordinate(edge, to.Position);
                if (inFrom >= 0)
                {
                    polygon[count++] = from;
                }

                if (inFrom >= 0 != inTo >= 0)
                {
                    polygon[count++] = Between(from, to, inFrom / (inFrom - inTo));
                }
            }
        }

        return count;
    }

    private static Vertex Between(in Vertex from, in Vertex to, float part) => new()
    {
        Position = Vector3.Lerp(from.Position, to.Position, part),
        Uv = Vector2.Lerp(from.Uv, to.Uv, part),
        Color = Rgba.Lerp(from.Color, to.Color, part),
        Kind = from.Kind,
    };
}
