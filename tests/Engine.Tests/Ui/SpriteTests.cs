/*
 * Checks which quads a Sprite makes for plain, filled, flipped, sliced and cropped pictures. The
 * constructor puts one sprite into a scene whose table knows two pictures, and each test sets
 * properties and reads the quads back as text. Quads writes where a quad lies and which pixels of
 * the page it shows, and Columns keeps the horizontal half of that. Sprite units go upwards but
 * page pixels go downwards, so the lower part of a picture has the higher pixel numbers.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Engine.Tests.Ui;

/// <summary>Pictures on a page of 100 by 100 pixels, a pixel for a unit.</summary>
public sealed class SpriteTests
{
    private static readonly PicturePage Page = new("page", 100, 100, file: null);
    private readonly Sprite _sprite;

    public SpriteTests()
    {
        var pictures = new Dictionary<string, Picture>
        {
            ["Plain"] = new("Plain", Page, new PageArea(0, 0, 40, 20), 40, 20, default),
            ["Sliced"] = new("Sliced", Page, new PageArea(0, 0, 40, 30), 30, 30, new PictureBorder(10, 10, 5, 10), new PictureBorder(4, 0, 6, 0)),
        };
        var scene = new Scene(new Services
        {
            Clock = new ScriptedClock(),
            Workers = new Workers(inPlace: true),
            Pictures = new PictureTable(pictures),
        });
        _sprite = scene.Root.AddChild("Sprite").Add<Sprite>();
    }

    [Fact]
    public void ItHasTheSizeOfItsPictureUntilItIsToldAnother()
    {
        Assert.Empty(Quads());
        _sprite.Picture = "Plain";
        Assert.Equal((40f, 20f), (_sprite.Width, _sprite.Height));
        // The height has not been set yet, so it follows in proportion: 20 * 80 / 40 = 40. Setting
        // the height afterwards leaves the width at 80.
        _sprite.Width = 80;
        Assert.Equal(40, _sprite.Height);
        _sprite.Height = 10;
        Assert.Equal(["-40..40 shows 0..40, -5..5 shows 0..20"], Quads());
        _sprite.UseNativeSize();
        Assert.Equal((40f, 20f), (_sprite.Width, _sprite.Height));
    }

    /// <summary>
    /// A quarter of 40 by 20 is 10 wide or 5 high. The flipped case still fills from the left of
    /// the sprite, but shows the picture's right end there, with its pixels running backwards.
    /// </summary>
    [Theory]
    [InlineData(FillFrom.Left, false, "-20..-10 shows 0..10, -10..10 shows 0..20")]
    [InlineData(FillFrom.Right, false, "10..20 shows 30..40, -10..10 shows 0..20")]
    [InlineData(FillFrom.Bottom, false, "-20..20 shows 0..40, -10..-5 shows 15..20")]
    [InlineData(FillFrom.Top, false, "-20..20 shows 0..40, 5..10 shows 0..5")]
    [InlineData(FillFrom.Left, true, "-20..-10 shows 40..30, -10..10 shows 0..20")]
    public void AFilledPartBeginsAtAnySide(FillFrom from, bool flip, string quad)
    {
        _sprite.Picture = "Plain";
        _sprite.Fill = 0.25f;
        _sprite.FillFrom = from;
        _sprite.Flip = flip;
        Assert.Equal([quad], Quads());
    }

    [Fact]
    public void BordersKeepTheirSizeOverhangsLieOutsideAndAFilledPartKeepsBoth()
    {
        _sprite.Picture = "Sliced";
        _sprite.Width = 100;
        _sprite.Height = 30;
        _sprite.Pivot = Pivot.BottomLeft;
        // The left column is the overhang of 4 and the border of 10, the right one 5 and 6. The
        // middle alone stretches, from 15 pixels to 85 units.
        Assert.Equal(["-4..10 shows 0..14", "10..95 shows 14..29", "95..106 shows 29..40"], Columns());

        _sprite.Flip = true;
        // Flipping swaps the sides with their overhangs, so the wider right overhang of 6 now lies
        // on the left.
        Assert.Equal(["-6..5 shows 40..29", "5..90 shows 29..14", "90..104 shows 14..0"], Columns());

        _sprite.Flip = false;
        _sprite.Fill = 0.5f;
        // Half of 100 is 50. The right border moves in to end there instead of being cut off.
        Assert.Equal(["-4..10 shows 0..14", "10..45 shows 14..29", "45..56 shows 29..40"], Columns());

        // With too little room all of it shrinks alike, or the middle would be seen as a blurred line.
        _sprite.Fill = 0.1f;
        // A tenth leaves 10 units, and 20 with both overhangs, for columns of 14, 15 and 11
        // pixels. Each is halved to 7, 7.5 and 5.5.
        Assert.Equal(["-4..3 shows 0..14", "3..10.5 shows 14..29", "10.5..16 shows 29..40"], Columns());
    }

    [Fact]
    public void ACroppedPictureKeepsItsShapeAndWhatIsAtThePivot()
    {
        _sprite.Picture = "Plain";
        _sprite.Crop = true;
        _sprite.Width = 40;
        _sprite.Height = 40;
        _sprite.Pivot = Pivot.BottomLeft;
        // Both directions are scaled by 2 to fill the height, and the right half is cut off
        // because the pivot is at the left.
        Assert.Equal(["0..40 shows 0..20, 0..40 shows 0..20"], Quads());
        _sprite.Width = 80;
        _sprite.Height = 20;
        // The width asks for a scale of 2, so 10 of the 20 pixel rows fit, the lower ones as the
        // pivot is at the bottom.
        Assert.Equal(["0..80 shows 0..40, 0..20 shows 10..20"], Quads());
    }

    /// <summary>
    /// A sliced picture has several rows with the same columns, so repeats are dropped. Sorting by
    /// the left edge makes the order of the quads unimportant.
    /// </summary>
    private IEnumerable<string> Columns() =>
        Quads().Select(quad => quad.Split(", ")[0]).Distinct().OrderBy(column => float.Parse(column.Split("..")[0]));

    private string[] Quads()
    {
        var result = new List<string>();
        foreach (Quad quad in _sprite.Quads.Span)
        {
            // The page is 100 pixels each way, so this turns page fractions into pixels. A flipped
            // quad has its start above its end.
            Vector2 from = quad.UvMin * 100;
            Vector2 to = quad.UvMax * 100;
            result.Add(FormattableString.Invariant(
                $"{quad.Min.X:0.#}..{quad.Max.X:0.#} shows {from.X:0.#}..{to.X:0.#}, {quad.Min.Y:0.#}..{quad.Max.Y:0.#} shows {from.Y:0.#}..{to.Y:0.#}"));
        }

        return [.. result];
    }
}
