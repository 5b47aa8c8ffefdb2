using Game.App;

namespace Game.Social;

/// <summary>Lets the player choose a name and a head. It has no look yet.</summary>
public sealed class UIChangeName : UIWindow
{
    public static void ShowChangeNameUI(string str, Action? callback) => Windows.OpenOver<UIChangeName>();
}
