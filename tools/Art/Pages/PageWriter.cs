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
        using (SKBitmap pixels = page.Compose())
        {
            File.WriteAllBytes(Path.Combine(folder, page.Name + ".rgba"), pixels.GetPixelSpan());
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

    private static void AddLine(StringBuilder lines, params object[] fields) =>
        lines.AppendJoin('\t', fields.Select(field => Convert.ToString(field, CultureInfo.InvariantCulture))).Append('\n');
}
