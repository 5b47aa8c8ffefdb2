using Game.App;

namespace Game.Social;

/// <summary>Asks friends for something. Only a player who is logged in is led here, and nobody can be yet.</summary>
public sealed class UIFriendsRequest : UIWindow
{
    /// <summary>0 asks for hearts.</summary>
    public int Request { get; private set; }

    public static void ShowFriendRequestUI(int request) => Windows.OpenOver<UIFriendsRequest>(window => window.Request = request);
}
