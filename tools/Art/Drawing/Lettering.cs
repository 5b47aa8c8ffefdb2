using System.Collections.Concurrent;
using System.Xml.Linq;
using SkiaSharp;

namespace Art.Drawing;

/// <summary>
/// Turns words into an outline, so that letters can be shaped and lit like anything else:
/// &lt;letters text="READY" x="100" y="60" size="40"/&gt; is centred on x and stands on y. "spacing" moves
/// the letters apart, "bend" lays them on an arch that rises so far in its middle.
/// </summary>
public sealed class Lettering(string fontFolder)
{
    private static readonly string[] Own = ["text", "x", "y", "size", "spacing", "bend", "font"];

    private readonly ConcurrentDictionary<string, SKTypeface> _faces = new();

    public XElement Outline(XElement letters)
    {
        float x = letters.NumberOr("x", 0), y = letters.NumberOr("y", 0), spacing = letters.NumberOr("spacing", 0), bend = letters.NumberOr("bend", 0);
        string text = letters.Attribute("text")?.Value ?? throw new ArtException(letters, "<letters> needs 'text'");
        using var font = new SKFont(Face(letters), letters.NumberOr("size", 40)) { Subpixel = true, Hinting = SKFontHinting.None };
        float[] widths = font.GetGlyphWidths(text);
        float total = widths.Sum() + spacing * (widths.Length - 1);
        using var outline = new SKPathBuilder();
        float place = -total / 2;
        ushort[] glyphs = font.GetGlyphs(text);
        for (int i = 0; i < glyphs.Length; i++)
        {
            float middle = place + widths[i] / 2;
            using SKPath? letter = font.GetGlyphPath(glyphs[i]);
            if (letter is not null)
            {
                outline.AddPath(letter, Place(x, y, widths[i], middle, bend, total));
            }

            place += widths[i] + spacing;
        }

        using SKPath path = outline.Detach();
        return new XElement(
            "path",
            new XAttribute("d", path.ToSvgPathData()),
            letters.Attributes().Where(attribute => !Own.Contains(attribute.Name.LocalName)));
    }

    /// <summary>Each letter is turned with the arch that it stands on.</summary>
    private static SKMatrix Place(float x, float y, float width, float middle, float bend, float total)
    {
        float share = total > 0 ? 2 * middle / total : 0;
        float rise = bend * (1 - share * share);
        float slope = total > 0 ? 4 * bend * share / total : 0;
        return SKMatrix.CreateTranslation(-width / 2, 0)
            .PostConcat(SKMatrix.CreateRotation(MathF.Atan(slope)))
            .PostConcat(SKMatrix.CreateTranslation(x + middle, y - rise));
    }

    private SKTypeface Face(XElement letters) => _faces.GetOrAdd(letters.Attribute("font")?.Value ?? "LilitaOne_400Regular", name =>
    {
        string file = Path.Combine(fontFolder, name + ".ttf");
        return File.Exists(file) ? SKTypeface.FromFile(file) : throw new ArtException(letters, $"there is no font '{name}'");
    });
}
