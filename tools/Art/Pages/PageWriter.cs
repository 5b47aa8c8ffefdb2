using System.Globalization;
using System.Text;
using Art.Recipes;
using SkiaSharp;

namespace Art.Pages;

/// <summary>Writes a page in the form that the engine reads, and tells its lines of the index.</summary>
public static class PageWriter
{
    public static string Write(string folder, Page page)
    {
        using (FileStream file = File.Create(Path.Combine(folder, page.Name + ".rgba")))
        using (SKBitmap pixels = page.Compose())
        {
            WriteWithSmallerCopies(file, pixels);
        }

        var lines = new StringBuilder();
        AddLine(lines, "page", page.Name, page.Width, page.Height);
        foreach (Placement picture in page.Pictures)
        {
            PictureRecipe recipe = picture.Recipe;
            foreach (string name in recipe.Names)
            {
                object[] fields = [name, picture.X, picture.Y, picture.Pixels.Width, picture.Pixels.Height, recipe.Width, recipe.Height];
                AddLine(lines, [.. fields, .. recipe.Border.Concat(recipe.Overhang).Cast<object>()]);
            }
        }

        return lines.ToString();
    }

    public static SKBitmap Halve(SKBitmap pixels) =>
        pixels.Resize(pixels.Info.WithSize(Math.Max(1, pixels.Width / 2), Math.Max(1, pixels.Height / 2)), new SKSamplingOptions(SKFilterMode.Linear));

    /// <summary>Each copy is half of the one before, down to a single pixel, as the graphics card wants them.</summary>
    private static void WriteWithSmallerCopies(FileStream file, SKBitmap pixels)
    {
        file.Write(pixels.GetPixelSpan());
        if (pixels is not { Width: 1, Height: 1 })
        {
            using SKBitmap copy = Halve(pixels);
            WriteWithSmallerCopies(file, copy);
        }
    }

    private static void AddLine(StringBuilder lines, params object[] fields) =>
        lines.AppendJoin('\t', fields.Select(field => Convert.ToString(field, CultureInfo.InvariantCulture))).Append('\n');
}
