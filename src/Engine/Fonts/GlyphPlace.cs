using System.Numerics;
using Engine.Drawing;

namespace Engine.Fonts;

/// <summary>Where a letter's ink lies: around its origin, in ems, y up, and on its page, from 0 to 1, y down.</summary>
internal sealed record GlyphPlace(ushort Page, Vector2 Min, Vector2 Max, Vector2 UvMin, Vector2 UvMax)
{
    private const float UvPerEm = (float)GlyphField.PixelsPerEm / GlyphPage.Size;

    public static readonly GlyphPlace Blank = new(0, default, default, default, default);

    /// <summary>Writes the quad of a letter with so much room around its ink, in ems.</summary>
    public void Write(ref Quad quad, Vector2 origin, float size, float margin)
    {
        quad.Min = origin + ((Min - new Vector2(margin)) * size);
        quad.Max = origin + ((Max + new Vector2(margin)) * size);
        quad.UvMin = UvMin - new Vector2(margin * UvPerEm);
        quad.UvMax = UvMax + new Vector2(margin * UvPerEm);
        quad.Page = Page;
        quad.Look = QuadLook.Glyph;
    }
}
