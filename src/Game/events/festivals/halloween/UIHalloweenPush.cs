using Engine.Ui;
using Game.App;

namespace Game.Events;

/// <summary>Invites to Halloween, or thanks who has taken all its rewards.</summary>
public sealed class UIHalloweenPush : UIWindow
{
    private static bool IsOver => FestivalManager.Instance?.halloweenActivity?.IsGetAllReward() == true;

    public override void OnCreate()
    {
        AddButtonClick("ButtonSure", OnClickSure);
        AddButtonClick("ButtonClose", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide(0.84f);

    public override void OnShow()
    {
        GetChild("Finished").Active = IsOver;
        GetChild("Push").Active = GetChild("ButtonClose").Active = !IsOver;
        GetChildComponent<Label>("BtMsg").Key = IsOver ? "Halloween_Thanks" : "Halloween_GO";
    }

    private void OnClickSure()
    {
        Close();
        if (IsOver)
        {
            FestivalManager.Instance!.CloseFestivalMap(withEffect: true);
        }
        else
        {
            FestivalManager.Instance?.ShowFestivalMap();
        }
    }
}
