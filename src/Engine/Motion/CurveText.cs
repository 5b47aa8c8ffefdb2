/*
 * Turns curve text into a Curve whose keys rise in time and whose tangents are all filled in. Read
 * parses the keys, with NaN marking tangents left open, and Smooth replaces those marks before the
 * Curve is built. Inner keys are settled first, because the two ends are worked out from their
 * neighbours' tangents.
 */
using System.Globalization;

namespace Engine.Motion;

/// <summary>Reads the written form of a curve and works out the tangents that its author left open.</summary>
internal static class CurveText
{
    public static Curve Read(string text)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var keys = new CurveKey[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            keys[i] = ReadKey(parts[i]);
            // Equal times are refused too, since Slope divides by the time between neighbouring
            // keys.
            if (i > 0 && keys[i].Time <= keys[i - 1].Time)
            {
                throw new FormatException($"the key '{parts[i]}' must be later than the one before it");
            }
        }

        Smooth(keys);
        return new Curve(keys);
    }

    private static CurveKey ReadKey(string text)
    {
        string[] parts = text.Split(',');
        Span<float> v = stackalloc float[4];
        if (parts.Length is < 2 or > 4)
        {
            throw new FormatException($"'{text}' is no key of a curve; write time,value or time,value,tangent or time,value,in,out");
        }

        for (int i = 0; i < parts.Length; i++)
        {
            // TryParse accepts "NaN" and infinity; a written NaN would otherwise pass for an open
            // tangent.
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out v[i]) || !float.IsFinite(v[i]))
            {
                throw new FormatException($"'{parts[i]}' in the curve key '{text}' is no number");
            }
        }

        return parts.Length switch
        {
            2 => new CurveKey(v[0], v[1], float.NaN, float.NaN),
            3 => new CurveKey(v[0], v[1], v[2], v[2]),
            _ => new CurveKey(v[0], v[1], v[2], v[3]),
        };
    }

    /// <summary>Open tangents follow their neighbours without running past any key.</summary>
    private static void Smooth(Span<CurveKey> keys)
    {
        for (int i = 1; i < keys.Length - 1; i++)
        {
            if (float.IsNaN(keys[i].In))
            {
                float tangent = Middle(Slope(keys, i), Slope(keys, i + 1));
                keys[i] = keys[i] with { In = tangent, Out = tangent };
            }
        }

        if (float.IsNaN(keys[0].In))
        {
            float tangent = keys.Length == 1 ? 0 : Outer(Slope(keys, 1), keys[1].In);
            keys[0] = keys[0] with { In = tangent, Out = tangent };
        }

        if (float.IsNaN(keys[^1].In))
        {
            float tangent = keys.Length == 1 ? 0 : Outer(Slope(keys, keys.Length - 1), keys[^2].Out);
            keys[^1] = keys[^1] with { In = tangent, Out = tangent };
        }
    }

    private static float Slope(ReadOnlySpan<CurveKey> keys, int to) =>
        (keys[to].Value - keys[to - 1].Value) / (keys[to].Time - keys[to - 1].Time);

    /// <summary>
    /// Harmonic mean, which leans to the flatter side: slopes 1 and 3 give 6 / 4 = 1.5. Where the
    /// slopes differ in sign or one is flat, 0 makes the key level and also avoids dividing by
    /// zero.
    /// </summary>
    private static float Middle(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);

    /// <summary>Makes the outer stretch a part of a parabola, or straight where nothing bends it.</summary>
    private static float Outer(float slope, float neighbour)
    {
        // Slope 2 with neighbour 1 gives (6 - 1) / 2 = 2.5; slope 1 with neighbour 4 gives -0.5,
        // which would run the wrong way and becomes 0. With just two open keys the first sees NaN
        // and takes the slope s, then the last gets (3s - s) / 2 = s, a straight line.
        float tangent = float.IsNaN(neighbour) ? slope : ((3 * slope) - neighbour) / 2;
        return tangent * slope <= 0 ? 0 : tangent;
    }
}
