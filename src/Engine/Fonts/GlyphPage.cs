/*
 * Packs rectangles into a square of bytes, left to right in rows that run from the top down.
 * TryReserve gives out the place, Write fills it later, and TakeChange hands over the area touched
 * since it was last called. Places are not given back.
 */
using Engine.Drawing;

namespace Engine.Fonts;

/// <summary>A texture's worth of letters' fields, filled in rows as letters are first needed.</summary>
internal sealed class GlyphPage : IPage
{
    public const int Size = 2048;

    private readonly byte[] _pixels = new byte[Size * Size];
    private PageArea _change;
    private int _rowTop;
    private int _rowHeight;
    private int _rowWidth;

    public int Width => Size;

    public int Height => Size;

    public int BytesPerPixel => 1;

    /// <summary>Finds room; false when the page is full.</summary>
    public bool TryReserve(int width, int height, out PageArea area)
    {
        // A row is as high as its tallest letter, and what is left at its right end stays empty.
        // With 2040 pixels taken, a letter 20 wide starts the next row.
        if (_rowWidth + width > Size)
        {
            _rowTop += _rowHeight;
            _rowHeight = 0;
            _rowWidth = 0;
        }

        area = new PageArea(_rowWidth, _rowTop, width, height);
        // The area is set even when this fails, but nothing is reserved for it.
        if (_rowTop + height > Size)
        {
            return false;
        }

        _rowWidth += width;
        _rowHeight = Math.Max(_rowHeight, height);
        return true;
    }

    public void Write(PageArea area, ReadOnlySpan<byte> field)
    {
        for (int y = 0; y < area.Height; y++)
        {
            field.Slice(y * area.Width, area.Width).CopyTo(_pixels.AsSpan(((area.Y + y) * Size) + area.X));
        }

        _change = _change.Union(area);
    }

    public void Read(PageArea area, Span<byte> pixels)
    {
        for (int y = 0; y < area.Height; y++)
        {
            _pixels.AsSpan(((area.Y + y) * Size) + area.X, area.Width).CopyTo(pixels[(y * area.Width)..]);
        }
    }

    public PageArea TakeChange()
    {
        PageArea change = _change;
        _change = default;
        return change;
    }
}
