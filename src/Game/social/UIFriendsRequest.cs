using Game.App;

namespace Game.Social;

/// <summary>Asks friends for something. It has no look yet.</summary>
public sealed class UIFriendsRequest : UIWindow
{
    /// <summary>0 asks for hearts.</summary>
    public int Request { get; private set; }

    public static void ShowFriendRequestUI(int request) => Windows.OpenOver<UIFriendsRequest>(window => window.Request = request);

    /// <summary>A login has brought the friends.</summary>
    public void RefreshFriends()
    {
    }
}
