using Foundation;
using Game.App;

namespace Game.OutOfReach;

/// <summary>A second's warning before an advertisement that the player hasn't asked for.</summary>
public sealed class UIAdsBreak : UIWindow
{
    private const double Seconds = 1;

    /// <param name="callback">Runs when the second is over, also if the notice was closed before.</param>
    public void ShowAdsBreak(Action? callback)
    {
        ShowWindow();
        Timer.AddDelayFunc(Seconds, () =>
        {
            Guard.Run("the end of a break", callback);
            Close();
        });
    }
}
