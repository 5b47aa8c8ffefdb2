using System.Numerics;
using SkiaSharp;

namespace Engine.Fonts;

/// <summary>
/// The distance of every pixel to a letter's edge. One such field gives a sharp letter at any size, its
/// outline at any width and its soft shadow.
/// </summary>
public static class GlyphField
{
    public const int PixelsPerEm = 64;

    /// <summary>How far outside the ink the distance is known, in ems.</summary>
    public const float Reach = 0.25f;

    /// <summary>The value on the letter's edge; outside it is less.</summary>
    public const float Edge = 0.75f;

    /// <summary>How much the value changes over an em.</summary>
    public const float Slope = Edge / Reach;

    /// <summary>Pixels around the ink.</summary>
    internal const int Margin = (int)(Reach * PixelsPerEm);

    private static readonly Vector<float> Columns = Vector.CreateSequence(0.5f, 1f);

    /// <summary>Rows from the top, one byte a pixel.</summary>
    internal static byte[] Draw(SKPath outline, FieldBox box)
    {
        // Rows are as long as whole vectors, so that none needs a remainder.
        int stride = (box.Width + Vector<float>.Count - 1) / Vector<float>.Count * Vector<float>.Count;
        float[] nearest = new float[stride * box.Height];
        bool[] crossed = new bool[stride * box.Height];
        Array.Fill(nearest, Margin * Margin);
        foreach ((Vector2 from, Vector2 to) in OutlineEdges.Of(outline))
        {
            Measure(from + box.Origin, to + box.Origin, nearest, stride, box.Height);
            Cross(from + box.Origin, to + box.Origin, crossed, stride, box.Height);
        }

        byte[] field = new byte[box.Width * box.Height];
        for (int y = 0; y < box.Height; y++)
        {
            bool inside = false;
            for (int x = 0; x < box.Width; x++)
            {
                inside ^= crossed[(y * stride) + x];
                float distance = MathF.Sqrt(nearest[(y * stride) + x]) / PixelsPerEm;
                float value = Edge + ((inside ? distance : -distance) * Slope);
                field[(y * box.Width) + x] = (byte)Math.Clamp((value * 255) + 0.5f, 0, 255);
            }
        }

        return field;
    }

    /// <summary>Keeps for each pixel the squared distance to the nearest edge.</summary>
    private static void Measure(Vector2 from, Vector2 to, float[] nearest, int stride, int height)
    {
        Vector2 along = to - from;
        float perLength = 1 / Math.Max(along.LengthSquared(), 1e-12f);
        int left = Math.Max(0, (int)(Math.Min(from.X, to.X) - Margin)) / Vector<float>.Count * Vector<float>.Count;
        int right = Math.Min(stride, (int)(Math.Max(from.X, to.X) + Margin) + 1);
        int top = Math.Max(0, (int)(Math.Min(from.Y, to.Y) - Margin));
        int bottom = Math.Min(height, (int)(Math.Max(from.Y, to.Y) + Margin) + 1);
        for (int y = top; y < bottom; y++)
        {
            float dy = y + 0.5f - from.Y;
            Span<float> row = nearest.AsSpan(y * stride, stride);
            for (int x = left; x < right; x += Vector<float>.Count)
            {
                Vector<float> dx = Columns + new Vector<float>(x - from.X);
                Vector<float> t = ((dx * along.X) + new Vector<float>(dy * along.Y)) * perLength;
                t = Vector.Min(Vector.Max(t, Vector<float>.Zero), Vector<float>.One);
                Vector<float> ex = dx - (t * along.X);
                Vector<float> ey = new Vector<float>(dy) - (t * along.Y);
                Vector.Min(new Vector<float>(row[x..]), (ex * ex) + (ey * ey)).CopyTo(row[x..]);
            }
        }
    }

    /// <summary>Notes in each row where the edge is crossed: going from the left, each time leads in or out.</summary>
    private static void Cross(Vector2 from, Vector2 to, bool[] crossed, int stride, int height)
    {
        int top = Math.Max(0, (int)MathF.Ceiling(Math.Min(from.Y, to.Y) - 0.5f));
        int bottom = Math.Min(height, (int)MathF.Ceiling(Math.Max(from.Y, to.Y) - 0.5f));
        for (int y = top; y < bottom; y++)
        {
            float x = from.X + ((y + 0.5f - from.Y) / (to.Y - from.Y) * (to.X - from.X));
            int column = Math.Max(0, (int)MathF.Ceiling(x - 0.5f));
            if (column < stride)
            {
                crossed[(y * stride) + column] ^= true;
            }
        }
    }
}
