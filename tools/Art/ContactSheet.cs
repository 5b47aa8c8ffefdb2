using System.Text.RegularExpressions;
using Engine.Drawing;
using Engine.Pictures;
using SkiaSharp;

namespace Art;

/// <summary>
/// Draws pictures with their names, so that a person can judge them: one sheet a page of the atlas, on
/// dark and on light ground, at the size of the screen and at twice that.
/// </summary>
public static class ContactSheet
{
    private const int Width = 1280;
    private const int Gap = 12;
    private const int NameHeight = 14;

    private static readonly (string Name, SKColor Ground, SKColor Ink)[] Grounds =
    [
        ("dark", new SKColor(0x3b, 0x2f, 0x6b), SKColors.White),
        ("light", new SKColor(0xff, 0xf0, 0xd8), SKColors.Black),
    ];

    /// <summary>Only pictures whose page and name, like "board-0/Item1", match <paramref name="pattern"/> are drawn.</summary>
    public static void Write(string pattern)
    {
        IEnumerable<IGrouping<PicturePage, Picture>> byPage = PictureTable.Load(Folders.Art).All
            .Where(picture => Regex.IsMatch($"{picture.Page!.Name}/{picture.Name}", pattern))
            .DistinctBy(picture => (picture.Page, picture.Area))
            .GroupBy(picture => picture.Page!);
        byPage.AsParallel().ForAll(page =>
        {
            using SKImage pixels = Load(page.Key);
            foreach ((string name, SKColor ground, SKColor ink) in Grounds)
            {
                for (int scale = 1; scale <= 2; scale++)
                {
                    Write(Path.Combine(Folders.Art, $"sheet-{page.Key.Name}-{name}-{scale}x.png"), [.. page], pixels, ground, ink, scale);
                }
            }
        });
    }

    private static SKImage Load(PicturePage page)
    {
        byte[] pixels = new byte[page.ByteCount];
        page.Read(pixels);
        return SKImage.FromPixelCopy(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul), pixels);
    }

    private static void Write(string file, Picture[] pictures, SKImage page, SKColor ground, SKColor ink, int scale)
    {
        List<(Picture Picture, SKRect Place)> places = Place(pictures, scale);
        using var sheet = new SKBitmap(Width, (int)places.Max(entry => entry.Place.Bottom) + Gap + NameHeight);
        using var canvas = new SKCanvas(sheet);
        using var paint = new SKPaint { Color = ink, IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 10);
        canvas.Clear(ground);
        foreach ((Picture picture, SKRect place) in places)
        {
            PageArea area = picture.Area;
            canvas.DrawImage(page, SKRect.Create(area.X, area.Y, area.Width, area.Height), place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(picture.Name, place.Left, place.Bottom + 10, SKTextAlign.Left, font, paint);
        }

        using FileStream stream = File.Create(file);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 90);
    }

    private static List<(Picture Picture, SKRect Place)> Place(Picture[] pictures, int scale)
    {
        var places = new List<(Picture, SKRect)>();
        float x = Gap, y = Gap, row = 0;
        foreach (Picture picture in pictures)
        {
            var full = new SKSize(picture.Width + picture.Overhang.Left + picture.Overhang.Right, picture.Height + picture.Overhang.Top + picture.Overhang.Bottom);
            float fitting = Math.Min(scale, (Width - 2 * Gap) / full.Width);
            float width = full.Width * fitting;
            if (x + width + Gap > Width && x > Gap)
            {
                x = Gap;
                y += row + Gap + NameHeight;
                row = 0;
            }

            places.Add((picture, SKRect.Create(x, y, width, full.Height * fitting)));
            x += Math.Max(width, picture.Name.Length * 5) + Gap;
            row = Math.Max(row, full.Height * fitting);
        }

        return places;
    }
}
