using System.Xml.Linq;
using Art.Drawing;
using Art.Recipes;
using SkiaSharp;

namespace Art.Tests;

public sealed class FilterRegionsTests
{
    private const int Size = 120;

    /// <summary>After a title, which is not understood, all filters keep the room of the whole picture.</summary>
    [Theory]
    [InlineData("""<circle cx="60" cy="60" r="20" blur="6"/>""")]
    [InlineData("""<ellipse cx="60" cy="60" rx="30" ry="8" blur="2" transform="rotate(30 60 60)"/>""")]
    [InlineData("""<g transform="translate(60 60) scale(0.5 -2) skewY(20)"><rect x="-20" y="-8" width="40" height="9" blur="3"/></g>""")]
    [InlineData("""<g stroke="#206" stroke-width="12"><g blur="1"><path d="M30 40 L90 52 L30 60" fill="none"/></g></g>""")]
    [InlineData("""<g cast="5 #402"><path d="M40 80 C 40 10 80 10 80 80" blur="2" fill="#f80"/><circle cx="90" cy="90" r="4"/></g>""")]
    public void NothingIsCutOff(string drawing)
    {
        byte[] fitted = Paint(drawing), roomy = Paint("<title/>" + drawing);

        Assert.Contains(roomy, value => value > 0);
        Assert.InRange(fitted.Zip(roomy, (one, other) => Math.Abs(one - other)).Max(), 0, 1);
    }

    private static byte[] Paint(string drawing)
    {
        XElement parsed = XElement.Parse($"<g>{drawing}</g>");
        using SKBitmap pixels = new PicturePainter(new Icons(), new Lettering("")).Paint(new PictureRecipe(["Blurred"], Size, Size, 2, [0, 0, 0, 0], [0, 0, 0, 0], parsed, parsed));
        return pixels.Bytes;
    }
}
