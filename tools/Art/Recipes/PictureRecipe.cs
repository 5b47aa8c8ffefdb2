using System.Xml.Linq;

namespace Art.Recipes;

/// <summary>
/// One picture, ready to be drawn: every part and placeholder of its drawing has been filled in.
/// It may carry several names. Sizes are in design units, <paramref name="Scale"/> says how many
/// pixels make one.
/// </summary>
public sealed record PictureRecipe(
    IReadOnlyList<string> Names,
    float Width,
    float Height,
    float Scale,
    IReadOnlyList<float> Border,
    XElement Drawing);
