using Engine.Ui;
using Game.App;

namespace Game.Map;

/// <summary>A gate for which the player has stars enough.</summary>
public sealed class UIBlockComplete : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("CancelBtn", Close);
        AddButtonClick("ConfirmBtn", () =>
        {
            MapController.Instance.UnlockBlocker();
            Close();
        });
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        Gate gate = Gate.Current;
        GetChild("CancelBtn").Active = false;
        GetChildComponent<Sprite>("Gate").Picture = gate.Picture;
        GetChildComponent<Label>("StarCount").Text = $"[88ff88]{Gate.Stars}[-]/{gate.Data.UnLockStar}";
    }

    public override void OnShowEffectPlayOver()
    {
        base.OnShowEffectPlayOver();
        Journey.NoteSeen(MapNews.Gate);
    }
}
