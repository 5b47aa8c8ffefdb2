using System.Numerics;
using Engine.Device;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Draws what lies below its object once, into a texture with the window's own pixels, and from then on shows that in
/// one piece. For many widgets that stay as they are. While they move on the screen or fade they are drawn as usual,
/// and so they are when it is switched off: it always looks the same.
/// </summary>
public sealed class RenderTex : Component
{
    [NotCopied]
    private (Matrix4x4 Place, int Width, int Height, float Alpha) _seenAs;

    /// <summary>The texture.</summary>
    [field: NotCopied]
    internal PaintedPage Screen { get; } = new();

    /// <summary>Shows the texture, in the world.</summary>
    [field: NotCopied]
    internal Quad[] Quad { get; } = new Quad[1];

    /// <summary>Something below has changed: the texture is made anew.</summary>
    public void Clip() => Screen.IsPainted = false;

    /// <summary>Saves the texture as a PNG file, with the next picture that shows it.</summary>
    public void ScreenShot(string file)
    {
        Screen.Shoot = (Snapshot picture) => picture.Save(file);
        Clip();
    }

    /// <summary>Whether it is seen just as in the last picture, so that a texture is worth its while.</summary>
    /// <param name="place">From its object to the screen.</param>
    internal bool StandsStill(in Matrix4x4 place, float alpha)
    {
        DesignScreen screen = Scene.Services.Screen;
        var seenAs = (place, screen.PixelWidth, screen.PixelHeight, alpha);
        if (seenAs != _seenAs)
        {
            _seenAs = seenAs;
            Screen.Width = screen.PixelWidth;
            Screen.Height = screen.PixelHeight;
            Screen.IsPainted = false;
            return false;
        }

        return alpha >= 1;
    }

    /// <summary>Lays the quad around what went into the texture, so that no more pixels are filled than before.</summary>
    internal void Surround(ReadOnlySpan<Vertex> corners, in Matrix4x4 projection)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly Vertex corner in corners)
        {
            min = Vector2.Min(min, corner.Position.AsVector2());
            max = Vector2.Max(max, corner.Position.AsVector2());
        }

        Quad[0] = corners.IsEmpty ? default : new Quad
        {
            Min = min,
            Max = max,
            UvMin = (Vector2.Transform(new Vector2(min.X, max.Y), projection) + Vector2.One) / 2,
            UvMax = (Vector2.Transform(new Vector2(max.X, min.Y), projection) + Vector2.One) / 2,
            Top = Rgba.White,
            Bottom = Rgba.White,
            Page = Scene.Services.Pages.Add(Screen),
        };
    }

    protected override void OnEnable() => Scene.TreeChanged();

    /// <summary>The graphics card can let go of the texture.</summary>
    protected override void OnDisable()
    {
        _seenAs = default;
        Screen.Width = 0;
        Screen.Height = 0;
        Screen.IsPainted = false;
        Scene.TreeChanged();
    }
}
