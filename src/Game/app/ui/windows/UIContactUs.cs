using Engine.Ui;
using Game.Config;

namespace Game.App;

/// <summary>A form for a letter to the makers. Nothing is sent.</summary>
public sealed class UIContactUs : UIWindow
{
    private static readonly string[] Inputs = ["InputName", "InputEmail", "InputContent"];

    public void OnClickSubmit()
    {
        if (GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh && Inputs.Any(input => GetChildComponent<TextInput>(input).Value.Length == 0))
        {
            UIMessageBox.Tell("FormIncomplete");
        }
        else
        {
            Close();
        }
    }

    public override void OnCreate()
    {
        AddButtonClick("ButtonSubmit", OnClickSubmit);
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();
}
