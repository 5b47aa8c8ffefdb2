using Engine.Drawing;

namespace Engine.Pictures;

/// <summary>
/// A picture of the one name space: where it lies on its page, in pixels, and how large it is on the
/// screen, in design units. <paramref name="Border"/> is what keeps its size when the picture is stretched,
/// <paramref name="Overhang"/> is how far its shadow or shine reaches beyond the box that it fills.
/// </summary>
public sealed record Picture(string Name, PicturePage? Page, PageArea Area, float Width, float Height, PictureBorder Border, PictureBorder Overhang = default)
{
    /// <summary>What the empty name stands for: it has no page and draws nothing.</summary>
    public static Picture Nothing { get; } = new("", null, default, 0, 0, default);

    /// <summary>Shown in place of a picture that does not exist, so that nobody overlooks it.</summary>
    public static Picture StandIn { get; } = new("?", new PicturePage("stand-in", 4, 4, file: null), new PageArea(1, 1, 2, 2), 40, 40, default);

    public bool IsSliced => Border != default;
}
