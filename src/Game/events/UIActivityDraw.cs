using Game.App;
using Game.Config;

namespace Game.Events;

/// <summary>The wheel of fortune is closed.</summary>
public static class UIActivityDraw
{
    /// <summary>The placement of the video that gives a spin.</summary>
    public static string freeSpin => GameEnviroment.Instance.OpenAdNetworkCloud ? "freeSpin" : "";

    public static bool CanWatchVideo(string id) => GlobalVars.Ads?.IsGiftAdAvailable(id) == true;
}
