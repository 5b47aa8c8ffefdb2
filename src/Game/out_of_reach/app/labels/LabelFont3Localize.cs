/*
 * Gives the label of its object a Thai style and lowers the object by 8, once, on creation. In
 * other languages, or without a label, nothing is touched.
 */
using Engine.Drawing;
using Engine.Scenes;
using Engine.Text;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>Makes room for the marks above and below Thai letters in a headline.</summary>
public sealed class LabelFont3Localize : Component
{
    private const float Lower = 8;

    private static readonly LabelStyleData Thai = new()
    {
        fontSize = 42,
        effectStyle = LabelEffect.Outline,
        effectColor = Rgba.Parse("#332612"),
        spacingX = 0,
        applyGradient = true,
        gradientTop = Rgba.White,
        gradientBottom = Rgba.Parse("#daa845"),
    };

    protected override void OnCreate()
    {
        if (GameEnviroment.Instance.CurLanguage == Language.Thailand && Node.Get<Label>() is { } label)
        {
            Thai.SetLabelStyle(label);
            // Counts from the present position, so a second run would lower it again: 100 becomes
            // 92, then 84.
            Node.LocalPositionY(Node.Position.Y - Lower);
        }
    }
}
