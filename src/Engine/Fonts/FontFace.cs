using System.Numerics;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Fonts;

/// <summary>
/// One font file. It is opened when its first letter is asked for, and its outlines only when a letter has
/// to be drawn that the build didn't prepare.
/// </summary>
public sealed class FontFace(string file)
{
    private readonly Lazy<Font> _font = new(() => Open(file));
    private readonly Lazy<SKFont> _outlines = new(() => OpenOutlines(file));

    public string File { get; } = file;

    public int GlyphCount => _outlines.Value.Typeface.GlyphCount;

    internal Font Font => _font.Value;

    public bool Has(int character) => Font.TryGetNominalGlyph(character, out uint _);

    /// <summary>The ink's left bottom and right top corner in ems; both the same for a blank.</summary>
    public (Vector2 Min, Vector2 Max) InkOf(ushort glyph)
    {
        if (!Font.TryGetGlyphExtents(glyph, out GlyphExtents ink))
        {
            return default;
        }

        Vector2 corner = new(ink.XBearing, ink.YBearing + ink.Height);
        return (corner / UnitsPerEm, (corner + new Vector2(ink.Width, -ink.Height)) / UnitsPerEm);
    }

    internal const float UnitsPerEm = 1 << 14;

    /// <summary>The outline with this many pixels to the em, y down, without parts that overlap.</summary>
    internal SKPath Outline(ushort glyph, float pixelsPerEm)
    {
        using SKPath path = _outlines.Value.GetGlyphPath(glyph) ?? new SKPath();
        path.Transform(SKMatrix.CreateScale(pixelsPerEm / OutlineSize, pixelsPerEm / OutlineSize));
        return path.Simplify() ?? new SKPath(path);
    }

    private const float OutlineSize = 1024;

    private static Font Open(string file)
    {
        using Blob blob = Blob.FromFile(file);
        using var face = new Face(blob, 0);
        var font = new Font(face);
        font.SetScale((int)UnitsPerEm, (int)UnitsPerEm);
        font.SetFunctionsOpenType();
        return font;
    }

    private static SKFont OpenOutlines(string file) => new(SKTypeface.FromFile(file), OutlineSize)
    {
        Hinting = SKFontHinting.None,
        LinearMetrics = true,
        Subpixel = true,
    };
}
