/*
 * Looks up how a label is styled for a pair of edition and colour kind. The styles that several
 * editions share are built once as static fields, and the table below refers to them beside styles
 * made for a single entry. Find only reads the table; the style it hands out changes a label when
 * its SetLabelStyle is called.
 */
using Engine.Drawing;
using Engine.Text;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>The colours that editions give their labels. An edition that isn't named leaves them as drawn.</summary>
internal static class LabelPalette
{
    private static readonly LabelStyleData Pale = new() { color = Rgba.Parse("#fffdca"), applyGradient = false };
    /// <summary>
    /// Takes away the effect and the gradient but sets no colour, so the label keeps the one it
    /// has.
    /// </summary>
    private static readonly LabelStyleData Plain = new() { effectStyle = LabelEffect.None, applyGradient = false };
    private static readonly LabelStyleData Brown = new() { color = Rgba.Parse("#702a00"), applyGradient = false };

    private static readonly LabelStyleData BrownOnYellow = new()
    {
        color = Rgba.Parse("#702a00"),
        applyGradient = false,
        effectColor = Rgba.Parse("#ffe98e"),
    };

    private static readonly LabelStyleData DarkOnCream = new()
    {
        color = Rgba.White,
        applyGradient = true,
        gradientTop = Rgba.Parse("#592100"),
        gradientBottom = Rgba.Parse("#722900"),
        effectColor = Rgba.Parse("#ffe8c4"),
    };

    /// <summary>
    /// Static fields are initialised from top to bottom, so this must stay below the styles it
    /// uses, or its entries would hold null. Editions share those instances: setting a property on
    /// one changes it for each entry that refers to it. Larkspire's base colour takes only the
    /// colour of Pale, so a gradient on the label stays there, while Marbletwist's switches it off.
    /// </summary>
    private static readonly Dictionary<(SkinName Edition, ColorEnum Kind), LabelStyleData> Styles = new()
    {
        [(SkinName.Marbletwist, ColorEnum.BaseColor)] = Pale,
        [(SkinName.Marbletwist, ColorEnum.MainBtn)] = Plain,
        [(SkinName.Marbletwist, ColorEnum.BoardText)] = BrownOnYellow,
        [(SkinName.Marbletwist, ColorEnum.BoardText2)] = DarkOnCream,
        [(SkinName.Larkspire, ColorEnum.BaseColor)] = new() { color = Pale.color },
        [(SkinName.Larkspire, ColorEnum.MainBtn)] = Plain,
        [(SkinName.Larkspire, ColorEnum.BoardText)] = BrownOnYellow,
        [(SkinName.Larkspire, ColorEnum.BoardText2)] = DarkOnCream,
        [(SkinName.Dunmere, ColorEnum.BaseColor)] = Brown,
        [(SkinName.Dunmere, ColorEnum.MainBtn)] = Plain,
        [(SkinName.Dunmere, ColorEnum.BoardText)] = BrownOnYellow,
        [(SkinName.Dunmere, ColorEnum.BoardText2)] = DarkOnCream,
        [(SkinName.Tinselbay, ColorEnum.BaseColor)] = new() { color = Rgba.Parse("#954330") },
        [(SkinName.Tinselbay, ColorEnum.MainBtn)] = new()
        {
            effectStyle = LabelEffect.Outline,
            applyGradient = true,
            gradientTop = Rgba.White,
            gradientBottom = Rgba.Parse("#ffcd00"),
            effectColor = Rgba.Parse("#520000c7"),
        },
        [(SkinName.Tinselbay, ColorEnum.BoardText)] = new()
        {
            color = Rgba.White,
            applyGradient = true,
            gradientTop = Rgba.White,
            gradientBottom = Rgba.Parse("#ffb800"),
            effectColor = Rgba.Parse("#340000bc"),
        },
        [(SkinName.Tinselbay, ColorEnum.BoardText2)] = new()
        {
            color = Rgba.Parse("#fff2db"),
            applyGradient = false,
            effectColor = Rgba.Parse("#4e1313"),
        },
    };

    /// <summary>
    /// Null for a pair that has no entry, so a caller must check before styling.
    /// </summary>
    public static LabelStyleData? Find(SkinName edition, ColorEnum kind) => Styles.GetValueOrDefault((edition, kind));
}
