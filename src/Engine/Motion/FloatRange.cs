/*
 * Keeps the two ends of a range, read from text or converted from one number, and picks a value
 * from it on demand.
 */
using System.Globalization;
using Foundation;

namespace Engine.Motion;

/// <summary>A number that chance picks anew each time. Written "3" or "2..5".</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public static FloatRange Parse(string text)
    {
        int dots = text.IndexOf("..", StringComparison.Ordinal);
        // A lone number becomes a range by the implicit conversion: "3" gives 3 and 3.
        return dots < 0
            ? float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture)
            : new FloatRange(float.Parse(text[..dots], NumberStyles.Float, CultureInfo.InvariantCulture), float.Parse(text[(dots + 2)..], NumberStyles.Float, CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Equal ends take no number from the random source.
    /// </summary>
    public float Pick(MyRandom random) => Min == Max ? Min : random.Next(Min, Max);
}
