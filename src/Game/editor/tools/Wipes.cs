using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Editor;

/// <summary>The ways to be a new player again: on this device, in the cloud, or both.</summary>
internal static class Wipes
{
    /// <summary>Longer than a request may take, so that its failure ends the wait.</summary>
    private const float WaitSeconds = 15;

    /// <summary>Ends the game too: all that runs still holds the old player.</summary>
    public static void WipeSave()
    {
        DB.Wipe();
        BaseApplication.BaseSingleton.Quit();
    }

    public static void AskToWipeCloud() => Ask("DevClearCloudAsk", "DevDelete", static () =>
        CloudLoginManager.Instance?.CurrentUser.Clear(static () => UIMessageBox.Tell("DevCloudCleared"), null));

    /// <summary>The save goes only after the account, which would bring it back.</summary>
    public static void AskToWipeBoth() => Ask("DevWipeAsk", "OK", static () =>
    {
        if (!CloudStore.IsLoggedIn)
        {
            UIMessageBox.Tell("DevWipeFailed");
            return;
        }

        UIWait wait = Windows.Get<UIWait>();
        wait.StartWaitWithoutPop(WaitSeconds, Localization.Get("DevWiping"), static () => UIMessageBox.Tell("DevWipeFailed"), null);
        CloudLoginManager.Instance!.CurrentUser.Clear(WipeSave, wait.EndWaitWithoutPop);
    });

    private static void Ask(string question, string yes, Action agreed) => UIMessageBox.ShowConfirm(
        Localization.Get(question), issub: true, null, (Action)Windows.Get<UIMessageBox>().Close + agreed, Localization.Get("Cancel"), Localization.Get(yes));
}
