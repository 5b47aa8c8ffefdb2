using Engine.Drawing;
using Foundation;
using SkiaSharp;

namespace Engine.Device;

/// <summary>
/// A page in a twentieth of its room, for a game that is handed on: bands of lossless WebP, each behind its length,
/// so that the cores share the unpacking. The smaller copies are made anew; only the preview stands before the bands, as
/// it is.
/// </summary>
public static unsafe class PackedPage
{
    public const string Extension = ".bands";

    private const int BandHeight = 192;
    private const int Bytes = 4;

    /// <summary>More effort takes several times as long and saves little.</summary>
    private static readonly SKWebpEncoderOptions Lossless = new(SKWebpEncoderCompression.Lossless, quality: 25);

    /// <summary>The game goes on meanwhile, and needs a core for that.</summary>
    private static readonly ParallelOptions OtherCores = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) };

    public static void Write(string file, int width, int height, ReadOnlySpan<byte> pixels)
    {
        using var writer = new BinaryWriter(File.Create(file));
        var preview = PageCopy.PreviewOf(width, height);
        writer.Write(pixels.Slice(preview.Start, preview.ByteCount));
        fixed (byte* first = pixels)
        {
            for (int top = 0; top < height; top += BandHeight)
            {
                using var band = new SKPixmap(BandAt(top, width, height), (nint)(first + (top * width * Bytes)));
                using SKData webp = band.Encode(Lossless)!;
                writer.Write((int)webp.Size);
                writer.Write(webp.AsSpan());
            }
        }
    }

    /// <summary>The whole page with its smaller copies. False if it isn't packed, or its file is damaged, which is logged.</summary>
    public static bool TryRead(IPage page, Span<byte> pixels)
    {
        if (Path.ChangeExtension(page.File, Extension) is not { } file || !File.Exists(file))
        {
            return false;
        }

        try
        {
            byte[][] bands = ReadBands(file, page.Width, page.Height);
            fixed (byte* first = pixels[..page.ByteCount])
            {
                Unpack(bands, (nint)first, page.Width, page.Height);
                AddSmallerCopies((nint)first, page.Width, page.Height);
            }

            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("picture page unreadable", ("file", file), ("reason", exception.Message));
            return false;
        }
    }

    /// <summary>The colours are multiplied by alpha already. Calling them plain keeps the codec from dividing and rounding.</summary>
    private static SKImageInfo BandAt(int top, int width, int height) =>
        new(width, Math.Min(BandHeight, height - top), SKColorType.Rgba8888, SKAlphaType.Unpremul);

    private static int CountBands(int height) => (height + BandHeight - 1) / BandHeight;

    private static byte[][] ReadBands(string file, int width, int height)
    {
        using var reader = new BinaryReader(File.OpenRead(file));
        reader.BaseStream.Position = PageCopy.PreviewOf(width, height).ByteCount;
        byte[][] bands = new byte[CountBands(height)][];
        for (int i = 0; i < bands.Length; i++)
        {
            int length = reader.ReadInt32();
            bands[i] = length > 0 && length < reader.BaseStream.Length ? reader.ReadBytes(length) : throw new IOException($"band {i} has no length");
        }

        return bands;
    }

    private static void Unpack(byte[][] bands, nint pixels, int width, int height)
    {
        ParallelLoopResult all = Parallel.For(0, bands.Length, OtherCores, (i, loop) =>
        {
            SKImageInfo band = BandAt(i * BandHeight, width, height);
            nint place = pixels + (i * BandHeight * width * Bytes);
            using SKData webp = SKData.CreateCopy(bands[i]);
            using SKCodec? codec = SKCodec.Create(webp);
            if (codec?.GetPixels(band, place) != SKCodecResult.Success)
            {
                loop.Stop();
                return;
            }

            ClearUnseen(new Span<uint>((void*)place, band.Width * band.Height));
        });
        if (!all.IsCompleted)
        {
            throw new IOException("a band is damaged");
        }
    }

    /// <summary>The codec gives a pixel without alpha whatever colour packs best. Here that would shine.</summary>
    private static void ClearUnseen(Span<uint> pixels)
    {
        const uint LeastAlpha = 0x01000000;
        foreach (ref uint pixel in pixels)
        {
            pixel = pixel < LeastAlpha ? 0 : pixel;
        }
    }

    private static void AddSmallerCopies(nint pixels, int width, int height)
    {
        if (width == 1 && height == 1)
        {
            return;
        }

        var whole = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        SKImageInfo half = whole.WithSize(Math.Max(1, width / 2), Math.Max(1, height / 2));
        nint copy = pixels + whole.BytesSize;
        using SKImage image = SKImage.FromPixels(whole, pixels);
        Parallel.For(0, CountBands(half.Height), OtherCores, i =>
        {
            int top = i * BandHeight;
            using SKSurface band = SKSurface.Create(half.WithSize(half.Width, Math.Min(BandHeight, half.Height - top)), copy + (top * half.RowBytes));
            using var replace = new SKPaint { BlendMode = SKBlendMode.Src };
            band.Canvas.DrawImage(image, SKRect.Create(0, -top, half.Width, half.Height), new SKSamplingOptions(SKFilterMode.Linear), replace);
        });
        AddSmallerCopies(copy, half.Width, half.Height);
    }
}
