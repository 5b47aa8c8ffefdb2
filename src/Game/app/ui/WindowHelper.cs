using Foundation;

namespace Game.App;

/// <summary>Switches the waiting signs of a window on and off, and gives up when nothing comes.</summary>
public static class WindowHelper
{
    private const double Patience = 15;

    private static double _timeOutTime;
    private static Action? _timeOutFunc;

    /// <param name="bShowWindow">True while the window waits.</param>
    /// <param name="timeOutFunc">What happens after fifteen seconds of waiting.</param>
    public static void LoadingData(UIWindow popwindow, bool bShowWindow, Action? timeOutFunc)
    {
        List<LoadingConnector> connectors = popwindow.UIObject.AllBelow<LoadingConnector>();
        LoadingData(connectors, bShowWindow, timeOutFunc);
    }

    public static void LoadingData(List<LoadingConnector> loadingItemList, bool bShowWindow, Action? timeOutFunc)
    {
        _timeOutFunc = bShowWindow ? timeOutFunc : null;
        _timeOutTime = Timer.GetSysTimeSinceStartUp() + Patience;
        foreach (LoadingConnector connector in loadingItemList)
        {
            if (connector.transfromToLoad is { } content)
            {
                content.Active = !bShowWindow;
            }

            connector.Node.Active = bShowWindow;
        }
    }

    /// <summary>Once a fixed step.</summary>
    public static void Update()
    {
        if (_timeOutFunc is { } timeOut && Timer.GetSysTimeSinceStartUp() > _timeOutTime)
        {
            _timeOutFunc = null;
            Guard.Run("the time-out of a window", timeOut);
        }
    }

    /// <summary>The game has ended.</summary>
    internal static void Forget()
    {
        _timeOutFunc = null;
        _timeOutTime = 0;
    }
}
