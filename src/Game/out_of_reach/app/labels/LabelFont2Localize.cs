/*
 * Styles the label of its object by the edition's skin, then sets a font size by language. It runs
 * whenever the component is enabled, and RefreshColor can be called again after a change of skin
 * or language. Without a label it does nothing.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Text;
using Engine.Ui;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>Dresses the label of its object as a headline of the edition.</summary>
public sealed class LabelFont2Localize : Component
{
    private static readonly LabelStyleData Quiet = new()
    {
        color = Rgba.Parse("#484848"),
        effectStyle = LabelEffect.Shadow,
        effectColor = Rgba.Parse("#08171e32"),
        effectDistance = new Vector2(2, 2),
        spacingX = 2,
        applyGradient = false,
    };

    /// <summary>
    /// Both styles are shared by all headlines, so an exception for one skin belongs on the label
    /// and not in here. This one sets no plain colour, as the gradient gives the letters theirs.
    /// </summary>
    private static readonly LabelStyleData Golden = new()
    {
        effectStyle = LabelEffect.Outline8,
        effectColor = Rgba.Parse("#5d070e"),
        effectDistance = new Vector2(2, 2),
        spacingX = 2,
        applyGradient = true,
        gradientTop = Rgba.Parse("#fff948"),
        gradientBottom = Rgba.Parse("#feb41d"),
    };

    /// <summary>The size in Chinese; below 1 it stays.</summary>
    public int englishFontSize { get; set; }

    /// <summary>The size in all other languages.</summary>
    public int chineseFontSize { get; set; }

    public void RefreshColor()
    {
        if (Node.Get<Label>() is not { } label)
        {
            return;
        }

        GameEnviroment enviroment = GameEnviroment.Instance;
        (enviroment.CurSkin == SkinName.Velvetrune ? Quiet : Golden).SetLabelStyle(label);
        // Has to follow the style, whose distance of (2, 2) it replaces with (1, 1).
        if (enviroment.CurSkin == SkinName.Tinselbay)
        {
            label.EffectDistance = Vector2.One;
        }

        int size = enviroment.CurLanguage == Language.Chinese ? englishFontSize : chineseFontSize;
        if (size >= 1)
        {
            label.FontSize = size;
        }
    }

    protected override void OnEnable() => RefreshColor();
}
