using System.Text.RegularExpressions;
using System.Xml.Linq;
using Art.Recipes;
using SkiaSharp;
using Svg.Skia;

namespace Art.Drawing;

/// <summary>
/// Paints a recipe into pixels. Plain SVG is drawn as it stands; what stands inside a &lt;solid&gt; is
/// drawn alone first, and lit.
/// </summary>
public sealed partial class PicturePainter(Icons icons, Lettering lettering)
{
    /// <summary>Solids are lit at this many times the final size, so that highlights have smooth edges.</summary>
    private const int Fineness = 2;

    /// <summary>Pictures with more pixels than this are lit as they are: nobody looks at them so closely.</summary>
    private const float Large = 2_000_000;

    public SKBitmap Paint(PictureRecipe recipe)
    {
        SKBitmap bitmap = NewBitmap(recipe, 1, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        foreach (XElement layer in Layers(recipe.Drawing))
        {
            if (SolidIn(layer) is { } solid)
            {
                PaintSolid(canvas, recipe, layer, solid);
            }
            else
            {
                Draw(canvas, recipe, layer, recipe.Scale);
            }
        }

        return bitmap;
    }

    /// <summary>Parts a drawing into layers, bottom first, of which each holds one solid or none; the groups around a solid stay around it.</summary>
    private static IEnumerable<XElement> Layers(XElement element)
    {
        if (element.Name == "solid" || !element.Descendants("solid").Any())
        {
            return [element];
        }

        return element.Elements().SelectMany(Layers).Select(layer => new XElement(element.Name, element.Attributes(), layer));
    }

    private static XElement? SolidIn(XElement layer) => layer.DescendantsAndSelf("solid").FirstOrDefault();

    private void PaintSolid(SKCanvas canvas, PictureRecipe recipe, XElement layer, XElement solid)
    {
        int fineness = recipe.FullWidth * recipe.FullHeight * recipe.Scale * recipe.Scale > Large ? 1 : Fineness;
        using SKBitmap premultiplied = NewBitmap(recipe, fineness, SKAlphaType.Premul);
        using (var own = new SKCanvas(premultiplied))
        {
            Draw(own, recipe, layer, recipe.Scale * fineness);
        }

        using SKBitmap drawing = NewBitmap(recipe, fineness, SKAlphaType.Unpremul);
        premultiplied.PeekPixels().ReadPixels(drawing.Info, drawing.GetPixels(), drawing.RowBytes);
        Solid.Light(drawing, Material.Of(solid), recipe.Scale * fineness * ScaleAround(solid));
        using SKImage image = SKImage.FromBitmap(drawing);
        canvas.DrawImage(image, SKRect.Create(canvas.DeviceClipBounds.Width, canvas.DeviceClipBounds.Height), new SKSamplingOptions(SKFilterMode.Linear));
    }

    private void Draw(SKCanvas canvas, PictureRecipe recipe, XElement drawing, float scale)
    {
        XElement document = new Shorthand(icons, lettering).Document(recipe.FullWidth, recipe.FullHeight, drawing);
        using var svg = new SKSvg();
        canvas.Save();
        canvas.Scale(scale);
        canvas.DrawPicture(svg.FromSvg(document.ToString(SaveOptions.DisableFormatting)));
        canvas.Restore();
    }

    private static SKBitmap NewBitmap(PictureRecipe recipe, int fineness, SKAlphaType alpha) => new(new SKImageInfo(
        (int)MathF.Ceiling(recipe.FullWidth * recipe.Scale) * fineness,
        (int)MathF.Ceiling(recipe.FullHeight * recipe.Scale) * fineness,
        SKColorType.Rgba8888,
        alpha));

    /// <summary>How much the groups around a solid enlarge it: its edges grow with it.</summary>
    private static float ScaleAround(XElement solid) => solid.Ancestors()
        .SelectMany(group => ScaleCall().Matches(group.Attribute("transform")?.Value ?? ""))
        .Aggregate(1f, (scale, match) => scale * MathF.Abs(float.Parse(match.Groups[1].Value, System.Globalization.CultureInfo.InvariantCulture)));

    [GeneratedRegex(@"scale\(\s*(-?[\d.]+)")]
    private static partial Regex ScaleCall();
}
