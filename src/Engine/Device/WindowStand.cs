using System.Numerics;
using Raylib_cs;

namespace Engine.Device;

/// <summary>How the open window stands on the desktop: at a place of its own, maximised, or over the whole screen.</summary>
internal sealed class WindowStand
{
    /// <summary>How much of the monitor a new window takes; the rest is for bars and the window's frame.</summary>
    private const double Comfortable = 0.85;

    private WindowPlace _last;

    /// <summary>At the last look. A window that is being maximised may have its new size before it says so.</summary>
    private WindowPlace _seen;

    /// <summary>Where it will stand the next time: without what only holds for now.</summary>
    public WindowPlace Place
    {
        get
        {
            bool maximised = Raylib.IsWindowMaximized();
            return IsFullScreen || maximised || Raylib.IsWindowMinimized() ? _last with { Maximised = maximised } : PlaceNow;
        }
    }

    private static bool IsFullScreen => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);

    private static WindowPlace PlaceNow
    {
        get
        {
            Vector2 corner = Raylib.GetWindowPosition();
            return new WindowPlace((int)corner.X, (int)corner.Y, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        }
    }

    /// <summary>While it is still hidden.</summary>
    /// <param name="wanted">Holds if a monitor is there.</param>
    public void Begin(WindowPlace? wanted)
    {
        _last = wanted is { } place && Enumerable.Range(0, Raylib.GetMonitorCount()).Any(monitor => place.FitsOn(Monitor(monitor))) ? place : Comfortably(Monitor(Raylib.GetCurrentMonitor()));
        Raylib.SetWindowSize(_last.Width, _last.Height);
        Raylib.SetWindowPosition(_last.X, _last.Y);
        if (_last.Maximised)
        {
            Raylib.MaximizeWindow();
        }
    }

    public void SwitchFullScreen()
    {
        _last = Place;
        Raylib.ToggleBorderlessWindowed();
    }

    /// <summary>
    /// Over the whole screen the library keeps the window above all others, also when the player has gone on to one of
    /// them. Windows needs no such help to hide its bar, and would leave the window in front even then.
    /// </summary>
    public void Update()
    {
        WindowPlace place = Place;
        _last = place == _seen ? place : _last;
        _seen = place;

        bool above = Raylib.IsWindowFocused() && !OperatingSystem.IsWindows();
        if (IsFullScreen && above != Raylib.IsWindowState(ConfigFlags.TopmostWindow))
        {
            if (above)
            {
                Raylib.SetWindowState(ConfigFlags.TopmostWindow);
            }
            else
            {
                Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
            }
        }
    }

    private static WindowPlace Monitor(int monitor)
    {
        Vector2 corner = Raylib.GetMonitorPosition(monitor);
        return new WindowPlace((int)corner.X, (int)corner.Y, Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
    }

    /// <summary>Upright, in the middle.</summary>
    private static WindowPlace Comfortably(WindowPlace monitor)
    {
        (int upright, int high) = Window.UprightSize;
        double scale = Comfortable * Math.Min(monitor.Width / (double)upright, monitor.Height / (double)high);
        int width = (int)(upright * scale);
        int height = (int)(high * scale);
        return new WindowPlace(monitor.X + ((monitor.Width - width) / 2), monitor.Y + ((monitor.Height - height) / 2), width, height);
    }
}
