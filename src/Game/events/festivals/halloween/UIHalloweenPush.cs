using Engine.Ui;
using Game.App;

namespace Game.Events;

/// <summary>Invites to Halloween, or thanks who has taken all its rewards.</summary>
public sealed class UIHalloweenPush : UIWindow
{
    private static bool IsFinished => FestivalManager.Instance?.halloweenActivity?.IsGetAllReward() == true;

    public override void OnCreate()
    {
        AddButtonClick("ButtonSure", OnClickSure);
        AddButtonClick("ButtonClose", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide(0.84f);

    public override void OnShow()
    {
        GetChild("Finished").Active = IsFinished;
        GetChild("Push").Active = GetChild("ButtonClose").Active = !IsFinished;
        GetChildComponent<Label>("BtMsg").Key = IsFinished ? "Halloween_Thanks" : "Halloween_GO";
    }

    /// <summary>An invitation goes with its festival.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsFinished && FestivalManager.Instance?.halloweenActivity is { IsOver: true })
        {
            Close();
        }
    }

    private void OnClickSure()
    {
        Close();
        if (IsFinished)
        {
            FestivalManager.Instance!.CloseFestivalMap(withEffect: true);
        }
        else
        {
            FestivalManager.Instance?.ShowFestivalMap();
        }
    }
}
