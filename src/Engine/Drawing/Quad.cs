using System.Numerics;

namespace Engine.Drawing;

/// <summary>A rectangle cut from a page, in the units of the object that shows it, its origin at the object.</summary>
public struct Quad
{
    /// <summary>Left and bottom.</summary>
    public Vector2 Min;

    /// <summary>Right and top.</summary>
    public Vector2 Max;

    /// <summary>Page coordinates (0 to 1) of the left top corner.</summary>
    public Vector2 UvMin;

    /// <summary>Page coordinates of the right bottom corner.</summary>
    public Vector2 UvMax;

    public Rgba Top;

    public Rgba Bottom;

    /// <summary>Number of the page among all textures.</summary>
    public ushort Page;

    public QuadLook Look;

    /// <summary>For letters: the distance value where ink begins; less is further out. See <see cref="Engine.Fonts.GlyphField.Edge"/>.</summary>
    public float Edge;

    /// <summary>For letters: how many distance values the edge takes to fade in, beyond the sharpest.</summary>
    public float Softness;

    /// <summary>For slanted or turned quads: how far the top is moved to the right.</summary>
    public float Slant;

    /// <summary>Radians, counter-clockwise, about the quad's own middle.</summary>
    public float Turn;

    /// <summary>For a piece of a ribbon, whose top begins at Min and whose bottom ends at Max: the way from Min to the edge on its left.</summary>
    public Vector2 StartEdge;

    /// <summary>The same at Max. The next piece begins with it, so that they meet without a gap.</summary>
    public Vector2 EndEdge;
}
