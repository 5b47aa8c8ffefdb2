using SkiaSharp;

namespace Art.Drawing;

/// <summary>Rectangles in design units become rectangles in pixels, and back.</summary>
internal static class RectangleExtensions
{
    public static SKRect Scale(this SKRect rectangle, float scale) =>
        new(rectangle.Left * scale, rectangle.Top * scale, rectangle.Right * scale, rectangle.Bottom * scale);
}
