using Art.Recipes;
using SkiaSharp;

namespace Art.Pages;

/// <summary>
/// A painted picture and the place on its page that it got. Around the picture its edge is repeated, so that neither
/// smooth scaling nor a smaller copy of the page mixes in a neighbour.
/// </summary>
public sealed record Placement(PictureRecipe Recipe, SKBitmap Pixels)
{
    private const int Large = 192;

    public int X { get; init; }

    public int Y { get; init; }

    /// <summary>Enough for pictures that are drawn down to a width of 24 pixels: for a large one the page is halved once more.</summary>
    public int Margin => Math.Max(Pixels.Width, Pixels.Height) > Large ? 8 : 4;

    /// <summary>One pixel of the smallest copy that shows it. Its space is made of whole ones.</summary>
    public int Step => 2 * Margin;

    public int SpaceWidth => RoundUp(Pixels.Width + (2 * Margin), Step);

    public int SpaceHeight => RoundUp(Pixels.Height + (2 * Margin), Step);

    public SKRectI Space => SKRectI.Create(X - Margin, Y - Margin, SpaceWidth, SpaceHeight);

    /// <summary>The same with the left top corner of its space there.</summary>
    public Placement At(int x, int y) => this with { X = x + Margin, Y = y + Margin };

    public static int RoundUp(int size, int step) => (size + step - 1) / step * step;
}
