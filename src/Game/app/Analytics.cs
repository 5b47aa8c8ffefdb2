using Foundation;
using Game.Config;

namespace Game.App;

/// <summary>Records what players do. Nothing leaves the machine: events go to the log.</summary>
public static class Analytics
{
    /// <summary>An event of free form, if the edition records them.</summary>
    public static void DesignEvent(string id, float value = 0)
    {
        if (GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Log.Info("design event", ("id", id), ("value", value));
        }
    }

    /// <summary>An event of the attribution service; editions without a token for it don't report it.</summary>
    public static void AttributionEvent(string token)
    {
        if (token.Length > 0)
        {
            Log.Info("attribution event", ("token", token));
        }
    }
}
