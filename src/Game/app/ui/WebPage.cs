using System.Diagnostics;
using Foundation;

namespace Game.App;

/// <summary>Shows a page in the player's browser.</summary>
public static class WebPage
{
    /// <summary>The system's program that knows the browser. It gets the address as one argument, and no shell reads it.</summary>
    private static string[] Opener =>
        OperatingSystem.IsWindows() ? [Path.Combine(Environment.SystemDirectory, "rundll32.exe"), "url.dll,FileProtocolHandler"]
        : OperatingSystem.IsMacOS() ? ["open"]
        : ["xdg-open"];

    /// <summary>Anything but a web address is refused: the system would start whatever it names. A script only logs it.</summary>
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? page) || page.Scheme is not ("https" or "http"))
        {
            Log.Error("Not a web address", ("address", address));
            return;
        }

        Log.Info("web page", ("address", page.AbsoluteUri));
        if (GameClock.Current is not ScriptedClock)
        {
            Guard.Run("starting the browser", () => Process.Start(Opener[0], [.. Opener[1..], page.AbsoluteUri]).Dispose());
        }
    }
}
