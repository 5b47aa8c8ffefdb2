using Game.Cloud;

namespace Game.IngameUi;

/// <summary>What the HUD's buttons need to know of the login.</summary>
internal static class Account
{
    public static bool IsLoggedIn => CloudLoginManager.Instance?.CurrLoginState == KiiLoginState.LoginSuccess;

    /// <summary>Does something at once if the login is settled, and otherwise tries it again and waits for it.</summary>
    public static void Then(Action action)
    {
        if (CloudLoginManager.IsSettled)
        {
            action();
            return;
        }

        UIConnectWaitting.ShowConnecting(action);
        CloudLoginManager.Instance?.RetryAutoLogin();
    }
}
