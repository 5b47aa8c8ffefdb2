using System.Xml.Linq;

namespace Art.Recipes;

/// <summary>
/// One picture, ready to be drawn: every part and placeholder of its drawing has been filled in.
/// It may carry several names. Sizes are in design units, <paramref name="Scale"/> says how many
/// pixels make one. Size and border are those of the box that the picture fills;
/// <paramref name="Overhang"/> says how far its shadow or shine reaches beyond it.
/// <paramref name="Source"/> is where it was written.
/// </summary>
public sealed record PictureRecipe(
    IReadOnlyList<string> Names,
    float Width,
    float Height,
    float Scale,
    IReadOnlyList<float> Border,
    IReadOnlyList<float> Overhang,
    XElement Drawing,
    XElement Source)
{
    public float FullWidth => Width + Overhang[0] + Overhang[2];

    public float FullHeight => Height + Overhang[1] + Overhang[3];
}
