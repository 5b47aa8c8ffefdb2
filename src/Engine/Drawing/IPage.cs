namespace Engine.Drawing;

/// <summary>
/// What a texture is made of, without a device. The renderer makes the texture when a quad first names
/// the page, and before each picture uploads what has changed since.
/// </summary>
public interface IPage
{
    int Width { get; }

    int Height { get; }

    /// <summary>4 for colours (red, green, blue, alpha; multiplied by alpha), 1 for distances to letters' edges.</summary>
    int BytesPerPixel { get; }

    /// <summary>
    /// Whether the pixels of the whole page are followed by smaller copies of it, each half of the one
    /// before and the last a single pixel: what is drawn small is taken from them.
    /// </summary>
    bool HasSmallerCopies => false;

    /// <summary>Of the whole page, with its smaller copies.</summary>
    int ByteCount => Width * Height * BytesPerPixel;

    /// <summary>Made while the game runs, and freed when nothing holds it any more.</summary>
    bool IsLoose => false;

    /// <summary>A file that holds just what <see cref="Read"/> gives for the whole page: it spares a copy of every pixel.</summary>
    string? File => null;

    /// <summary>Copies the pixels of an area, row by row from the top, without gaps.</summary>
    void Read(PageArea area, Span<byte> pixels);

    /// <summary>What has changed since the last call; empty for most pages at most times.</summary>
    PageArea TakeChange();
}
