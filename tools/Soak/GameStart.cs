using Game.Cloud;
using Game.Config;

namespace Tools.Soak;

/// <summary>What a start of the game does with the save, in its order, without a window.</summary>
public static class GameStart
{
    public static void Run()
    {
        LocalData.CheckClientVersion();
        CloudLoginManager.LoadDownloadConfig();
        CapsConfig.Reload();
        LocalUser.Reset();
        LocalUser.Current.InitStatisticsData(DB.GetString("GameStatistics"));
        LocalData.Load();
        LocalData.CheckFirstRun();
        LocalData.RefreshLoginCount();
        LocalUser.Current.GameStatistics!.Init();
    }
}
