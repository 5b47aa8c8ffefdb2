using System.Xml.Linq;
using Art.Pages;
using Art.Recipes;
using SkiaSharp;

namespace Art.Tests;

public sealed class PagePackerTests
{
    [Fact]
    public void EveryPictureGetsAPlaceOfItsOwn()
    {
        Placement[] pictures = [.. Enumerable.Range(0, 400).Select(i => Picture($"P{i}", 40 + (i * 37 % 300), 30 + (i * 53 % 260))), Picture("Wide", 3000, 200)];

        Page[] pages = [.. PagePacker.Pack("test", pictures)];

        Assert.Equal(pictures.Length, pages.Sum(page => page.Pictures.Count));
        Assert.Equal("Wide", Assert.Single(pages.Single(page => page.Name == "test-Wide").Pictures).Recipe.Names[0]);
        foreach (Page page in pages)
        {
            SKRectI[] places = [.. page.Pictures.Select(picture => picture.Space)];
            Assert.All(places, place => Assert.True(SKRectI.Create(page.Width, page.Height).Contains(place)));
            for (int i = 0; i < places.Length; i++)
            {
                Assert.DoesNotContain(places[(i + 1)..], other => other.IntersectsWith(places[i]));
            }
        }
    }

    [Fact]
    public void ThePixelsAroundAPictureRepeatItsEdge()
    {
        Placement red = Picture("Red", 6, 6);
        red.Pixels.Erase(SKColors.Red);

        Page page = Assert.Single(PagePacker.Pack("test", [red]));

        using SKBitmap pixels = page.Compose();
        Assert.Equal(SKColors.Red, pixels.GetPixel(page.Pictures[0].X - red.Margin, page.Pictures[0].Y));
        Assert.Equal(SKColors.Red, pixels.GetPixel(page.Pictures[0].X + 5 + red.Margin, page.Pictures[0].Y + 5));
    }

    /// <summary>The card mixes the two nearest pixels of a copy, so those around each edge must be the picture's own.</summary>
    [Fact]
    public void NoNeighbourIsMixedIntoAPictureThatIsDrawnSmall()
    {
        Placement[] pictures = [.. Enumerable.Range(0, 300).Select(i => Picture($"P{i}", 20 + (i * 37 % 500), 20 + (i * 53 % 400)))];
        var random = new Random(1);
        Array.ForEach(pictures, picture => picture.Pixels.Erase(new SKColor((uint)random.Next()).WithAlpha(255)));

        foreach (Page page in PagePacker.Pack("test", pictures))
        {
            SKBitmap copy = page.Compose();
            for (int size = 1; size <= 16; size *= 2)
            {
                foreach (Placement picture in page.Pictures.Where(picture => Math.Max(picture.Pixels.Width, picture.Pixels.Height) > 12 * size))
                {
                    SKColor own = picture.Pixels.GetPixel(0, 0);
                    foreach (int x in Nearest(picture.X, picture.Pixels.Width, size))
                    {
                        foreach (int y in Nearest(picture.Y, picture.Pixels.Height, size))
                        {
                            Assert.Equal(own, copy.GetPixel(x, y));
                        }
                    }
                }

                copy = PageWriter.Halve(copy);
            }
        }

        static int[] Nearest(int from, int length, int size) =>
            [.. new[] { from, from + length }.SelectMany(edge => new[] { Math.Floor(((double)edge / size) - 0.5), Math.Ceiling(((double)edge / size) - 0.5) }).Select(pixel => (int)pixel)];
    }

    private static Placement Picture(string name, int width, int height) => new(
        new PictureRecipe([name], width, height, 1, [0, 0, 0, 0], [0, 0, 0, 0], new XElement("g"), new XElement("picture")),
        new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul)));
}
