using Engine.Drawing;
using Foundation;

namespace Engine.Pictures;

/// <summary>
/// One texture's worth of pictures. Its pixels wait in a file until something on the page is shown:
/// rows from the top, four bytes each (red, green, blue, alpha), colours already multiplied by alpha.
/// Smaller copies follow, each half of the one before, down to a single pixel.
/// </summary>
public sealed class PicturePage(string name, int width, int height, string? file) : IPage
{
    private static readonly byte[] StandInColour = [255, 0, 200, 255];

    public string Name { get; } = name;

    public int Width { get; } = width;

    public int Height { get; } = height;

    public int ByteCount { get; } = CountBytes(width, height);

    /// <summary>In place of the file, for a picture that came from outside.</summary>
    internal byte[]? Pixels { get; init; }

    bool IPage.IsLoose => Pixels is not null;

    int IPage.BytesPerPixel => 4;

    bool IPage.HasSmallerCopies => true;

    string? IPage.File => file;

    /// <summary>Fills the buffer, which holds <see cref="ByteCount"/> bytes. A page that cannot be read shows in a loud colour.</summary>
    public void Read(Span<byte> pixels)
    {
        if (Pixels is not null)
        {
            Pixels.CopyTo(pixels);
            return;
        }

        if (file is not null && TryRead(file, pixels))
        {
            return;
        }

        for (int i = 0; i < pixels.Length; i += StandInColour.Length)
        {
            StandInColour.CopyTo(pixels[i..]);
        }
    }

    void IPage.Read(PageArea area, Span<byte> pixels) => Read(pixels);

    PageArea IPage.TakeChange() => default;

    internal static int CountBytes(int width, int height)
    {
        int own = width * height * 4;
        return width == 1 && height == 1 ? own : own + CountBytes(Math.Max(1, width / 2), Math.Max(1, height / 2));
    }

    private static bool TryRead(string file, Span<byte> pixels)
    {
        try
        {
            using FileStream stream = new(file, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
            stream.ReadExactly(pixels);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("picture page unreadable", ("file", file), ("reason", exception.Message));
            return false;
        }
    }
}
