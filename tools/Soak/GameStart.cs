using Foundation;
using Game.App;
using Game.Config;

namespace Tools.Soak;

/// <summary>Those steps of the game's loading that read the save, without a window.</summary>
public static class GameStart
{
    public static void Run()
    {
        Everything.Forget();
        LocalData.LoadStatistics(static (job, then) =>
        {
            Guard.Run("worker", job);
            then();
        });
        LocalData.LoadConfiguration();
        LocalData.LoadPlayer();
        PlayerDay.Begin();
        LocalUser.Current.GameStatistics!.Init();
    }
}
