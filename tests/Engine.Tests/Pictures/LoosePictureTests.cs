/*
 * Makes pictures from encoded bytes and checks their pixels, the refusal of bad files and how long
 * their pages live. The constructor sets up a camera, a sprite and a renderer, so that a picture
 * can be held the way a drawn scene holds it. The test of lifetimes depends on garbage collection,
 * so its helpers keep references out of the test method.
 */
using System.Runtime.CompilerServices;
using Engine.Cameras;
using Engine.Device;
using Engine.Drawing;
using Engine.Pictures;
using Engine.Ui;
using Foundation;
using SkiaSharp;

namespace Engine.Tests.Pictures;

public sealed class LoosePictureTests
{
    private readonly TestScene _test = new();
    private readonly Renderer _renderer;
    private readonly Sprite _sprite;

    public LoosePictureTests()
    {
        _test.Root.AddChild("Camera").Add<Camera>().Shows = _test.Root;
        _sprite = _test.Root.AddChild("Sprite").Add<Sprite>();
        _renderer = new Renderer(_test.Scene);
    }

    private LoosePictures Pictures => _test.Scene.Services.LoosePictures;

    private PageTable Pages => _test.Scene.Services.Pages;

    [Fact]
    public void ItsPageHoldsTheColoursMultipliedByAlphaDownToOnePixel()
    {
        Picture picture = Pictures.Make("a", Png(6, 3))!;
        byte[] pixels = new byte[picture.Page!.ByteCount];
        picture.Page.Read(pixels);

        Assert.Equal((6f, 3f), (picture.Width, picture.Height));
        // The page holds its smaller levels behind the full one: 6x3, 3x1 and 1x1, 22 pixels in
        // all. Red 255 at alpha 128 is stored as 128.
        Assert.Equal(Enumerable.Repeat<byte[]>([128, 0, 0, 128], (6 * 3) + 3 + 1), pixels.Chunk(4));
    }

    [Fact]
    public void WhatIsTooLargeOrDoesNotDecodeIsRefused()
    {
        byte[] png = Png(300, 300);
        // Empty, of another format, cut in half, one pixel too long, and a good picture with too
        // many bytes behind it. Each must give null and one log entry.
        byte[][] files = [[], "<svg/>"u8.ToArray(), png[..(png.Length / 2)], Png(PictureFile.LongestSide + 1, 1), [.. png, .. new byte[PictureFile.MostBytes]]];

        List<LogEntry> log = TestLog.During(() => Assert.All(files, file => Assert.Null(Pictures.Make("a", file))));

        Assert.Equal(files.Length, log.Count);
        Assert.NotNull(Pictures.Make("a", Snapshot.Of(PictureFile.Read("a", png)!).ToJpeg()));
    }

    [Fact]
    public void AnAddressHasOnePageWhichGoesWithTheLastHolder()
    {
        for (int i = 0; i < 100; i++)
        {
            Show("a");
        }

        int number = Assert.Single(Pages.Held);
        Collect();
        Assert.Equal(8, WidthOfPage(number));

        _sprite.Loose = null;
        // The number is given up as soon as the sprite lets go, before any collection, and the
        // next picture gets it again.
        Assert.Empty(Pages.Held);
        Collect();
        Assert.Null(Pictures.Find("a"));

        Show("b");
        Assert.Equal([number], Pages.Held);
    }

    private static byte[] Png(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        bitmap.Erase(new SKColor(255, 0, 0, 128));
        using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>
    /// Kept out of line so that no reference to the picture lingers in the caller's frame, where it
    /// could keep the page alive through Collect.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private void Show(string address)
    {
        _sprite.Loose = Pictures.Make(address, Png(8, 8));
        _renderer.Compose(1);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private int WidthOfPage(int number) => Pages[number].Width;

    private void Collect()
    {
        GC.Collect();
        // Must follow the collection, which is what frees the pages.
        Pages.ForgetFreed();
    }
}
