using System.Numerics;

namespace Art.Drawing;

/// <summary>
/// Mixes two values in a way that gives the same picture on every machine. The Lerp of the libraries rounds
/// differently where a processor can multiply and add at once.
/// </summary>
internal static class Mix
{
    public static float Of(float one, float other, float share) => one + (other - one) * share;

    public static Vector3 Of(Vector3 one, Vector3 other, float share) => one + (other - one) * share;
}
