/*
 * These tests check glyph drawers, framed sprites and an atlas on one gallery page laid over the
 * map. The constructor starts a game at stage 8 and creates the page, which each test then changes
 * through its components. Results are read back from the sprites: picture names, colours, quad
 * corners and, for rows of glyphs, the places of the child nodes.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Map;
using Game.OutOfReach;

namespace Game.Tests.Map;

/// <summary>Numbers and pictures that stand in space, on their page of the gallery.</summary>
public sealed class SignTests : TravellingGame
{
    private readonly Node _page;

    public SignTests()
    {
        StartOnMap(8);
        _page = ResourceManager.Singleton.Create("Gallery/MapSigns", Scene.Root)!;
        _page.Get<SignSamples>()!.Enabled = false;
    }

    [Fact]
    public void EachWritesItsGlyphsInItsOwnWay()
    {
        _page.GetBelow<FractionNumber3D>()!.SetNumber(1012, 2345);
        _page.GetBelow<TimeNumber3D>()!.SetSecond(3725);
        _page.GetBelow<NumberDrawer3D>()!.SetNumber(45, 0.1f);
        Play(2);

        Assert.Equal("Green1@0 Green2@18 Part@36 3@54 4@72 5@90", Row("Fraction"));
        // 3725 seconds are 1 hour, 2 minutes and 5 seconds, so the row reads 01:02:05 with its
        // zeros kept.
        Assert.Equal("0@0 1@17 Colon@34 0@51 2@68 Colon@85 0@102 5@119", Row("Time"));
        Assert.Equal("Gold4@-10 Gold5@9", Row("Rolling"));
        Assert.Equal(["9@0", "4@-11 2@12", "1@-23 0@0 5@23"], [Row("Stage9/Number"), Row("Stage42/Number"), Row("Stage105/Number")]);
    }

    [Fact]
    public void FramesThatPlayOnceStopOnTheLast()
    {
        Framed3DAtlasSprite frames = _page.GetBelow<Framed3DAtlasSprite>()!;
        Play(0.1);
        frames.Loop = false;
        // Rewound after looping is off, so the three seconds cover one whole run from the first
        // frame.
        frames.ResetToBeginningPos();
        Play(3);

        Assert.Equal("Head4", frames.Node.Get<Sprite>()!.Picture);
    }

    [Fact]
    public void AnAtlasShapesItsSpriteKeepsItForANameThatIsNoneAndGivesItBack()
    {
        MeshAtlas atlas = _page.Find<MeshAtlas>("Tinted")!;
        Sprite sprite = _page.Find<Sprite>("Tinted")!;
        atlas.spriteName = "Head2";
        atlas.pivot = new Vector2(48, 0);
        atlas.scale = new Vector2(2, 1);
        var shaped = ("Head2", new Rgba(0xff, 0x70, 0x60), new Vector2(192, 48));
        Assert.Equal(shaped, Looks());

        atlas.Enabled = false;
        Assert.Equal(("Head1", Rgba.White, new Vector2(48, 48)), Looks());

        atlas.Enabled = true;
        // A name without a picture makes the atlas invalid, yet the sprite keeps its last valid
        // shape.
        foreach (string none in (string[])["NoSuchPicture", ""])
        {
            atlas.spriteName = none;
            Assert.False(atlas.isValid);
            Assert.Equal(shaped, Looks());
        }

        Assert.Empty(Faults);

        (string, Rgba, Vector2) Looks() => (sprite.Picture, sprite.Color, Vector2.Round(sprite.Quads.Span[0].Max));
    }

    [Fact]
    public void APlaceInALightmapIsTakenOverForRepairAndGivenBack()
    {
        MeshAtlas atlas = _page.Find<MeshAtlas>("Tinted")!;
        var place = new Vector4(0.5f, 0.25f, 0.5f, 0);
        atlas.PlaceInLightmap = place;
        atlas.BakeMode();
        atlas.RepairMode();
        // Repair works the place into the coordinates, as scale in X and Y and offset in Z and W:
        // (1 × 0.5 + 0.5, 1 × 0.25 + 0) is (1, 0.25). The place itself becomes neutral meanwhile,
        // so it isn't applied twice.
        Assert.Equal((new Vector2(1, 0.25f), new Vector4(1, 1, 0, 0)), (atlas.CalcLightmapUVs(Vector2.One), atlas.PlaceInLightmap));

        atlas.BakeMode();
        Assert.Equal((Vector2.One, place), (atlas.CalcLightmapUVs(Vector2.One), atlas.PlaceInLightmap));
    }

    /// <summary>
    /// Lists a row from left to right as glyph@x, leaving out empty slots. The first six characters
    /// of each picture's name are cut off as its prefix.
    /// </summary>
    private string Row(string path) => string.Join(' ',
        from slot in _page.Find(path)!.Children
        let picture = slot.Get<Sprite>()!.Picture
        where picture.Length > 0
        orderby slot.Position.X
        select $"{picture["Number".Length..]}@{slot.Position.X}");
}
