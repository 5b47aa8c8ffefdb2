using Game.App;
using Game.Config;

namespace Game.Social;

/// <summary>Tells the analytics how social logins fare.</summary>
internal static class SocialTrack
{
    public static void Step(string what) => Report($"SocialLogin:{what}");

    /// <summary>Its custom event goes out whatever the edition says.</summary>
    public static void Fault(string what) => Analytics.SharedEvent($"SocialLogin:{what}");

    /// <param name="custom">Where it has another name than the design event.</param>
    public static void Report(string design, string? custom = null)
    {
        if (GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Analytics.DesignEvent(design);
            Analytics.CustomEvent(custom ?? design);
        }
    }
}
