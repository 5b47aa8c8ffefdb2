using Engine.Pictures;
using SkiaSharp;

namespace Engine.Device;

/// <summary>What a window showed in one moment, on its way into a file.</summary>
/// <param name="Pixels">Red, green, blue and alpha of each, row by row from the top.</param>
public sealed record Snapshot(int Width, int Height, byte[] Pixels)
{
    private const int JpegQuality = 90;

    /// <summary>Packing harder takes several times as long and saves little.</summary>
    private static readonly SKPngEncoderOptions Quick = new(SKPngEncoderFilterFlags.Sub, zLibLevel: 2);

    /// <summary>A picture as it lies on its page, over black.</summary>
    public static Snapshot Of(Picture picture)
    {
        const int Bytes = 4;
        PicturePage page = picture.Page ?? throw new ArgumentException("It has no pixels.", nameof(picture));
        byte[] all = new byte[page.ByteCount];
        if (!PackedPage.TryRead(page, all))
        {
            page.Read(all);
        }

        (int x, int y, int width, int height) = picture.Area;
        byte[] pixels = new byte[width * height * Bytes];
        for (int row = 0; row < height; row++)
        {
            Array.Copy(all, (((y + row) * page.Width) + x) * Bytes, pixels, row * width * Bytes, width * Bytes);
        }

        return new Snapshot(width, height, pixels);
    }

    public byte[] ToJpeg()
    {
        using SKImage image = ToImage();
        using SKData jpeg = image.Encode(SKEncodedImageFormat.Jpeg, JpegQuality);
        return jpeg.ToArray();
    }

    /// <summary>Writes a PNG file, and makes its folder if there is none.</summary>
    /// <exception cref="IOException">It can't be written there.</exception>
    public void Save(string file)
    {
        using SKImage image = ToImage();
        using SKPixmap pixels = image.PeekPixels();
        using SKData png = pixels.Encode(Quick)!;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, png.AsSpan());
    }

    internal static SKImageInfo FormatOf(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);

    internal SKImage ToImage() => SKImage.FromPixelCopy(FormatOf(Width, Height), Pixels);
}
