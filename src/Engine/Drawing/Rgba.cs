/*
 * Parses, prints and blends colours held as four bytes. Results worked out in floats are rounded
 * by adding a half and clamped to 0 to 255, while products of bytes are rounded down.
 */
using System.Globalization;

namespace Engine.Drawing;

/// <summary>A colour with alpha, not premultiplied. Written as "#rrggbb" or "#rrggbbaa".</summary>
public readonly record struct Rgba(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Rgba White = new(255, 255, 255);
    public static readonly Rgba Black = new(0, 0, 0);
    public static readonly Rgba Clear = new(255, 255, 255, 0);

    public static Rgba Parse(string text) => TryParse(text.TrimStart('#'), out Rgba color)
        ? color
        : throw new FormatException($"'{text}' is no colour; write #rrggbb or #rrggbbaa");

    /// <summary>Takes the digits alone.</summary>
    public static bool TryParse(ReadOnlySpan<char> hex, out Rgba color)
    {
        // The length counts too: "fff" parses as a number but is no colour here.
        bool valid = uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value) && hex.Length is 6 or 8;
        // Six digits move up a byte to make room for full alpha, so ff8000 becomes ff8000ff and
        // both forms split alike below.
        value = hex.Length == 6 ? (value << 8) | 0xff : value;
        color = new Rgba((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return valid;
    }

    public static Rgba Lerp(Rgba from, Rgba to, float t) => new(
        Mix(from.R, to.R, t), Mix(from.G, to.G, t), Mix(from.B, to.B, t), Mix(from.A, to.A, t));

    public Rgba WithAlpha(float alpha) => this with { A = (byte)Math.Clamp((alpha * 255f) + 0.5f, 0f, 255f) };

    /// <summary>
    /// 255 keeps the other's channel and 0 clears it; 128 times 128 gives 64.
    /// </summary>
    public Rgba Times(Rgba other) => new(
        (byte)(R * other.R / 255), (byte)(G * other.G / 255), (byte)(B * other.B / 255), (byte)(A * other.A / 255));

    public override string ToString() => A == 255 ? $"#{R:x2}{G:x2}{B:x2}" : $"#{R:x2}{G:x2}{B:x2}{A:x2}";

    private static byte Mix(byte from, byte to, float t) => (byte)Math.Clamp(from + ((to - from) * t) + 0.5f, 0f, 255f);
}
