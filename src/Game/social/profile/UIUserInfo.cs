using Game.App;

namespace Game.Social;

/// <summary>A player's profile. It has no look yet.</summary>
public sealed class UIUserInfo : UIWindow
{
    /// <param name="userid">Empty for the player.</param>
    public static void ShowDetailsByUserId(string userid) => Windows.OpenOver<UIUserInfo>();

    public void ShowMyDetials()
    {
    }
}
