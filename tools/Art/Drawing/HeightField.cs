using System.Numerics;

namespace Art.Drawing;

/// <summary>
/// Blows a flat shape up like a cushion. Inside the shape it solves ∇²φ − φ/r² = −1 with φ = 0 at the
/// edge: narrow shapes become round, wide ones get a flat top with an edge of about the radius r.
/// </summary>
public sealed class HeightField
{
    private const int Coarsest = 24;
    private const int Rounds = 24;
    private const float Eagerness = 1.6f;

    private readonly float[] _inside;
    private readonly float[] _swelling;
    private readonly float _radius;
    private float[]? _heights;

    /// <param name="inside">How much of each pixel the shape covers, 0 to 1, row by row.</param>
    /// <param name="radius">In pixels.</param>
    public HeightField(float[] inside, int width, int height, float radius)
    {
        _inside = inside;
        _radius = radius;
        Width = width;
        Height = height;
        _swelling = Math.Max(width, height) > Coarsest ? FromHalfSize() : new float[inside.Length];
        Relax();
    }

    public int Width { get; }

    public int Height { get; }

    private int HalfWidth => (Width + 1) / 2;

    /// <summary>The height above the ground, in pixels.</summary>
    public float HeightAt(int x, int y)
    {
        _heights ??= Array.ConvertAll(_swelling, HeightOf);
        return _heights[Index(x, y)];
    }

    /// <summary>About how far the nearest edge is, in pixels.</summary>
    public float EdgeDistanceAt(int x, int y) => -_radius * MathF.Log(Math.Max(1 - Share(_swelling[Index(x, y)]), 1e-4f));

    private int Index(int x, int y) => Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1);

    private float HeightOf(float swelling)
    {
        float share = Share(swelling);
        return _radius * MathF.Sqrt(share * (2 - share));
    }

    private float Share(float swelling) => Math.Clamp(swelling / (_radius * _radius), 0, 1);

    /// <summary>A quick solution at half the size is a good start for the full one.</summary>
    private float[] FromHalfSize()
    {
        int width = (Width + 1) / 2, height = (Height + 1) / 2;
        float[] inside = new float[width * height];
        for (int y = 0; y < Height; y++)
        {
            for (int x = 0; x < Width; x++)
            {
                inside[y / 2 * width + x / 2] += _inside[y * Width + x] / 4;
            }
        }

        var half = new HeightField(inside, width, height, _radius / 2);
        float[] start = new float[Width * Height];
        for (int y = 0; y < Height; y++)
        {
            for (int x = 0; x < Width; x++)
            {
                int i = y * Width + x;
                start[i] = _inside[i] > 0 ? 4 * half.Between((x - 0.5f) / 2, (y - 0.5f) / 2) : 0;
            }
        }

        return start;
    }

    private float Between(float x, float y)
    {
        int left = Math.Clamp((int)MathF.Floor(x), 0, Width - 1), top = Math.Clamp((int)MathF.Floor(y), 0, Height - 1);
        int right = Math.Min(left + 1, Width - 1), bottom = Math.Min(top + 1, Height - 1);
        float across = Math.Clamp(x - left, 0, 1), down = Math.Clamp(y - top, 0, 1);
        float upper = Mix.Of(_swelling[top * Width + left], _swelling[top * Width + right], across);
        float lower = Mix.Of(_swelling[bottom * Width + left], _swelling[bottom * Width + right], across);
        return Mix.Of(upper, lower, down);
    }

    /// <summary>
    /// In the order of a chequerboard: all black pixels, then all white ones. As none of them waits for another of
    /// its colour, many are reckoned at once, and the result is the same however many that are.
    /// </summary>
    private void Relax()
    {
        float[][] inside = Part(_inside), swelling = Part(_swelling);
        for (int half = 0; half < 2 * Rounds; half++)
        {
            int colour = half % 2;
            for (int y = 1; y < Height - 1; y++)
            {
                RelaxRow(y, (colour + y) % 2, swelling[colour], swelling[1 - colour], inside[colour]);
            }
        }

        for (int i = 0; i < _swelling.Length; i++)
        {
            int x = i % Width, y = i / Width;
            _swelling[i] = swelling[(x + y) % 2][y * HalfWidth + x / 2];
        }
    }

    /// <summary>Puts the pixels of each colour side by side.</summary>
    private float[][] Part(float[] pixels)
    {
        float[][] parts = [new float[Height * HalfWidth], new float[Height * HalfWidth]];
        for (int i = 0; i < pixels.Length; i++)
        {
            int x = i % Width, y = i / Width;
            parts[(x + y) % 2][y * HalfWidth + x / 2] = pixels[i];
        }

        return parts;
    }

    /// <param name="first">The column of the row's first pixel of this colour: 0 or 1.</param>
    /// <param name="others">The pixels around those of <paramref name="own"/>.</param>
    private void RelaxRow(int y, int first, float[] own, float[] others, float[] inside)
    {
        float share = 1 / (4 + 1 / (_radius * _radius));
        int i = y * HalfWidth + 1 - first, end = y * HalfWidth + (Width - first) / 2;
        for (; i <= end - Vector<float>.Count; i += Vector<float>.Count)
        {
            Vector<float> before = new(own, i);
            Vector<float> around = new Vector<float>(others, i - 1 + first) + new Vector<float>(others, i + first) + new Vector<float>(others, i - HalfWidth) + new Vector<float>(others, i + HalfWidth);
            Vector<float> after = before + Eagerness * ((around + Vector<float>.One) * share - before);
            (new Vector<float>(inside, i) * Vector.Max(after, Vector<float>.Zero)).CopyTo(own, i);
        }

        for (; i < end; i++)
        {
            float around = others[i - 1 + first] + others[i + first] + others[i - HalfWidth] + others[i + HalfWidth];
            float after = own[i] + Eagerness * ((around + 1) * share - own[i]);
            own[i] = inside[i] * Math.Max(after, 0);
        }
    }
}
