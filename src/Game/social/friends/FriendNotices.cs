using Game.App;
using Game.Config;
using Game.Map;

namespace Game.Social;

/// <summary>How the friends' windows tell the player, and the map, what has happened.</summary>
internal static class FriendNotices
{
    private const float ToastSeconds = 1.5f;

    public static void Toast(string key) => InGameNoticeManager.Instance.AddNotice(Localization.Get(key), ToastSeconds);

    /// <summary>In a box while that window is in front. An answer that comes later interrupts nothing.</summary>
    /// <param name="comesBack">False lets the box take the window's place.</param>
    public static void Tell(UIWindow window, string key, bool comesBack = true)
    {
        if (Windows.Front == window)
        {
            UIMessageBox.Show(Localization.Get(key), comesBack, null);
        }
        else
        {
            Toast(key);
        }
    }

    public static void Chime() => GlobalVars.Sounds?.PlaySound("FriendDone");

    /// <summary>Nobody gets a request from a player without a name.</summary>
    /// <returns>True when the name window has opened.</returns>
    public static bool AskForName()
    {
        bool needed = LocalUser.Current.NeedChangeName();
        if (needed)
        {
            UIChangeName.ShowChangeNameUI(Localization.Get("UIAddFriendChangeName"), null);
        }

        return needed;
    }

    public static void RefreshMap()
    {
        if (GlobalVars.CurAppFlow == TAppFlow.Map)
        {
            Only<MapController>.Instance?.RefreshMapStages();
        }
    }
}
