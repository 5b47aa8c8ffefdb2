using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>What happens around advertisements goes to both services of the analytics, or to none.</summary>
public static class AdEvents
{
    public static void Send(string id)
    {
        if (GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Analytics.SharedEvent(id);
        }
    }
}
