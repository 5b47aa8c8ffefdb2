using System.Numerics;
using Foundation;

namespace Engine.Ui;

/// <summary>
/// The window's size in pixels and in design units. A narrow window is 640 units wide, a wide one 960
/// high; the other side follows its shape.
/// </summary>
public sealed class DesignScreen
{
    public const int WidthWhenNarrow = 640;
    public const int HeightWhenWide = 960;

    /// <summary>What fills the whole screen is drawn this high, and scaled to the height that there is.</summary>
    public const float DrawnHeight = 1136;

    private const double WideRatio = 0.64;

    public DesignScreen(int pixelWidth = 640, int pixelHeight = 1136) => Resize(pixelWidth, pixelHeight);

    /// <summary>Raised after the window changed its size.</summary>
    public event Action? Resized;

    public int PixelWidth { get; private set; }

    public int PixelHeight { get; private set; }

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>What is really seen, which whole units miss by a part of one.</summary>
    public Vector2 Size => new Vector2(PixelWidth, PixelHeight) / PixelsPerUnit;

    public bool IsWide { get; private set; }

    public float PixelsPerUnit => PixelHeight / (float)Height;

    public void Resize(int pixelWidth, int pixelHeight)
    {
        pixelWidth = Math.Max(1, pixelWidth);
        pixelHeight = Math.Max(1, pixelHeight);
        if (pixelWidth == PixelWidth && pixelHeight == PixelHeight)
        {
            return;
        }

        PixelWidth = pixelWidth;
        PixelHeight = pixelHeight;
        IsWide = (float)pixelWidth / pixelHeight > WideRatio;
        if (IsWide)
        {
            Height = HeightWhenWide;
            Width = (int)(pixelWidth / (pixelHeight / (float)HeightWhenWide));
        }
        else
        {
            Width = WidthWhenNarrow;
            Height = (int)(pixelHeight / (pixelWidth / (float)WidthWhenNarrow));
        }

        Guard.Run("following the screen's size", Resized);
    }
}
