using Engine.Ui;
using Game.App;

namespace Game.Events;

/// <summary>Invites to Christmas with its three rules, and so is also the help of its map.</summary>
public sealed class UIChristmasPush : UIWindow
{
    private static bool IsHelp => FestivalManager.Instance?.isFestivalMode == true;

    public override void OnCreate()
    {
        AddButtonClick("ButtonSure", OnClickSure);
        AddButtonClick("ButtonClose", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide(0.84f);

    public override void OnShow() => GetChildComponent<Label>("BtMsg").Key = IsHelp ? "OK" : "Christmas_GO";

    private void OnClickSure()
    {
        Close();
        if (!IsHelp)
        {
            FestivalManager.Instance?.ShowFestivalMap();
        }
    }
}
