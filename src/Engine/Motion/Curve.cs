namespace Engine.Motion;

/// <summary>
/// How a value runs over time, by keys with tangents; it may overshoot. Written as keys with blanks
/// between, each "time,value", "time,value,tangent" or "time,value,in,out"; tangents that are left out
/// make a smooth line which peaks only at keys. Instead of keys the name of a curve in Curves.txt will do.
/// </summary>
public sealed class Curve
{
    public static readonly Curve Linear = new(new CurveKey(0, 0, 0, 1), new CurveKey(1, 1, 1, 0));

    private readonly CurveKey[] _keys;

    /// <summary>The keys must stand in order of time.</summary>
    public Curve(params CurveKey[] keys)
    {
        if (keys.Length == 0)
        {
            throw new ArgumentException("a curve needs at least one key");
        }

        _keys = [.. keys];
    }

    /// <summary>The time of the last key.</summary>
    public float End => _keys[^1].Time;

    /// <exception cref="FormatException">The text is neither a curve nor the name of one.</exception>
    public static Curve Parse(string text) => text.Contains(',') ? CurveText.Read(text) : NamedCurves.Get(text);

    /// <summary>Before the first and after the last key the value stays as it is there.</summary>
    public float Evaluate(float time)
    {
        CurveKey[] keys = _keys;
        if (time <= keys[0].Time)
        {
            return keys[0].Value;
        }

        for (int i = 1; i < keys.Length; i++)
        {
            if (time < keys[i].Time)
            {
                return Between(keys[i - 1], keys[i], time);
            }
        }

        return keys[^1].Value;
    }

    /// <summary>Whether it runs below zero between two keys of which neither does.</summary>
    internal bool DipsBelowZero()
    {
        const int Steps = 16;
        for (int i = 1; i < _keys.Length; i++)
        {
            CurveKey from = _keys[i - 1];
            CurveKey to = _keys[i];
            for (int step = 1; step < Steps && from.Value >= 0 && to.Value >= 0; step++)
            {
                if (Between(from, to, float.Lerp(from.Time, to.Time, step / (float)Steps)) < -0.001f)
                {
                    return true;
                }
            }
        }

        return false;
    }

    private static float Between(in CurveKey from, in CurveKey to, float time)
    {
        float length = to.Time - from.Time;
        float t = (time - from.Time) / length;
        float rest = 1 - t;
        return (rest * rest * (((1 + (2 * t)) * from.Value) + (t * length * from.Out)))
            + (t * t * (((1 + (2 * rest)) * to.Value) - (rest * length * to.In)));
    }
}
