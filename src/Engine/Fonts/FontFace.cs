using System.Numerics;
using Foundation;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Fonts;

/// <summary>
/// One font file. It is opened when its first letter is asked for, and its outlines only when a letter has
/// to be drawn that the build didn't prepare. Sizes are in ems.
/// </summary>
public sealed class FontFace
{
    internal const float UnitsPerEm = 1 << 14;

    private const float OutlineSize = 1024;

    private readonly Lazy<Font> _font;
    private readonly Lazy<SKFont> _outlines;
    private readonly Lazy<FieldFile> _fields;

    public FontFace(string file)
    {
        File = file;
        _font = new Lazy<Font>(() => Open(file));
        _outlines = new Lazy<SKFont>(() => OpenOutlines(file));
        _fields = new Lazy<FieldFile>(() => new FieldFile(Path.ChangeExtension(file, FieldFile.Extension)));
    }

    public string File { get; }

    internal Font Font => _font.Value;

    public bool Has(int character) => Font.TryGetNominalGlyph(character, out uint _);

    /// <summary>The ink's left bottom and right top corner, y up; both the same for a blank.</summary>
    public (Vector2 Min, Vector2 Max) InkOf(ushort glyph)
    {
        if (!Font.TryGetGlyphExtents(glyph, out GlyphExtents ink))
        {
            return default;
        }

        Vector2 corner = new(ink.XBearing, ink.YBearing + ink.Height);
        return (corner / UnitsPerEm, (corner + new Vector2(ink.Width, -ink.Height)) / UnitsPerEm);
    }

    /// <summary>Draws a letter's distances.</summary>
    public byte[] DrawField(ushort glyph)
    {
        using SKPath outline = Outline(glyph);
        return GlyphField.Draw(outline, new FieldBox(InkOf(glyph)));
    }

    /// <summary>The distances that the build has drawn; none for a letter that nobody expected.</summary>
    internal ReadOnlySpan<byte> FindField(ushort glyph, int size) => _fields.Value.Find(glyph, size);

    /// <summary>In pixels of the field, y down, without parts that overlap.</summary>
    private SKPath Outline(ushort glyph)
    {
        const float scale = GlyphField.PixelsPerEm / OutlineSize;
        SKFont font = _outlines.Value;
        lock (font)
        {
            using SKPath path = font.GetGlyphPath(glyph) ?? new SKPath();
            path.Transform(SKMatrix.CreateScale(scale, scale));
            return path.Simplify() ?? new SKPath(path);
        }
    }

    /// <summary>A file that is no font has no letters, so that the next font gives them.</summary>
    private static Font Open(string file)
    {
        using Face face = OpenFace(file);
        if (face.GlyphCount == 0)
        {
            Log.Error("font damaged", ("file", file));
        }

        var font = new Font(face);
        font.SetScale((int)UnitsPerEm, (int)UnitsPerEm);
        font.SetFunctionsOpenType();
        return font;
    }

    private static Face OpenFace(string file)
    {
        try
        {
            var data = new MappedFile(file);
            using var blob = new Blob(data.Address, data.Bytes.Length, MemoryMode.ReadOnly);
            return new Face(blob, 0);
        }
        catch (IOException)
        {
            return new Face(Blob.Empty, 0);
        }
    }

    private static SKFont OpenOutlines(string file) => new(SKTypeface.FromFile(file), OutlineSize)
    {
        Hinting = SKFontHinting.None,
        LinearMetrics = true,
        Subpixel = true,
    };
}
