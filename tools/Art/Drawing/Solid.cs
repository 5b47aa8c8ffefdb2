using System.Numerics;
using SkiaSharp;

namespace Art.Drawing;

/// <summary>Gives a flat drawing a body: its outline is blown up like a cushion and lit by the <see cref="Lamp"/>.</summary>
public static class Solid
{
    /// <summary>Changes the pixels of <paramref name="drawing"/>, which are plain RGBA, in place.</summary>
    /// <param name="unit">Pixels in a design unit.</param>
    public static void Light(SKBitmap drawing, Material material, float unit)
    {
        Span<byte> pixels = drawing.GetPixelSpan();
        int width = drawing.Width;
        SKRectI body = Extent(pixels, width, drawing.Height);
        if (body.IsEmpty)
        {
            return;
        }

        // What lets light through is as thick as what doesn't.
        float[] inside = new float[body.Width * body.Height];
        for (int i = 0; i < inside.Length; i++)
        {
            inside[i] = pixels[((body.Top + i / body.Width) * width + body.Left + i % body.Width) * 4 + 3];
        }

        float full = inside.Max();
        for (int i = 0; i < inside.Length; i++)
        {
            inside[i] /= full;
        }

        var field = new HeightField(inside, body.Width, body.Height, material.Round * unit);
        float half = body.Height / 2f;
        for (int y = 0; y < body.Height; y++)
        {
            for (int x = 0; x < body.Width; x++)
            {
                Span<byte> pixel = pixels.Slice(((body.Top + y) * width + body.Left + x) * 4, 4);
                if (pixel[3] == 0)
                {
                    continue;
                }

                var slope = new Vector3(field.HeightAt(x - 1, y) - field.HeightAt(x + 1, y), field.HeightAt(x, y - 1) - field.HeightAt(x, y + 1), 2);
                Vector3 colour = new Vector3(pixel[0], pixel[1], pixel[2]) / 255;
                float depth = field.EdgeDistanceAt(x, y) / (unit * 2.4f * material.Edge);
                Vector3 lit = Lamp.Shine(material, colour, Vector3.Normalize(slope), (y - half) / half, depth) * 255;
                pixel[0] = (byte)lit.X;
                pixel[1] = (byte)lit.Y;
                pixel[2] = (byte)lit.Z;
            }
        }
    }

    /// <summary>The part of the drawing that anything stands on, with a free pixel around it where there is room.</summary>
    private static SKRectI Extent(ReadOnlySpan<byte> pixels, int width, int height)
    {
        int left = width, top = height, right = -1, bottom = -1;
        for (int i = 0; i < width * height; i++)
        {
            if (pixels[i * 4 + 3] > 0)
            {
                left = Math.Min(left, i % width);
                right = Math.Max(right, i % width);
                top = Math.Min(top, i / width);
                bottom = i / width;
            }
        }

        return right < 0 ? SKRectI.Empty : new SKRectI(Math.Max(left - 1, 0), Math.Max(top - 1, 0), Math.Min(right + 2, width), Math.Min(bottom + 2, height));
    }
}
