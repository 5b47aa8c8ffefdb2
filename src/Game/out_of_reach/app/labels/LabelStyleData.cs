/*
 * Holds a partial label style in which null means "leave alone", and lays it over a label in
 * place.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Text;
using Engine.Ui;

namespace Game.OutOfReach;

/// <summary>How a label looks in some language or edition. What is left out stays as it is.</summary>
public sealed class LabelStyleData
{
    public float? fontSize { get; set; }

    public Rgba? color { get; set; }

    public LabelEffect? effectStyle { get; set; }

    public Rgba? effectColor { get; set; }

    public Vector2? effectDistance { get; set; }

    public float? spacingX { get; set; }

    public bool? applyGradient { get; set; }

    public Rgba? gradientTop { get; set; }

    public Rgba? gradientBottom { get; set; }

    /// <summary>
    /// Falls back on the label's present value for each null, so styles add up and none undoes an
    /// earlier one. A label given first a colour and then a style with only effectStyle None keeps
    /// that colour and loses its effect. To get the drawn look back, a caller must have kept it.
    /// </summary>
    public void SetLabelStyle(Label label)
    {
        label.FontSize = fontSize ?? label.FontSize;
        label.Color = color ?? label.Color;
        label.EffectStyle = effectStyle ?? label.EffectStyle;
        label.EffectColor = effectColor ?? label.EffectColor;
        label.EffectDistance = effectDistance ?? label.EffectDistance;
        label.SpacingX = spacingX ?? label.SpacingX;
        label.ApplyGradient = applyGradient ?? label.ApplyGradient;
        label.GradientTop = gradientTop ?? label.GradientTop;
        label.GradientBottom = gradientBottom ?? label.GradientBottom;
    }
}
