using System.Numerics;
using Engine.Drawing;
using Engine.Fonts;

namespace Engine.Text;

/// <summary>A glyph of a text in its reading order; lengths are in ems.</summary>
internal struct Letter
{
    /// <summary>None for what no installed font has: it shows as a block.</summary>
    public FontFace? Face;

    public ushort Glyph;

    /// <summary>Known once the letter has been shown.</summary>
    public GlyphPlace? Place;

    /// <summary>The place of its first character in the text, marks included.</summary>
    public int Character;

    public float Advance;

    /// <summary>How far it is moved from where the writing has got to, as for marks above others.</summary>
    public Vector2 Offset;

    /// <summary>From a colour mark.</summary>
    public Rgba? Color;

    public LetterEnd End;

    /// <summary>A line that may end here reads better than one that ends at another word.</summary>
    public bool IsPause;
}
