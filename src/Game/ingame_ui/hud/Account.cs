using Game.Cloud;

namespace Game.IngameUi;

/// <summary>For buttons whose work needs the login.</summary>
internal static class Account
{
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
