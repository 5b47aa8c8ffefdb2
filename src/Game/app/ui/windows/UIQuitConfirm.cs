/*
 * Puts the question of quitting to the player; the confirm button hands Quit to the loading screen
 * instead of calling it directly.
 */
using Engine.Ui;
using Game.Config;

namespace Game.App;

/// <summary>Asks before the game ends.</summary>
public sealed class UIQuitConfirm : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("ConfirmBtn", static () => UILoading.ShowLoading(BaseApplication.BaseSingleton.Quit));
        AddButtonClick("CancelBtn", Close);
    }

    /// <summary>
    /// Chosen at each showing, since DB.IsKept may have changed.
    /// </summary>
    public override void OnShow() => GetChildComponent<Label>("QuitText").Key = DB.IsKept ? "QuitText" : "QuitUnsaved";

    public override void OnScreenChanged() => ShrinkWhenWide();
}
