using Game.App;
using Game.Config;

namespace Game.Events;

/// <summary>The wheel of fortune is closed.</summary>
public static class UIActivityDraw
{
    /// <summary>The placement of the video that gives a spin.</summary>
    public static string freeSpin => Placement("freeSpin");

    /// <summary>Of the advertisement after a prize.</summary>
    public static string spinReward => Placement("spinReward");

    /// <summary>Of the advertisement when the wheel opens.</summary>
    public static string enterSpin => Placement("spin");

    public static bool CanWatchVideo(string id) => GlobalVars.Ads?.IsGiftAdAvailable(id) == true;

    private static string Placement(string name) => GameEnviroment.Instance.OpenAdNetworkCloud ? name : "";
}
