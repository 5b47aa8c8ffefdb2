using Engine.Scenes;
using Engine.Ui;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>Moves the lines of a Thai text apart, so that their marks don't touch.</summary>
public sealed class LabelFont5Localize : Component
{
    private const float Spacing = 12;

    protected override void OnCreate()
    {
        if (GameEnviroment.Instance.CurLanguage == Language.Thailand)
        {
            Node.Get<Label>()?.SpacingY = Spacing;
        }
    }
}
