using Game.Config;

namespace Game.App;

/// <summary>Who is playing, as far as it can be told without asking.</summary>
public static partial class GlobalVars
{
    /// <summary>Made once for each save, and not from the run's seed: two saves are two players.</summary>
    public static string GetDeviceId()
    {
        const string Key = "AutoGenDevicesId";
        if (DB.GetString(Key).Length == 0)
        {
            DB.SetString(Key, Guid.NewGuid().ToString());
        }

        return DB.GetString(Key);
    }
}
