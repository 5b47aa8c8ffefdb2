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
        int width = drawing.Width, height = drawing.Height;
        float[] inside = new float[width * height];
        int top = height, bottom = 0;
        for (int i = 0; i < inside.Length; i++)
        {
            inside[i] = pixels[i * 4 + 3] / 255f;
            if (inside[i] > 0)
            {
                top = Math.Min(top, i / width);
                bottom = i / width;
            }
        }

        var field = new HeightField(inside, width, height, material.Round * unit);
        float middle = (top + bottom) / 2f, half = Math.Max((bottom - top) / 2f, 1);
        for (int y = top; y <= bottom; y++)
        {
            for (int x = 0; x < width; x++)
            {
                Span<byte> pixel = pixels.Slice((y * width + x) * 4, 4);
                if (pixel[3] == 0)
                {
                    continue;
                }

                var slope = new Vector3(field.HeightAt(x - 1, y) - field.HeightAt(x + 1, y), field.HeightAt(x, y - 1) - field.HeightAt(x, y + 1), 2);
                Vector3 colour = new Vector3(pixel[0], pixel[1], pixel[2]) / 255;
                float depth = field.EdgeDistanceAt(x, y) / (unit * 2.4f * material.Edge);
                Vector3 lit = Lamp.Shine(material, colour, Vector3.Normalize(slope), (y - middle) / half, depth) * 255;
                pixel[0] = (byte)lit.X;
                pixel[1] = (byte)lit.Y;
                pixel[2] = (byte)lit.Z;
            }
        }
    }
}
