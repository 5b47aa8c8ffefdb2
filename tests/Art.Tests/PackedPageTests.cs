using System.Runtime.InteropServices;
using System.Xml.Linq;
using Art.Pages;
using Art.Recipes;
using Engine.Device;
using Engine.Pictures;
using SkiaSharp;

namespace Art.Tests;

/// <summary>A game that is handed on must show what the build has painted.</summary>
public sealed class PackedPageTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("pages-");

    private string Raw => Path.Combine(_folder.FullName, "page.rgba");

    private string Packed => Path.ChangeExtension(Raw, PackedPage.Extension);

    [Theory]
    [InlineData(64, 32)]
    [InlineData(131, 1001)]
    [InlineData(300, 9)]
    public void APageComesBackExactlyAndItsSmallerCopiesAsTheBuildMakesThem(int width, int height)
    {
        (PicturePage page, byte[] painted) = Pack(width, height);
        byte[] read = new byte[page.ByteCount];

        Assert.True(PackedPage.TryRead(page, read));

        Assert.Equal(painted[..(width * height * 4)], read[..(width * height * 4)]);
        Assert.InRange(painted.Zip(read, (one, other) => Math.Abs(one - other)).Max(), 0, 2);
    }

    [Theory]
    [InlineData(131, 1001)]
    [InlineData(2, 3)]
    public void APreviewIsTheSameFromTheRawAndThePackedFile(int width, int height)
    {
        (_, byte[] painted) = Pack(width, height);
        var preview = PageCopy.PreviewOf(width, height);
        byte[] packed = new byte[preview.ByteCount], raw = new byte[preview.ByteCount];

        Assert.True(preview.TryReadPreview(Raw, packed));
        File.Delete(Packed);
        Assert.False(preview.TryReadPreview(Raw, raw));
        File.WriteAllBytes(Raw, painted);
        Assert.True(preview.TryReadPreview(Raw, raw));

        Assert.Equal(raw, packed);
        Assert.Equal(painted.Length, preview.Start + new PicturePage("rest", preview.Width, preview.Height, null).ByteCount);
    }

    /// <summary>A small window does without the largest copy.</summary>
    [Fact]
    public void TheSmallerCopiesComeAloneFromTheRawAndThePackedFile()
    {
        (PicturePage page, byte[] painted) = Pack(131, 1001);
        byte[] smaller = painted[PageCopy.Of(131, 1001, halvings: 1).Start..];
        using (var packed = new PagePixels(page, painted.Length - smaller.Length))
        {
            Assert.InRange(smaller.Zip(Read(packed, smaller.Length), (one, other) => Math.Abs(one - other)).Max(), 0, 2);
        }

        File.WriteAllBytes(Raw, painted);
        using var raw = new PagePixels(page, painted.Length - smaller.Length);
        Assert.Equal(smaller, Read(raw, smaller.Length));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(1640)]
    [InlineData(-100)]
    public void AFileThatIsCutOffIsRefused(int end)
    {
        (PicturePage page, _) = Pack(64, 400);
        byte[] whole = File.ReadAllBytes(Packed);
        File.WriteAllBytes(Packed, whole[..(end > 0 ? end : whole.Length + end)]);

        Assert.False(PackedPage.TryRead(page, new byte[page.ByteCount]));
    }

    public void Dispose() => _folder.Delete(recursive: true);

    private static byte[] Read(PagePixels pixels, int length)
    {
        byte[] read = new byte[length];
        Marshal.Copy(pixels.Address, read, 0, length);
        return read;
    }

    /// <summary>Specks of every colour and alpha, between which nothing is.</summary>
    private (PicturePage Page, byte[] Painted) Pack(int width, int height)
    {
        var random = new Random(1);
        using var specks = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        specks.Pixels = [.. Enumerable.Range(0, width * height).Select(_ => random.Next(3) == 0 ? SKColors.Empty : new SKColor((uint)random.NextInt64()))];
        var recipe = new PictureRecipe(["Specks"], width, height, 1, [0, 0, 0, 0], [0, 0, 0, 0], new XElement("g"), new XElement("picture"));
        PageWriter.Write(_folder.FullName, new Page("page", width, height, [new Placement(recipe, specks)]));
        byte[] painted = File.ReadAllBytes(Raw);
        File.Delete(Raw);
        PackedPage.Write(Packed, width, height, painted);
        return (new PicturePage("page", width, height, Raw), painted);
    }
}
