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
            SKRectI[] places = [.. page.Pictures.Select(picture => SKRectI.Create(
                picture.X - Placement.Margin, picture.Y - Placement.Margin, picture.SpaceWidth, picture.SpaceHeight))];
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
        Assert.Equal(SKColors.Red, pixels.GetPixel(page.Pictures[0].X - Placement.Margin, page.Pictures[0].Y));
        Assert.Equal(SKColors.Red, pixels.GetPixel(page.Pictures[0].X + 5 + Placement.Margin, page.Pictures[0].Y + 5));
    }

    private static Placement Picture(string name, int width, int height) => new(
        new PictureRecipe([name], width, height, 1, [0, 0, 0, 0], [0, 0, 0, 0], new XElement("g"), new XElement("picture")),
        new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul)));
}
