using Art.Recipes;
using SkiaSharp;

namespace Art.Pages;

/// <summary>A painted picture and the place on its page that it got.</summary>
public sealed record Placement(PictureRecipe Recipe, SKBitmap Pixels)
{
    /// <summary>
    /// Around each picture its edge is repeated, so that neither smooth scaling nor a smaller
    /// copy of the page (two halvings) mixes in a neighbour.
    /// </summary>
    public const int Margin = 4;

    public int X { get; init; }

    public int Y { get; init; }

    public int SpaceWidth => Pixels.Width + 2 * Margin;

    public int SpaceHeight => Pixels.Height + 2 * Margin;
}
