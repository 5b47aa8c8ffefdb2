using Engine.Ui;
using Game.App;

namespace Game.Cloud;

/// <summary>Tells the player that the account has brought their stages back, and takes them there.</summary>
public sealed class UIDownloadProgress : UIWindow
{
    internal NewProgress Progress { get; set; } = new(1, 1);

    public override void OnCreate() => AddButtonClick("OKBtn", () =>
    {
        Close();
        Progress.Jump();
    });

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        GetChildComponent<Label>("MessageLabel").Text = Progress.Message;
        GetChildComponent<Label>("StageLabel").Write($"{Progress.CloudStage}");
        GlobalVars.Sounds?.PlaySound("RewardUnlock");
    }
}
