using System.Diagnostics;
using Foundation;

namespace Game.App;

/// <summary>Shows a page in the player's browser.</summary>
public static class WebPage
{
    /// <summary>Anything but a web address is refused: the system would start whatever it names.</summary>
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? page) || page.Scheme is not ("https" or "http"))
        {
            Log.Error("Not a web address", ("address", address));
            return;
        }

        Guard.Run("starting the browser", () => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose());
    }
}
