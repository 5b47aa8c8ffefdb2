/*
 * Draws each picture over its whole space on one bitmap, where a clamped shader fills the margin
 * with the picture's own edge pixels.
 */
using SkiaSharp;

namespace Art.Pages;

/// <summary>One texture's worth of placed pictures.</summary>
public sealed record Page(string Name, int Width, int Height, IReadOnlyList<Placement> Pictures)
{
    /// <summary>
    /// The caller owns the bitmap and has to dispose it.
    /// </summary>
    public SKBitmap Compose()
    {
        var page = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(page);
        // Src writes the pixels as they are, transparent ones too, instead of blending them.
        using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
        foreach (Placement picture in Pictures)
        {
            using SKImage image = SKImage.FromBitmap(picture.Pixels);
            using SKShader edges = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKMatrix.CreateTranslation(picture.X, picture.Y));
            copy.Shader = edges;
            canvas.DrawRect(picture.Space, copy);
        }

        return page;
    }
}
