namespace Engine.Drawing;

/// <summary>How the pixels of a quad become colour.</summary>
[Flags]
public enum QuadLook : byte
{
    Picture = 0,

    /// <summary>Light: added to what lies behind.</summary>
    Additive = 1,

    /// <summary>Without colour, as for what is switched off.</summary>
    Grey = 2,

    /// <summary>The page holds distances to a letter's edge; see <see cref="Quad.Edge"/>.</summary>
    Glyph = 4,

    /// <summary>The quad's own colours and no page.</summary>
    Plain = 8,
}
