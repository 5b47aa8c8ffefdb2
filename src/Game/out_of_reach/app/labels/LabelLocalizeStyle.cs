using Engine.Scenes;
using Engine.Ui;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>Gives a label one look in Chinese and another in English; other languages keep the drawn one.</summary>
public sealed class LabelLocalizeStyle : Component
{
    /// <summary>Without a font size the style isn't used.</summary>
    public LabelStyleData english { get; } = new();

    public LabelStyleData chinese { get; } = new();

    /// <summary>Else the one on the same object.</summary>
    public Label? label { get; set; }

    public void RefreshStyle()
    {
        LabelStyleData? style = GameEnviroment.Instance.CurLanguage switch
        {
            Language.English => english,
            Language.Chinese => chinese,
            _ => null,
        };
        if (style?.fontSize > 0 && (label ?? Node.Get<Label>()) is { } target)
        {
            style.SetLabelStyle(target);
        }
    }

    protected override void OnEnable() => RefreshStyle();
}
