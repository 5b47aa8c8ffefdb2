using System.Numerics;
using System.Runtime.CompilerServices;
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

    /// <summary>Pixels around the ink.</summary>
    public const int Margin = (int)(Reach * PixelsPerEm);

    /// <summary>How much the value changes over an em.</summary>
    public const float Slope = Edge / Reach;

    /// <summary>
    /// Draws an outline whose origin lies at <paramref name="origin"/>, y down, into rows of <paramref name="width"/> pixels.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static byte[] Draw(SKPath outline, Vector2 origin, int width, int height)
    {
        float[] nearest = new float[width * height];
        int[] turns = new int[width * height];
        Array.Fill(nearest, Margin * Margin);
        foreach ((Vector2 from, Vector2 to) in OutlineEdges.Of(outline))
        {
            Measure(from + origin, to + origin, nearest, width, height);
            Count(from + origin, to + origin, turns, width, height);
        }

        byte[] field = new byte[width * height];
        for (int y = 0; y < height; y++)
        {
            int inside = 0;
            for (int i = y * width; i < (y + 1) * width; i++)
            {
                inside += turns[i];
                float distance = MathF.Sqrt(nearest[i]) / PixelsPerEm;
                float value = Edge + ((inside != 0 ? distance : -distance) * Slope);
                field[i] = (byte)Math.Clamp((value * 255) + 0.5f, 0, 255);
            }
        }

        return field;
    }

    /// <summary>Keeps for each pixel the squared distance to the nearest edge.</summary>
    private static void Measure(Vector2 from, Vector2 to, float[] nearest, int width, int height)
    {
        Vector2 along = to - from;
        float perLength = 1 / Math.Max(along.LengthSquared(), 1e-12f);
        int left = Math.Max(0, (int)(Math.Min(from.X, to.X) - Margin));
        int right = Math.Min(width - 1, (int)(Math.Max(from.X, to.X) + Margin));
        int top = Math.Max(0, (int)(Math.Min(from.Y, to.Y) - Margin));
        int bottom = Math.Min(height - 1, (int)(Math.Max(from.Y, to.Y) + Margin));
        for (int y = top; y <= bottom; y++)
        {
            float dy = y + 0.5f - from.Y;
            Span<float> row = nearest.AsSpan(y * width, width);
            for (int x = left; x <= right; x++)
            {
                float dx = x + 0.5f - from.X;
                float t = Math.Clamp(((dx * along.X) + (dy * along.Y)) * perLength, 0, 1);
                float ex = dx - (t * along.X);
                float ey = dy - (t * along.Y);
                row[x] = Math.Min(row[x], (ex * ex) + (ey * ey));
            }
        }
    }

    /// <summary>Notes in each row where the edge is crossed, so that counting from the left tells inside from outside.</summary>
    private static void Count(Vector2 from, Vector2 to, int[] turns, int width, int height)
    {
        int turn = 1;
        if (from.Y > to.Y)
        {
            (from, to) = (to, from);
            turn = -1;
        }

        int top = Math.Max(0, (int)MathF.Ceiling(from.Y - 0.5f));
        int bottom = Math.Min(height - 1, (int)MathF.Ceiling(to.Y - 0.5f) - 1);
        for (int y = top; y <= bottom; y++)
        {
            float x = from.X + ((y + 0.5f - from.Y) / (to.Y - from.Y) * (to.X - from.X));
            int column = Math.Max(0, (int)MathF.Ceiling(x - 0.5f));
            if (column < width)
            {
                turns[(y * width) + column] += turn;
            }
        }
    }
}
