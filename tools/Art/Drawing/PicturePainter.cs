using System.Xml.Linq;
using Art.Recipes;
using SkiaSharp;
using Svg.Skia;

namespace Art.Drawing;

/// <summary>Paints a recipe into pixels.</summary>
public sealed class PicturePainter(Icons icons)
{
    public SKBitmap Paint(PictureRecipe recipe)
    {
        var size = new SKImageInfo((int)MathF.Ceiling(recipe.Width * recipe.Scale), (int)MathF.Ceiling(recipe.Height * recipe.Scale), SKColorType.Rgba8888, SKAlphaType.Premul);
        var bitmap = new SKBitmap(size);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(recipe.Scale);
        XElement document = new Shorthand(icons).Document(recipe.Width, recipe.Height, recipe.Drawing);
        using var svg = new SKSvg();
        canvas.DrawPicture(svg.FromSvg(document.ToString(SaveOptions.DisableFormatting)));
        return bitmap;
    }
}
