namespace Engine.Device;

/// <summary>One of a page's smaller copies, which is read in no time and stands in while the page is on its way.</summary>
/// <param name="Start">Among the page's bytes.</param>
internal readonly record struct PagePreview(int Width, int Height, int Start)
{
    /// <summary>An eighth as wide: all previews together add a few megabytes to a packed game.</summary>
    private const int Halvings = 3;

    public int ByteCount => Width * Height * 4;

    public static PagePreview Of(int width, int height)
    {
        var copy = new PagePreview(width, height, 0);
        for (int i = 0; i < Halvings && copy is not { Width: 1, Height: 1 }; i++)
        {
            copy = new PagePreview(Math.Max(1, copy.Width / 2), Math.Max(1, copy.Height / 2), copy.Start + copy.ByteCount);
        }

        return copy;
    }

    /// <summary>From the page's raw file, or from the head of its packed one. False says nothing: reading the whole page will.</summary>
    public bool TryRead(string rawFile, Span<byte> pixels)
    {
        try
        {
            bool isRaw = File.Exists(rawFile);
            using var file = File.OpenHandle(isRaw ? rawFile : Path.ChangeExtension(rawFile, PackedPage.Extension));
            return RandomAccess.Read(file, pixels, isRaw ? Start : 0) == ByteCount;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
