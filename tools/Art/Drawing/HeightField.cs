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

    /// <summary>The height above the ground, in pixels.</summary>
    public float HeightAt(int x, int y)
    {
        float share = Share(x, y);
        return _radius * MathF.Sqrt(share * (2 - share));
    }

    /// <summary>About how far the nearest edge is, in pixels.</summary>
    public float EdgeDistanceAt(int x, int y) => -_radius * MathF.Log(Math.Max(1 - Share(x, y), 1e-4f));

    private float Share(int x, int y)
    {
        int i = Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1);
        return Math.Clamp(_swelling[i] / (_radius * _radius), 0, 1);
    }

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
        float upper = float.Lerp(_swelling[top * Width + left], _swelling[top * Width + right], across);
        float lower = float.Lerp(_swelling[bottom * Width + left], _swelling[bottom * Width + right], across);
        return float.Lerp(upper, lower, down);
    }

    private void Relax()
    {
        float divisor = 4 + 1 / (_radius * _radius);
        for (int round = 0; round < Rounds; round++)
        {
            for (int y = 1; y < Height - 1; y++)
            {
                for (int i = y * Width + 1, end = i + Width - 2; i < end; i++)
                {
                    float inside = _inside[i];
                    if (inside == 0)
                    {
                        _swelling[i] = 0;
                        continue;
                    }

                    float target = (_swelling[i - 1] + _swelling[i + 1] + _swelling[i - Width] + _swelling[i + Width] + 1) / divisor;
                    _swelling[i] = inside * Math.Max(_swelling[i] + Eagerness * (target - _swelling[i]), 0);
                }
            }
        }
    }
}
