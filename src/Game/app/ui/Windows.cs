namespace Game.App;

/// <summary>
/// The short way to a window. It opens in whichever state the game is in, so the same line serves on the map
/// and in a stage. A window ends itself with <see cref="UIWindow.Close"/>.
/// </summary>
public static class Windows
{
    /// <summary>The pop-up, if there is one.</summary>
    public static UIWindow? Front => State?.GetPopUpWindow();

    /// <summary>None while the game loads.</summary>
    internal static State? State => Only<BaseApplication>.Instance?.CurGameState;

    /// <summary>The one window of a class, made if need be, but not shown.</summary>
    public static T Get<T>()
        where T : UIWindow, new() => UIWindowManager.Singleton.CreateWindow<T>();

    /// <summary>The one window of a class, if it has been made.</summary>
    public static T? Existing<T>()
        where T : UIWindow => Only<UIWindowManager>.Instance?.GetUIWindowIfExist<T>();

    /// <summary>The one window of a class, if it can be seen.</summary>
    public static T? Shown<T>()
        where T : UIWindow => Existing<T>() is { Visible: true } window ? window : null;

    public static bool IsVisible<T>()
        where T : UIWindow => Shown<T>() is not null;

    /// <summary>Opens a window in place of the pop-up, which doesn't come back.</summary>
    /// <param name="prepare">Tells it what to show, before it does.</param>
    public static T Open<T>(Action<T>? prepare = null)
        where T : UIWindow, new()
    {
        T window = Get<T>();
        prepare?.Invoke(window);
        Open(window, over: false);
        return window;
    }

    /// <summary>Opens a window over the pop-up, which comes back when it is closed.</summary>
    /// <param name="prepare">Tells it what to show, before it does.</param>
    public static T OpenOver<T>(Action<T>? prepare = null)
        where T : UIWindow, new()
    {
        T window = Get<T>();
        prepare?.Invoke(window);
        Open(window, over: true);
        return window;
    }

    /// <summary>For a window that is known by its name alone.</summary>
    public static void Open(string name) => Open(UIWindowManager.Singleton.CreateWindow(name), over: false);

    /// <summary>While the game loads there are no pop-ups, and the window is just shown.</summary>
    public static void Open(UIWindow window, bool over)
    {
        if (State is not { } state)
        {
            window.ShowWindow();
        }
        else if (over)
        {
            state.PopUpSubWindow(window);
        }
        else
        {
            state.PopUpWindow(window);
        }
    }

    /// <summary>Closes the pop-up, whichever window that is. False when there was none.</summary>
    public static bool CloseFront() => State?.ClosePopUpWindow(true, true) ?? false;
}
