using Foundation;

namespace Game.Cloud;

/// <summary>The wait for a login. Without a server none ever comes, so nothing is shown and nobody is called back.</summary>
public static class UIConnectWaitting
{
    public static void ShowConnecting(Action callback) => Log.Info("no login to wait for");
}
