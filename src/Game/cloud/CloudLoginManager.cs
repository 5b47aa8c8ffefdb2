using Game.Config;

namespace Game.Cloud;

/// <summary>The door to what the server has sent.</summary>
public static class CloudLoginManager
{
    public static void LoadDownloadConfig() => CloudConfig.Restore();

    /// <summary>The downloaded copy of a configuration file, if there is one.</summary>
    public static bool GetConfigString(string fileName, out string content) =>
        CloudConfig.LocalMap.TryGetValue(fileName, out content!);
}
