using Game.Config;

namespace Game.App;

/// <summary>Who is playing, as far as it can be told without asking.</summary>
public static partial class GlobalVars
{
    private static readonly Saved<string> DeviceId = new("AutoGenDevicesId", "");

    /// <summary>Made once for each save, and not from the run's seed: two saves are two players.</summary>
    public static string GetDeviceId()
    {
        if (DeviceId.Value.Length == 0)
        {
            DeviceId.Value = Guid.NewGuid().ToString();
        }

        return DeviceId.Value;
    }
}
