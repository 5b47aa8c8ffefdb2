using System.Numerics;

namespace Engine.Fonts;

/// <summary>The pixels of a letter's field: its ink, with a margin all around. The ink's box is in ems, y up.</summary>
internal readonly struct FieldBox((Vector2 Min, Vector2 Max) ink)
{
    private readonly Vector2 _min = ink.Min * GlyphField.PixelsPerEm;

    public int Width { get; } = SizeOf(ink.Max.X - ink.Min.X);

    public int Height { get; } = SizeOf(ink.Max.Y - ink.Min.Y);

    /// <summary>Where the letter's origin lies, from the left top corner, y down.</summary>
    public Vector2 Origin => new(GlyphField.Margin - _min.X, Height - GlyphField.Margin + _min.Y);

    private static int SizeOf(float ems) => (int)MathF.Ceiling(ems * GlyphField.PixelsPerEm) + (2 * GlyphField.Margin);
}
