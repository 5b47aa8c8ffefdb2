using Engine.Scenes;
using Engine.Ui;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>Gives the label of its object the colours that the edition has for such texts.</summary>
public sealed class LabelColor : Component
{
    public ColorEnum MyColor { get; set; }

    public void RefreshColor()
    {
        if (Node.Get<Label>() is { } label)
        {
            LabelPalette.Find(GameEnviroment.Instance.CurSkin, MyColor)?.SetLabelStyle(label);
        }
    }

    protected override void OnCreate() => RefreshColor();
}
