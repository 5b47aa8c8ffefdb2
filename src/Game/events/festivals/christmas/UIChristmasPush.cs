using Engine.Ui;
using Game.App;

namespace Game.Events;

/// <summary>Invites to Christmas with its rules, and so is also the help of its map. It says only what still holds for the player.</summary>
public sealed class UIChristmasPush : UIWindow
{
    private static bool IsHelp => FestivalManager.Instance?.isFestivalMode == true;

    public override void OnCreate()
    {
        AddButtonClick("ButtonSure", OnClickSure);
        AddButtonClick("ButtonClose", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide(0.84f);

    public override void OnShow()
    {
        ChristmasActivity? festival = FestivalManager.Instance?.christmasActivity;
        bool isFree = festival is { LosesNothing: true };
        GetChildComponent<Label>("GiftRule").Key = isFree ? "Christmas_AllTaken" : "Christmas_Rule1";
        GetChildComponent<Label>("LossRule").Key = isFree ? "Christmas_Rule3_Free" : "Christmas_Rule3";
        GetChild("Stars").Active = festival?.IsOpenAllBox() == false;
        GetChildComponent<Table>("Rules").Reposition();
        GetChildComponent<Label>("BtMsg").Key = IsHelp ? "OK" : "Christmas_GO";
    }

    /// <summary>An invitation goes with its festival.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsHelp && FestivalManager.Instance?.christmasActivity is { IsOver: true })
        {
            Close();
        }
    }

    private void OnClickSure()
    {
        Close();
        if (!IsHelp)
        {
            FestivalManager.Instance?.ShowFestivalMap();
        }
    }
}
