namespace Engine.Device;

/// <summary>A page as it is, or one of its smaller copies.</summary>
/// <param name="Start">Among the page's bytes. Still smaller copies follow.</param>
internal readonly record struct PageCopy(int Width, int Height, int Start)
{
    /// <summary>
    /// Of the copy that is read in no time and stands in while the page is on its way. An eighth as wide: all of them
    /// together add a few megabytes to a packed game.
    /// </summary>
    public const int PreviewHalvings = 3;

    /// <summary>Without those that follow.</summary>
    public int ByteCount => Width * Height * 4;

    public static PageCopy Of(int width, int height, int halvings)
    {
        var copy = new PageCopy(width, height, 0);
        for (int i = 0; i < halvings && copy is not { Width: 1, Height: 1 }; i++)
        {
            copy = new PageCopy(Math.Max(1, copy.Width / 2), Math.Max(1, copy.Height / 2), copy.Start + copy.ByteCount);
        }

        return copy;
    }

    public static PageCopy PreviewOf(int width, int height) => Of(width, height, PreviewHalvings);

    /// <summary>Reads a preview from the page's raw file, or from the head of its packed one. False says nothing: reading the whole page will.</summary>
    public bool TryReadPreview(string rawFile, Span<byte> pixels)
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
