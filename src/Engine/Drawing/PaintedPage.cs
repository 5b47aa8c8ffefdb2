using Engine.Device;

namespace Engine.Drawing;

/// <summary>A page that the graphics card paints itself, and alone holds. Without a size it isn't needed any more.</summary>
internal sealed class PaintedPage : IPage
{
    public int Width { get; set; }

    public int Height { get; set; }

    public int BytesPerPixel => 4;

    /// <summary>Set by the painter: a picture that is composed need not be shown.</summary>
    public bool IsPainted { get; set; }

    /// <summary>Is given the page when it has been painted next.</summary>
    public Action<Snapshot>? Shoot { get; set; }

    public void Read(PageArea area, Span<byte> pixels) => throw new NotSupportedException("only the graphics card has its pixels");

    public PageArea TakeChange() => default;
}
