using System.Buffers.Binary;
using System.Text;
using Engine.Device;
using Engine.Pictures;
using SkiaSharp;

namespace Tools.Pack;

/// <summary>The picture "AppIcon" in the forms that the systems want. Both of their files are lists of PNGs.</summary>
internal sealed class AppIcon : IDisposable
{
    /// <summary>The air that macOS leaves on each side of its icons.</summary>
    private const float MacMargin = 0.09f;

    private static readonly int[] WindowsSizes = [16, 24, 32, 48, 64, 256];

    private static readonly (string Kind, int Size)[] MacSizes =
        [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic13", 256), ("ic09", 512), ("ic14", 512), ("ic10", 1024)];

    private readonly SKImage _image;

    public AppIcon()
    {
        Snapshot picture = Snapshot.Of(PictureTable.Load("build/art").Find("AppIcon"));
        _image = SKImage.FromPixelCopy(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), picture.Pixels);
    }

    public byte[] ToPng(int size, float margin = 0)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        SKRect place = SKRect.Inflate(SKRect.Create(size, size), -margin * size, -margin * size);
        surface.Canvas.DrawImage(_image, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using SKImage image = surface.Snapshot();
        using SKData png = image.Encode();
        return png.ToArray();
    }

    public void WriteForWindows(string file)
    {
        const short Icons = 1, Planes = 1, Bits = 32;
        const int HeadBytes = 6, EntryBytes = 16;
        byte[][] pictures = [.. WindowsSizes.Select(size => ToPng(size))];
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write((short)0);
        writer.Write(Icons);
        writer.Write((short)pictures.Length);
        int place = HeadBytes + (EntryBytes * pictures.Length);
        foreach ((int size, byte[] png) in WindowsSizes.Zip(pictures))
        {
            // 256 is written as 0.
            writer.Write([(byte)size, (byte)size, 0, 0]);
            writer.Write(Planes);
            writer.Write(Bits);
            writer.Write(png.Length);
            writer.Write(place);
            place += png.Length;
        }

        Array.ForEach(pictures, writer.Write);
    }

    public void WriteForMacOS(string file) =>
        File.WriteAllBytes(file, Chunk("icns", [.. MacSizes.SelectMany(entry => Chunk(entry.Kind, ToPng(entry.Size, MacMargin)))]));

    public void Dispose() => _image.Dispose();

    private static byte[] Chunk(string kind, byte[] body)
    {
        byte[] chunk = [.. Encoding.ASCII.GetBytes(kind), 0, 0, 0, 0, .. body];
        BinaryPrimitives.WriteInt32BigEndian(chunk.AsSpan(kind.Length), chunk.Length);
        return chunk;
    }
}
