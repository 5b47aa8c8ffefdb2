using Foundation;

namespace Game.OutOfReach;

/// <summary>Where a phone reports the link through which the game was installed.</summary>
public sealed class InstallTracker : MBSingleton<InstallTracker>
{
    public void TrackCallback(string url) => Log.Info("installed", ("through", url));
}
