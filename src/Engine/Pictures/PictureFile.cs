using Engine.Drawing;
using Foundation;
using SkiaSharp;

namespace Engine.Pictures;

/// <summary>
/// Reads picture files that come from outside (PNG, JPEG, WebP, the first frame of a GIF). What is too
/// large or doesn't decode to its end is logged and gives nothing.
/// </summary>
public static class PictureFile
{
    public const int MostBytes = 4 << 20;

    /// <summary>In pixels. A small file can announce an enormous picture.</summary>
    public const int LongestSide = 2048;

    /// <summary>A picture on a page of its own, a unit for each pixel.</summary>
    public static Picture? Read(string name, ReadOnlySpan<byte> file)
    {
        using SKBitmap? bitmap = Decode(name, file);
        if (bitmap is null)
        {
            return null;
        }

        var page = new PicturePage(name, bitmap.Width, bitmap.Height, file: null) { Pixels = WithSmallerCopies(bitmap) };
        return new Picture(name, page, new PageArea(0, 0, page.Width, page.Height), page.Width, page.Height, Border: default);
    }

    public static bool IsGif(ReadOnlySpan<byte> file) => file.StartsWith("GIF8"u8);

    private static SKBitmap? Decode(string name, ReadOnlySpan<byte> file)
    {
        if (file.Length > MostBytes)
        {
            return Refuse(name, "too many bytes");
        }

        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec?.EncodedFormat is not (SKEncodedImageFormat.Png or SKEncodedImageFormat.Jpeg or SKEncodedImageFormat.Webp or SKEncodedImageFormat.Gif))
        {
            return Refuse(name, "no picture");
        }

        if (codec.Info is { Width: < 1 or > LongestSide } or { Height: < 1 or > LongestSide })
        {
            return Refuse(name, "too many pixels");
        }

        var bitmap = new SKBitmap(FormatOf(codec.Info.Width, codec.Info.Height));
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) == SKCodecResult.Success)
        {
            return bitmap;
        }

        bitmap.Dispose();
        return Refuse(name, "damaged");
    }

    private static byte[] WithSmallerCopies(SKBitmap whole)
    {
        byte[] pixels = new byte[PicturePage.CountBytes(whole.Width, whole.Height)];
        Append(whole, pixels);
        return pixels;

        static void Append(SKBitmap copy, Span<byte> rest)
        {
            copy.GetPixelSpan().CopyTo(rest);
            if (copy.Width > 1 || copy.Height > 1)
            {
                using SKBitmap half = copy.Resize(FormatOf(Math.Max(1, copy.Width / 2), Math.Max(1, copy.Height / 2)), new SKSamplingOptions(SKFilterMode.Linear));
                Append(half, rest[copy.ByteCount..]);
            }
        }
    }

    private static SKImageInfo FormatOf(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    private static SKBitmap? Refuse(string name, string reason)
    {
        Log.Warning("picture refused", ("name", name), ("reason", reason));
        return null;
    }
}
